/** The label of a currency beside an amount. */
export const ViewCurrency = (code?: string) => (code === 'TRY' || code === 'try' ? 'TL' : code);

/** Halves go up. */
export const round = (amount: number, places = 2) => Math.round(amount * 10 ** places) / 10 ** places;
/** "12.50", and "12" where there are no cents. */
export const amountText = (amount: number) => round(amount).toFixed(Number.isInteger(round(amount)) ? 0 : 2);

export interface Money {
  readonly amount: number;
  readonly currency: string;
}
export const Money = (amount: number, currency: string): Money => ({ amount: round(amount), currency });

const cents = ({ amount }: Money) => Math.round(amount * 100);
/** Amounts of different currencies have no sum: convert them first. */
const inOne = (parts: readonly Money[]) => {
  const [first] = parts;
  if (parts.some(({ currency }) => currency !== first?.currency)) throw new Error('Money of different currencies');
  return parts.map(cents);
};
/** The sum of one or more amounts; unknown as soon as one of them is. */
export const total = (parts: readonly (Money | undefined)[]): Money | undefined => {
  const known = parts.flatMap((part) => part ?? []);
  const [first] = known;
  if (!first || known.length < parts.length) return;
  const sum = inOne(known).reduce((all, part) => all + part, 0);
  return { amount: sum / 100, currency: first.currency };
};
export const minus = (from: Money | undefined, part: Money | undefined): Money | undefined =>
  total([from, part && { ...part, amount: -part.amount }]);
/** Below 0 when the first is less, 0 when both are the same to the cent. */
export const compare = (first: Money, second: Money) => {
  const [a = 0, b = 0] = inOne([first, second]);
  return a - b;
};
export const isLess = (first: Money, second: Money) => compare(first, second) < 0;
export const isSame = (first: Money, second: Money) => compare(first, second) === 0;

/** "12.50 TL", "12 TL" */
export const showMoney = ({ amount, currency }: Money) => `${amountText(amount)} ${ViewCurrency(currency)}`;
