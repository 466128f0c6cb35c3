import { type Kind, mark, wayOf } from '../faults/spoil';
import { inShort } from './errors';

// What is wrong with a trip whose replies were spoiled, beside one that was left in peace

export interface Look {
  readonly lines: readonly string[];
  /** What only a screen reader says, what stands in fields, and where pictures come from. */
  readonly others: readonly string[];
  readonly route: string | undefined;
  readonly isEmpty: boolean;
  readonly isWaiting: boolean;
}
export interface Trip {
  readonly seen: readonly Look[];
  /** What the road needed and didn't find. */
  readonly missed: string | undefined;
  readonly isStuck: boolean;
  readonly popups: readonly string[];
  readonly errors: readonly string[];
  /** What the phone's storage keeps of it. */
  readonly kept: readonly string[];
  /** What the ledger says of who paid too little, twice or for nothing. */
  readonly unpaid: readonly string[];
}

const strange = new RegExp(`${mark}|undefined|\\bNaN\\b|\\[object|Invalid Date|(?<![\\w-])null(?![\\w-])|Infinity`);
/** What only a machine can have written, with its surroundings. */
export const nonsense = (text: string) => {
  const at = text.search(strange);
  return at < 0 ? undefined : text.slice(Math.max(0, at - 25), at + 25);
};
/** Each booking has codes of its own. */
const plain = (line: string) => line.replace(/\b[A-Z0-9]{6}\b|\d{3}-\d{5,}|\b\d{8}\b/g, 'PNR');
const figures = (line: string) => plain(line).match(/[-−]?\d[\d.,:]*/g) ?? [];
const wrongs: readonly (readonly [what: string, is: RegExp])[] = [
  ['a sum of 0', /(?<![\d.,])0(?:[.,]0+)? (?:TL|TRY|€|EUR|USD|\$)/],
  ['a sum below 0', /[-−]\d[\d.,]* (?:TL|TRY|€|EUR|USD|\$)/],
  ['a year that never was', /(?<!-)\b(0001|1970)\b/],
  ['a key', /\b\p{Lu}\p{Ll}+(?:\p{Lu}\p{Ll}+)+\b/u],
  ['a gap', /\(\s*\)|, *,|^\s*[,:–]\s*\S|\S\s*[,–(]\s*$| - *$|^ *- /],
  ['a code', /Brandnew/],
];

/** Words that no undisturbed traveller reads. */
export const newWords = (usual: readonly Trip[], { seen, popups }: Trip) => {
  const known = new Set(usual.flatMap(({ seen: looks }) => looks.flatMap(({ lines }) => lines.map(plain))));
  return new Set([...popups, ...seen.flatMap(({ lines }) => lines)].map(plain).filter((line) => !known.has(line)));
};
/** Where there is none to choose, a road that needs one just ends. */
const mayBeNone = /UserUserCreditCards|autocomplete|BlockType/;
/** A plan without one of its seats, or a list without an open offer, would mislead. */
const whole = /SeatBlocksList|Offers/;
/** An insurance that can't be read isn't offered, a form begins with a day of its own, points follow a ticket's state. */
const mayDiffer = /QueryInsurance|UserDetail|TicketStatus/;
/** What was paid, or can be had for a card's points, is told as it is. */
const mayBeFree = /checkout|makebook|\/book|getBasket|CardPoints/i;

/** What the pages say that they didn't say in peace. */
function misled(usual: Trip, { seen, missed }: Trip, kind: Kind, where: string): readonly string[] {
  const { isSame, isAlone } = wayOf(kind);
  const isFree = isAlone || /unknown number|sum of 0|flag/.test(kind) || mayDiffer.test(where);
  // After a step that fails, and before it, there is another page
  return seen.slice(0, missed ? -2 : undefined).flatMap(({ lines, route }, index) => {
    const before = usual.seen[index]!;
    if (route !== before.route) return [];
    const known = new Set(before.lines.flatMap(figures));
    const isNew = (figure: string) => !known.has(figure) && !/77|^[-−]?0$/.test(figure);
    const line = !isFree && lines.find((one) => !before.lines.includes(one) && figures(one).some(isNew));
    if (line) return `shows another figure: "${plain(line).slice(0, 80)}"`;
    const [now, then] = [lines.map(plain), before.lines.map(plain)];
    const other = now.find((one) => !then.includes(one));
    if (isSame && now.join() !== then.join()) return other ? `shows other words: "${other}"` : 'shows less';
    return isAlone && now.length < then.length * 0.6 ? 'takes others with it' : [];
  });
}
/** How a road ended that led no further. */
function stranded(usual: Trip, { seen, missed, popups }: Trip, kind: Kind, where: string): readonly string[] {
  const { isSame, isAlone } = wayOf(kind);
  const [last, before] = [seen.at(-1)!, usual.seen[seen.length - 1]!];
  const same = usual.seen.findLast(({ route }) => route === last.route);
  const isEmptied = same && last.lines.length < same.lines.length * 0.6;
  const news = last.lines.filter((line) => !usual.seen.some(({ lines }) => lines.includes(line)));
  const isSilent = !popups.length && !news.length;
  return [
    ...(last.isWaiting ? ['waits for ever'] : []),
    ...(isSame ? ['refuses it'] : []),
    ...(isAlone && isEmptied && !whole.test(where) ? ['refuses all for one'] : []),
    // A search that found nothing leads there, and says so
    ...(last.route === 'HomeEntry' && before.route !== last.route && !popups.length ? ['thrown to the home page'] : []),
    ...(isSilent && !mayBeNone.test(where) ? [`fails without a word: ${missed}`] : []),
  ];
}

/** What went wrong, each in a few words that are the same wherever it happens. */
export function judge(usual: Trip, trip: Trip, kind?: Kind, where = ''): readonly string[] {
  const { seen, missed, isStuck, popups, errors, kept, unpaid } = trip;
  const faults = errors.map(inShort);
  for (const { lines, others } of [...seen, { lines: popups, others: [] }]) {
    const text = nonsense(lines.join(' | '));
    const other = nonsense(others.join(' | '));
    if (text) faults.push(`shows "${text}"`);
    if (other) faults.push(`says "${other}"`);
  }
  for (const text of kept) faults.push(`keeps ${text}`);
  for (const fault of unpaid) faults.push(`the ledger: ${fault}`);
  const last = seen.at(-1)!;
  if (isStuck) faults.push(`no way out of "${last.lines.join(' | ').slice(0, 80)}"`);
  if (last.isEmpty) faults.push('an empty page');
  if (kind) {
    for (const line of newWords([usual], trip))
      for (const [what, is] of wrongs)
        if (is.test(line) && !(what === 'a sum of 0' && mayBeFree.test(where)))
          faults.push(`shows ${what}: "${line.slice(0, 80)}"`);
    faults.push(...misled(usual, trip, kind, where));
    const isRefused = kind === 'a flag turned' && /HasError|Success|IsAllowed$/.test(where);
    if (isRefused && !missed && !newWords([usual], trip).size) faults.push('takes a failure for a success');
    if (missed) faults.push(...stranded(usual, trip, kind, where));
  }
  return [...new Set(faults)];
}
