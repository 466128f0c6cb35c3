import { type CorruptionKind, corruptedMark, getCorruption } from '../faults/corruptReply';
import { shortenError } from './errors';

// Compares a run with corrupted replies to a normal one

export interface ScreenSnapshot {
  readonly lines: readonly string[];
  /** Accessibility labels, field values and image URLs. */
  readonly others: readonly string[];
  readonly route: string | undefined;
  readonly isEmpty: boolean;
  readonly isWaiting: boolean;
}
export interface ScenarioRun {
  readonly screens: readonly ScreenSnapshot[];
  /** The element that wasn't found. */
  readonly missingElement: string | undefined;
  readonly isStuck: boolean;
  readonly popups: readonly string[];
  readonly errors: readonly string[];
  /** Nonsense in the phone's storage. */
  readonly storedNonsense: readonly string[];
  /** Wrong payments in the ledger. */
  readonly wrongPayments: readonly string[];
}

const strange = new RegExp(
  `${corruptedMark}|undefined|\\bNaN\\b|\\[object|Invalid Date|(?<![\\w-])null(?![\\w-])|Infinity`,
);
/** Finds text such as "undefined" or "null", with its context. */
export const findNonsense = (text: string) => {
  const at = text.search(strange);
  return at < 0 ? undefined : text.slice(Math.max(0, at - 25), at + 25);
};
/** Booking codes change with each run. */
const maskCodes = (line: string) => line.replace(/\b[A-Z0-9]{6}\b|\d{3}-\d{5,}|\b\d{8}\b/g, 'PNR');
const extractNumbers = (line: string) => maskCodes(line).match(/[-−]?\d[\d.,:]*/g) ?? [];
const suspiciousTexts: readonly (readonly [what: string, is: RegExp])[] = [
  ['a sum of 0', /(?<![\d.,])0(?:[.,]0+)? (?:TL|TRY|€|EUR|USD|\$)/],
  ['a sum below 0', /[-−]\d[\d.,]* (?:TL|TRY|€|EUR|USD|\$)/],
  ['an invalid year', /(?<!-)\b(0001|1970)\b/],
  ['a text key', /\b\p{Lu}\p{Ll}+(?:\p{Lu}\p{Ll}+)+\b/u],
  ['a missing text', /\(\s*\)|, *,|^\s*[,:–]\s*\S|\S\s*[,–(]\s*$| - *$|^ *- /],
  ['a code', /Brandnew/],
];

/** Texts that don't appear in normal runs. */
export const findNewWords = (baseline: readonly ScenarioRun[], { screens, popups }: ScenarioRun) => {
  const known = new Set(baseline.flatMap(({ screens: looks }) => looks.flatMap(({ lines }) => lines.map(maskCodes))));
  return new Set(
    [...popups, ...screens.flatMap(({ lines }) => lines)].map(maskCodes).filter((line) => !known.has(line)),
  );
};
/** Without any of these items, a scenario may end silently. */
const mayBeNone = /UserUserCreditCards|autocomplete|BlockType|FlightPackage/;
/** An incomplete seat map or list of offers or packages would mislead, so it may be rejected. */
const whole = /SeatBlocksList|Offers|FlightPackageDetails/;
/**
 * Figures may differ: insurances are dropped, invalid fees and discounts don't count, dates get defaults, points depend
 * on the ticket status, and trips without a status are listed as upcoming.
 */
const mayDiffer = /QueryInsurance|UserDetail|TicketStatus|ProductStatus|ServiceCharge|ScDiscount|CancellationPrice/;
/** Amounts of 0 are valid for paid bookings, card points and the member's points. */
const mayBeFree = /checkout|makebook|\/book|getBasket|CardPoints|UserPointTotal/i;

/** Finds figures and texts unlike the normal run. */
function findMisleadingTexts(
  baseline: ScenarioRun,
  { screens, missingElement }: ScenarioRun,
  kind: CorruptionKind,
  where: string,
): readonly string[] {
  const { keepsMeaning, affectsOneItem } = getCorruption(kind);
  const isFree = affectsOneItem || /unknown number|sum of 0|flag/.test(kind) || mayDiffer.test(where);
  // The last two pages of a failed run can't be compared
  return screens.slice(0, missingElement ? -2 : undefined).flatMap(({ lines, route }, index) => {
    const before = baseline.screens[index]!;
    if (route !== before.route) return [];
    const known = new Set(before.lines.flatMap(extractNumbers));
    const isNew = (figure: string) => !known.has(figure) && !/77|^[-−]?0$/.test(figure);
    const line = !isFree && lines.find((one) => !before.lines.includes(one) && extractNumbers(one).some(isNew));
    if (line) return `shows another figure: "${maskCodes(line).slice(0, 80)}"`;
    const [now, then] = [lines.map(maskCodes), before.lines.map(maskCodes)];
    const other = now.find((one) => !then.includes(one));
    if (keepsMeaning && now.join() !== then.join()) return other ? `shows other text: "${other}"` : 'shows less';
    return affectsOneItem && now.length < then.length * 0.6 ? 'other items disappear' : [];
  });
}
/** Explains how a scenario got stuck. */
function findStuckRuns(
  baseline: ScenarioRun,
  { screens, missingElement, popups }: ScenarioRun,
  kind: CorruptionKind,
  where: string,
): readonly string[] {
  const { keepsMeaning, affectsOneItem } = getCorruption(kind);
  const [last, before] = [screens.at(-1)!, baseline.screens[screens.length - 1]!];
  const same = baseline.screens.findLast(({ route }) => route === last.route);
  const isEmptied = same && last.lines.length < same.lines.length * 0.6;
  const news = last.lines.filter((line) => !baseline.screens.some(({ lines }) => lines.includes(line)));
  const isSilent = !popups.length && !news.length;
  return [
    ...(last.isWaiting ? ['endless loading'] : []),
    ...(keepsMeaning ? ['rejects a valid reply'] : []),
    ...(affectsOneItem && isEmptied && !whole.test(where) ? ['hides all items because of one'] : []),
    // Failed searches lead home with a popup
    ...(last.route === 'HomeEntry' && before.route !== last.route && !popups.length
      ? ['returns to the home page']
      : []),
    ...(isSilent && !mayBeNone.test(where) ? [`fails without a message: ${missingElement}`] : []),
  ];
}

/** Lists the findings of a run, worded the same wherever they occur. */
export function compareRuns(
  baseline: ScenarioRun,
  trip: ScenarioRun,
  kind?: CorruptionKind,
  where = '',
): readonly string[] {
  const { screens, missingElement, isStuck, popups, errors, storedNonsense, wrongPayments } = trip;
  const faults = errors.map(shortenError);
  for (const { lines, others } of [...screens, { lines: popups, others: [] }]) {
    const text = findNonsense(lines.join(' | '));
    const other = findNonsense(others.join(' | '));
    if (text) faults.push(`shows "${text}"`);
    if (other) faults.push(`has the label or value "${other}"`);
  }
  for (const text of storedNonsense) faults.push(`stores ${text}`);
  for (const fault of wrongPayments) faults.push(`the ledger: ${fault}`);
  const last = screens.at(-1)!;
  if (isStuck) faults.push(`no way to leave "${last.lines.join(' | ').slice(0, 80)}"`);
  if (last.isEmpty) faults.push('an empty page');
  if (kind) {
    for (const line of findNewWords([baseline], trip))
      for (const [what, is] of suspiciousTexts)
        if (is.test(line) && !(what === 'a sum of 0' && mayBeFree.test(where)))
          faults.push(`shows ${what}: "${line.slice(0, 80)}"`);
    faults.push(...findMisleadingTexts(baseline, trip, kind, where));
    const isRefused = kind === 'a flag turned' && /HasError|Success|IsAllowed$/.test(where);
    if (isRefused && !missingElement && !findNewWords([baseline], trip).size)
      faults.push('treats a failure as a success');
    if (missingElement) faults.push(...findStuckRuns(baseline, trip, kind, where));
  }
  return [...new Set(faults)];
}
