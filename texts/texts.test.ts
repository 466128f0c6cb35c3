import { readdirSync, readFileSync } from 'node:fs';
import type { Texts } from '@/core/dictionary';
import { routes } from '@/core/routes';
import { textUpdates } from '../sandbox/content/textUpdates';

/** An entry of `texts/keys/<area>.json`. */
interface Entry {
  readonly tr?: string;
  readonly en?: string;
  readonly slots?: number;
  readonly cuts?: number;
  readonly slashes?: number;
  readonly markup?: boolean;
}

const files: Readonly<Record<string, string>> = {
  core: 'src/core/texts.ts',
  errors: 'src/core/errorTexts.ts',
  ui: 'src/ui/texts.ts',
  refdata: 'src/refdata/texts.ts',
  home: 'src/home/texts.ts',
  deals: 'src/home/deals/texts.ts',
  'flight-search': 'src/flight/search/texts.ts',
  'flight-refine': 'src/flight/search/refineTexts.ts',
  'flight-booking': 'src/flight/booking/texts.ts',
  payment: 'src/payment/texts.ts',
  basket: 'src/basket/texts.ts',
  account: 'src/account/texts.ts',
  trips: 'src/trips/texts.ts',
  offers: 'src/offers/texts.ts',
  'change-offers': 'src/offers/changeTexts.ts',
  bus: 'src/bus/texts.ts',
  hotel: 'src/hotel/texts.ts',
  loyalty: 'src/loyalty/texts.ts',
  content: 'src/content/texts.ts',
};
const languages = ['tr', 'en', 'de'] as const;
/** API names that look like text keys. */
const named = new Set([
  'BaseFare',
  'CheckinDate',
  'ErrorCodeAll',
  'ErrorCodePayment',
  'FlightSequenceNo',
  'FlightSummary',
]);
const harmless = /^<\/?(p|ul|li|strong|b|i|span|br|a|h1|h2)( [^>]*)?\/?>$/;

const areas = Object.keys(files);
const listed = (area: string): Readonly<Record<string, Entry>> =>
  JSON.parse(readFileSync(`texts/keys/${area}.json`, 'utf8'));
const texts = (area: string): Texts => Object.assign({}, ...Object.values(require(`../${files[area]}`)));
const list = areas.flatMap((area) => Object.entries(listed(area)));

const slots = (text: string) => [...new Set(text.match(/\{\d\}/g))].sort().join();
const tags = (text: string) => (text.match(/<[^>]*>/g) ?? []).map((tag) => tag.replace(/ .*/, '>')).join('');
const count = (text: string, mark: string) => text.split(mark).length - 1;

function faults(key: string, row: Texts[string] | undefined, entry: Entry): string[] {
  if (!row) return [`${key}: no texts`];
  const wrong = languages.flatMap((language, index) => {
    const text = row[index];
    if (!text?.trim()) return [`${key}: no text in ${language}`];
    const is = (what: string, fits: boolean) => (fits ? [] : [`${key}: ${what} in ${language}`]);
    return [
      ...is('another wording than the given one', language === 'de' || (entry[language] ?? text) === text),
      ...is('other slots', slots(text) === [...Array(entry.slots ?? 0).keys()].map((slot) => `{${slot}}`).join()),
      ...is('another number of "%"', count(text, '%') === (entry.cuts ?? 0)),
      ...is('another number of "/"', entry.slashes === undefined || count(text, '/') === entry.slashes),
      ...is(
        'markup',
        entry.markup ? (text.match(/<[^>]*>/g) ?? []).every((tag) => harmless.test(tag)) : !/[<>]/.test(text),
      ),
    ];
  });
  return tags(row[0]) === tags(row[1]) && tags(row[0]) === tags(row[2]) ? wrong : [...wrong, `${key}: unlike markup`];
}

test.each(areas)('the texts of %s exist in all languages, with the same slots, separators and markup', (area) => {
  const rows = texts(area);
  expect(Object.entries(listed(area)).flatMap(([key, entry]) => faults(key, rows[key], entry))).toEqual([]);
});

test('every text is listed once, in its own area', () => {
  const places = areas.flatMap((area) => Object.keys(texts(area)).map((key) => ({ key, area })));
  expect(places.filter(({ key, area }) => !(key in listed(area)))).toEqual([]);
  const keys = list.map(([key]) => key);
  expect(keys.filter((key, index) => keys.indexOf(key) !== index)).toEqual([]);
});

test('every text key in the source code is listed', () => {
  const keys = new Set(list.map(([key]) => key));
  const families = [...new Set([...keys].map((key) => /^[A-Z][a-z]+/.exec(key)![0]))].join('|');
  const names = (tree: object): string[] =>
    Object.entries(tree).flatMap(([name, inner]) => [name, ...names(inner ?? {})]);
  const routeNames = new Set(names(routes));
  // A whole string, or the static start of a template ("ShoppingStatus" + status)
  const literal = new RegExp(`(?<![\\[\\w])(['"\`])((?:${families})[A-Z_][\\w-]*)(\\1|\\$\\{)`, 'g');
  const unknown = readdirSync('src', { recursive: true, encoding: 'utf8' })
    .filter((file) => /\.tsx?$/.test(file) && !/(\.test\.|[tT]exts\.ts$)/.test(file))
    .flatMap((file) => {
      const source = readFileSync(`src/${file}`, 'utf8')
        .replace(/^\s*(\/\/|\*|\/\*).*$/gm, '')
        // Skip the names of lazy components
        .replace(/\blazyComponents\(.*\)\('\w+'\)/g, '');
      return [...source.matchAll(literal)].map(([, , name, end]) => ({ file, name: name!, isPrefix: end === '${' }));
    })
    // Skip the names of lazy screens and events
    .filter(({ name }) => !/(Screen|Navigator|^(Bus)?TicketFunnel\w+)$/.test(name))
    .filter(({ name }) => !routeNames.has(name) && !named.has(name))
    // Skip parts of keys that are completed at runtime
    .filter(({ name, isPrefix }) => ![...keys].some((key) => key.endsWith(name) || (isPrefix && key.startsWith(name))));
  expect(unknown).toEqual([]);
});

test('text updates of the sandbox change existing texts or add new ones, and keep the slots', () => {
  const all: Texts = Object.assign({}, ...areas.map(texts));
  const wrong = textUpdates.filter(({ Key, Value, OperationType }) => {
    const before = all[Key.slice(0, -2)]?.[languages.indexOf(Key.slice(-2) as 'tr')];
    if (OperationType === 1) return before !== undefined || !Value;
    return (
      before === undefined || (OperationType === 2 && (!Value || before === Value || slots(before) !== slots(Value)))
    );
  });
  expect(wrong).toEqual([]);
});
