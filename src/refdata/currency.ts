import { handleApiError } from '@/core/errors';
import { insist } from '@/core/referenceList';
import { get } from '@/core/requests';
import { Error as ServerError } from '@/core/serverError';
import { API_CALL } from '@/core/session';
import { URL_CURRENCY_RATES } from '@/core/settings';
import { type Dispatch, type RootState, type Step, useDispatch, useSelector } from '@/core/state';
import {
  CROSS_CONVERSION_CURRENCY,
  CURRENCY_CODE_TRY,
  isElitPlusOrHigher,
  POINT_COEFFICIENT_ELITE_USER,
  POINT_COEFFICIENT_NORMAL_USER,
  userCurrency,
} from '@/core/user';
import type { CurrencyRate } from './models';
import { Money } from './money';
import { SET_CURRENCY_RATES } from './slice';

export const getRates = () =>
  get(URL_CURRENCY_RATES, undefined, (body?: { readonly Rates?: readonly CurrencyRate[] }) => ({
    results: body?.Rates?.filter(({ BuyingRate }) => BuyingRate > 0),
  }));
const fetchRates = (): Step<Promise<void>> => async (dispatch) => {
  const { data } = await dispatch(API_CALL(getRates));
  if (!data?.results) throw new Error('The reply has no rates');
  dispatch(SET_CURRENCY_RATES(data.results));
};
export const load = () => insist(fetchRates);

type Rates = readonly CurrencyRate[];
/** The first row that names both decides. */
const rowRate = (rates: Rates, source: string, target: string): number | undefined => {
  if (source === target) return 1;
  for (const { From, To, BuyingRate } of rates) {
    if (From === source && To === target) return BuyingRate;
    if (From === target && To === source) return 1 / BuyingRate;
  }
};
/** A rate, directly or through lira, or why there is none. */
function findRate(rates: Rates, source: string, target: string): number | string {
  const direct = rowRate(rates, source, target);
  if (direct !== undefined) return direct;
  if (!target) return 'Target currency cannot be null';
  const missing = (from: string, to: string) => `Money conversion not supported from ${from} to ${to}`;
  const first = rowRate(rates, source, CROSS_CONVERSION_CURRENCY);
  const second = rowRate(rates, CROSS_CONVERSION_CURRENCY, target);
  if (first === undefined) return missing(source, CROSS_CONVERSION_CURRENCY);
  return second === undefined ? missing(CROSS_CONVERSION_CURRENCY, target) : first * second;
}

/** Unknown while there is no rate. */
export const convertMoney = (rates: Rates, { amount, currency }: Money, target: string): Money | undefined => {
  const rate = findRate(rates, currency, target);
  return typeof rate === 'string' ? undefined : Money(rate * amount, target);
};

const reported = new Set<string>();
/** Into the traveller's currency. A rate that is missing though others have come is reported once. */
const intoUsers = (rates: Rates, money: Money | undefined, target: string, dispatch: Dispatch) => {
  const rate = money && findRate(rates, money.currency, target);
  if (money && typeof rate === 'number') return Money(rate * money.amount, target);
  if (typeof rate !== 'string' || !rates.length || reported.has(rate)) return;
  reported.add(rate);
  // Later, since screens convert while they are drawn
  setTimeout(() => dispatch(handleApiError(ServerError({ Message: rate }), 'convert', undefined, true)));
};
export const inUserCurrency =
  (money?: Money): Step<Money | undefined> =>
  (dispatch, getState) =>
    intoUsers(getState().StaticData.currencyRates.values, money, userCurrency(getState()), dispatch);
const ratesNow = ({ StaticData }: RootState) => StaticData.currencyRates.values;
/** For components: drawn again when the traveller's currency or the rates change. */
export const useMoney = (into?: string) => {
  const dispatch = useDispatch();
  const rates = useSelector(ratesNow);
  const target = useSelector(userCurrency);
  return (money?: Money) => intoUsers(rates, money, into ?? target, dispatch);
};
/** In which currency a whole offer is shown: the traveller's, or its own as long as there is no rate. */
export const useShownCurrency = (own?: string) => {
  const rates = useSelector(ratesNow);
  const target = useSelector(userCurrency);
  return own && typeof findRate(rates, own, target) === 'string' ? own : target;
};
/** What an amount is shown as: in the traveller's currency, or in its own as long as there is no rate. */
export const useShownMoney = () => {
  const toUser = useMoney();
  return (money: Money) => toUser(money) ?? money;
};

/** Lira for one loyalty point. */
const pointValue = ({ SessionTracer }: RootState) =>
  isElitPlusOrHigher(SessionTracer.user.membershipStatus.id)
    ? POINT_COEFFICIENT_ELITE_USER
    : POINT_COEFFICIENT_NORMAL_USER;
const inLira = (points: number, value: number): Money => ({ amount: points * value, currency: CURRENCY_CODE_TRY });
/** What loyalty points are worth in the user's currency; nothing while that isn't known. */
export const pointToPrice =
  (points: number): Step<number> =>
  (dispatch, getState) =>
    dispatch(inUserCurrency(inLira(points, pointValue(getState()))))?.amount ?? 0;
/** The same for components, in the currency that `useMoney` gives. */
export const usePointsWorth = (into?: string) => {
  const convert = useMoney(into);
  const value = useSelector(pointValue);
  return (points: number) => convert(inLira(points, value));
};
/** How many loyalty points a price takes. */
export const priceToPoint =
  ({ amount, currency }: Money): Step<number> =>
  (_, getState) => {
    const money = { amount: amount / pointValue(getState()), currency };
    return convertMoney(getState().StaticData.currencyRates.values, money, CURRENCY_CODE_TRY)?.amount ?? 0;
  };
