/** "TL" for lira, or else the code. */
export const ViewCurrency = (code?: string) => (code === 'TRY' || code === 'try' ? 'TL' : code);

/** Rounds half up. */
export const round = (amount: number, places = 2) => Math.round(amount * 10 ** places) / 10 ** places;
/** "12.50", or "12" without cents. */
export const formatAmount = (amount: number) => round(amount).toFixed(Number.isInteger(round(amount)) ? 0 : 2);

export interface Money {
  readonly amount: number;
  readonly currency: string;
}
export const Money = (amount: number, currency: string): Money => ({ amount: round(amount), currency });

const toCents = ({ amount }: Money) => Math.round(amount * 100);
/** Throws for different currencies: convert them first. */
const toSameCurrencyCents = (parts: readonly Money[]) => {
  const [first] = parts;
  if (parts.some(({ currency }) => currency !== first?.currency)) throw new Error('Money of different currencies');
  return parts.map(toCents);
};
/** The sum, or undefined if an amount is missing. */
export const total = (parts: readonly (Money | undefined)[]): Money | undefined => {
  const known = parts.flatMap((part) => part ?? []);
  const [first] = known;
  if (!first || known.length < parts.length) return;
  const sum = toSameCurrencyCents(known).reduce((all, part) => all + part, 0);
  return { amount: sum / 100, currency: first.currency };
};
export const subtract = (from: Money | undefined, part: Money | undefined): Money | undefined =>
  total([from, part && { ...part, amount: -part.amount }]);
/** Sums amounts per currency before converting, like the server, to avoid rounding errors. */
export const sumAndConvert = (parts: readonly Money[], convert: (money: Money) => Money | undefined) => {
  const currencies = [...new Set(parts.map(({ currency }) => currency))];
  const sums = currencies.map((each) => total(parts.filter(({ currency }) => currency === each)));
  return total(sums.map((sum) => sum && convert(sum)));
};
/** Negative if `first` is less, 0 if both are equal to the cent. */
export const compareMoney = (first: Money, second: Money) => {
  const [a = 0, b = 0] = toSameCurrencyCents([first, second]);
  return a - b;
};
export const isLess = (first: Money, second: Money) => compareMoney(first, second) < 0;
/** False for different currencies. */
export const isSameAmount = (first: Money, second: Money) =>
  first.currency === second.currency && compareMoney(first, second) === 0;

/** "12.50 TL", "12 TL" */
export const formatMoney = ({ amount, currency }: Money) => `${formatAmount(amount)} ${ViewCurrency(currency)}`;
