/*
 * Compares three sources that must agree: the modules of texts, the lists in `texts/keys`, and the
 * text keys that the code under `src` mentions. An area's name picks both its module, through
 * `files`, and its JSON list. The checks gather their faults and expect an empty list, so a
 * failing run names them all rather than the first. Paths for reading start at the working
 * directory, which must be the project root, while `require` starts at this folder.
 */
import { readdirSync, readFileSync } from 'node:fs';
import type { Texts } from '@/core/dictionary';
import { routes } from '@/core/routes';
import { textUpdates } from '../sandbox/content/textUpdates';

/** An entry of `texts/keys/<area>.json`: what a text is for, and what its translations must have in common. */
interface Entry {
  readonly use: string;
  /** Required wordings. */
  readonly tr?: string;
  /**
   * German has no such field: `findFaults` accepts any wording for it, but still checks its slots,
   * marks and tags.
   */
  readonly en?: string;
  /** Number of inserted values: "{0}", "{1}". */
  readonly slots?: number;
  /** Number of "%", where the app splits the text. */
  readonly cuts?: number;
  /** Number of "/". */
  readonly slashes?: number;
  /** May contain HTML. */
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
/**
 * In the order of a row's columns: `row[1]` is English. The sandbox test also finds a column by
 * its place here.
 */
const languages = ['tr', 'en', 'de'] as const;
/** API names that look like text keys. */
const apiNames = new Set([
  'BaseFare',
  'CheckinDate',
  'ErrorCodeAll',
  'ErrorCodeAuth',
  'ErrorCodeNotification',
  'ErrorCodePayment',
  'FlightSequenceNo',
  'FlightSummary',
]);
const allowedTag = /^<\/?(p|ul|li|strong|b|i|span|br|a|h1|h2)( [^>]*)?\/?>$/;

const areas = Object.keys(files);
const readEntries = (area: string): Readonly<Record<string, Entry>> =>
  JSON.parse(readFileSync(`texts/keys/${area}.json`, 'utf8'));
/**
 * Merges all exports of a module into one table, so of two exports with the same key the later one
 * wins.
 */
const getTexts = (area: string): Texts => Object.assign({}, ...Object.values(require(`../${files[area]}`)));
/**
 * Kept as pairs, since merging them into one object would hide a key that two areas list.
 */
const entries = areas.flatMap((area) => Object.entries(readEntries(area)));

/**
 * Order and repetition don't count: "{1} of {0}, {1}" gives "{0},{1}". Only single digits are
 * found.
 */
const getSlots = (text: string) => [...new Set(text.match(/\{\d\}/g))].sort().join();
/**
 * Drops attributes, so a link may have another address in each language, but keeps the order of
 * the tags.
 */
const getTags = (text: string) => (text.match(/<[^>]*>/g) ?? []).map((tag) => tag.replace(/ .*/, '>')).join('');
const countMarks = (text: string, mark: string) => text.split(mark).length - 1;

function findFaults(key: string, row: Texts[string] | undefined, entry: Entry): string[] {
  if (!row) return [`${key}: no texts`];
  const wrong = languages.flatMap((language, index) => {
    const text = row[index];
    if (!text?.trim()) return [`${key}: no text in ${language}`];
    const check = (isCorrect: boolean, fault: string) => (isCorrect ? [] : [`${key}: ${fault} in ${language}`]);
    // Without `slots` or `cuts` a text must have none, but without `slashes` their number is free.
    // Two slots must be exactly "{0},{1}", so a text with {0} and {2} fails.
    return [
      ...check(language === 'de' || (entry[language] ?? text) === text, 'another wording than the given one'),
      ...check(getSlots(text) === [...Array(entry.slots ?? 0).keys()].map((slot) => `{${slot}}`).join(), 'other slots'),
      ...check(countMarks(text, '%') === (entry.cuts ?? 0), 'another number of "%"'),
      ...check(entry.slashes === undefined || countMarks(text, '/') === entry.slashes, 'another number of "/"'),
      ...check(
        entry.markup ? (text.match(/<[^>]*>/g) ?? []).every((tag) => allowedTag.test(tag)) : !/[<>]/.test(text),
        'markup',
      ),
    ];
  });
  return getTags(row[0]) === getTags(row[1]) && getTags(row[0]) === getTags(row[2])
    ? wrong
    : [...wrong, `${key}: unlike markup`];
}

test.each(areas)('the texts of %s exist in all languages, with the same slots, separators and markup', (area) => {
  const rows = getTexts(area);
  expect(Object.entries(readEntries(area)).flatMap(([key, entry]) => findFaults(key, rows[key], entry))).toEqual([]);
});

test('every text is listed once, in its own area', () => {
  const places = areas.flatMap((area) => Object.keys(getTexts(area)).map((key) => ({ key, area })));
  expect(places.filter(({ key, area }) => !(key in readEntries(area)))).toEqual([]);
  const keys = entries.map(([key]) => key);
  // `indexOf` finds the first place of a key, so what remains are its repetitions in later areas.
  // Within one JSON file, parsing has already dropped them.
  expect(keys.filter((key, index) => keys.indexOf(key) !== index)).toEqual([]);
});

test('every text key in the source code is listed', () => {
  const keys = new Set(entries.map(([key]) => key));
  // The first word of each key, such as "Label" for "LabelOffline". A key must start with a
  // capital and a small letter, or this throws.
  const families = [...new Set([...keys].map((key) => /^[A-Z][a-z]+/.exec(key)![0]))].join('|');
  // Leaves must not be filled strings: a character is itself a string with an entry, so the
  // recursion would never end.
  const names = (tree: object): string[] =>
    Object.entries(tree).flatMap(([name, inner]) => [name, ...names(inner ?? {})]);
  const routeNames = new Set(names(routes));
  // A whole string, or the static start of a template ("ShoppingStatus" + status)
  const literal = new RegExp(`(?<![\\[\\w])(['"\`])((?:${families})[A-Z_][\\w-]*)(\\1|\\$\\{)`, 'g');
  const unknown = readdirSync('src', { recursive: true, encoding: 'utf8' })
    .filter((file) => /\.tsx?$/.test(file) && !/(\.test\.|[tT]exts\.ts$)/.test(file))
    .flatMap((file) => {
      // Blanks lines that are wholly comments, where a quoted name is no use of a text.
      const source = readFileSync(`src/${file}`, 'utf8')
        .replace(/^\s*(\/\/|\*|\/\*).*$/gm, '')
        // Skip the names of lazy components
        .replace(/\blazyComponents\(.*\)\('\w+'\)/g, '');
      return [...source.matchAll(literal)].map(([, , name, end]) => ({ file, name: name!, isPrefix: end === '${' }));
    })
    // Skip the names of lazy screens and events
    .filter(({ name }) => !/(Screen|Navigator|^(Bus)?TicketFunnel\w+)$/.test(name))
    .filter(({ name }) => !routeNames.has(name) && !apiNames.has(name))
    // Skip parts of keys that are completed at runtime
    .filter(({ name, isPrefix }) => ![...keys].some((key) => key.endsWith(name) || (isPrefix && key.startsWith(name))));
  expect(unknown).toEqual([]);
});

test('text updates of the sandbox change existing texts or add new ones, and keep the slots', () => {
  const all: Texts = Object.assign({}, ...areas.map(getTexts));
  const wrong = textUpdates.filter(({ Key, Value, OperationType }) => {
    // `Key` ends in two letters for the language: "LabelOfflineen" is column 1 of "LabelOffline".
    // An unknown key or language gives undefined.
    const before = all[Key.slice(0, -2)]?.[languages.indexOf(Key.slice(-2) as 'tr')];
    // Type 1 must add a filled text where none exists. All other types need an existing one, and
    // type 2 must also really change it.
    if (OperationType === 1) return before !== undefined || !Value;
    // Empty German texts are ignored
    if (OperationType === 2 && !Value && Key.endsWith('de')) return before === undefined;
    return (
      before === undefined ||
      (OperationType === 2 && (!Value || before === Value || getSlots(before) !== getSlots(Value)))
    );
  });
  expect(wrong).toEqual([]);
});
