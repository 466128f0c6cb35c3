import { type Kind, mark, wayOf } from '../faults/spoil';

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
  ['a gap', /\(\s*\)|, *,|^\s*[,:–]|[,–(]\s*$|^[^\w–]+$| - *$|^ *- /],
  ['a code', /Brandnew/],
];

/** Words that no undisturbed traveller reads. */
export const newWords = (usual: readonly Trip[], { seen, popups }: Trip) => {
  const known = new Set(usual.flatMap(({ seen: looks }) => looks.flatMap(({ lines }) => lines.map(plain))));
  return new Set([...popups, ...seen.flatMap(({ lines }) => lines)].map(plain).filter((line) => !known.has(line)));
};
/** Where there is none to choose, a road that needs one just ends. */
const mayBeNone = /UserUserCreditCards|autocomplete/;
/** A plan without one of its seats, or a list without an open offer, would mislead. */
const whole = /SeatBlocksList|Offers/;

/** What went wrong, each in a few words that are the same wherever it happens. */
export function judge(usual: Trip, trip: Trip, kind?: Kind, where = ''): readonly string[] {
  const { seen, missed, isStuck, popups, errors, kept, unpaid } = trip;
  const faults = errors.map((error) => {
    const [what = '', ...stack] = error.split('\n');
    const steps = stack.flatMap((line) => /^\s+at (?:async )?(?!process)([\w.]+) \(/.exec(line)?.[1] ?? []);
    return `${what.slice(0, 160)}, in ${steps.slice(0, 3).join(' < ')}`;
  });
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
  if (missed && last.isWaiting) faults.push('waits for ever');
  if (!kind) return [...new Set(faults)];

  for (const line of newWords([usual], trip))
    for (const [what, is] of wrongs)
      if (line !== '–' && is.test(line)) faults.push(`shows ${what}: "${line.slice(0, 80)}"`);
  const { isSame, isAlone } = wayOf(kind);
  // Without one record others are seen, and an insurance that can't be read isn't offered
  const isFree = isAlone || /unknown number|sum of 0/.test(kind) || /QueryInsurance/.test(where);
  // After a step that fails, and before it, there is another page
  for (const [index, { lines, route }] of seen.slice(0, missed ? -2 : undefined).entries()) {
    const before = usual.seen[index]!;
    if (route !== before.route) continue;
    const known = new Set(before.lines.flatMap(figures));
    const isNew = (figure: string) => !known.has(figure) && !/77|^[-−]?0$/.test(figure);
    const line = !isFree && lines.find((one) => !before.lines.includes(one) && figures(one).some(isNew));
    if (line) faults.push(`shows another figure: "${plain(line).slice(0, 80)}"`);
    else if (isSame && lines.map(plain).join() !== before.lines.map(plain).join()) {
      const other = lines.find((one) => !before.lines.map(plain).includes(plain(one)));
      faults.push(other ? `shows other words: "${other.slice(0, 80)}"` : 'shows less');
    } else if (isAlone && lines.length < before.lines.length * 0.6) faults.push('takes others with it');
  }
  if (missed) {
    if (isSame) faults.push('refuses it');
    const before = usual.seen[seen.length - 1]!;
    const same = usual.seen.findLast(({ route }) => route === last.route);
    if (isAlone && same && last.lines.length < same.lines.length * 0.6 && !whole.test(where))
      faults.push('refuses all for one');
    // A search that found nothing leads there, and says so
    if (last.route === 'HomeEntry' && before.route !== last.route && !popups.length)
      faults.push('thrown to the home page');
    const news = last.lines.filter((line) => !usual.seen.some(({ lines }) => lines.includes(line)));
    if (!popups.length && !news.length && !mayBeNone.test(where)) faults.push(`fails without a word: ${missed}`);
  }
  return [...new Set(faults)];
}
