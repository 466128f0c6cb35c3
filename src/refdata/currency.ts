import { handleApiError } from '@/core/errors';
import { insist } from '@/core/referenceList';
import { get } from '@/core/requests';
import { Error as ServerError } from '@/core/serverError';
import { API_CALL } from '@/core/session';
import { URL_CURRENCY_RATES } from '@/core/settings';
import { type Dispatch, type Step, useDispatch, useSelector } from '@/core/state';
import {
  CROSS_CONVERSION_CURRENCY,
  CURRENCY_CODE_TRY,
  isElitPlusOrHigher,
  POINT_COEFFICIENT_ELITE_USER,
  POINT_COEFFICIENT_NORMAL_USER,
  userCurrency,
} from '@/core/user';
import type { CurrencyRate } from './models';
import { Money, round } from './money';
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
const reportMissing = (rate: string, dispatch: Dispatch) => {
  if (!reported.has(rate)) {
    reported.add(rate);
    // Later, since screens convert while they are drawn
    setTimeout(() => dispatch(handleApiError(ServerError({ Message: rate }), 'convert', undefined, true)));
  }
  return 0;
};
/** An amount in another currency, times a factor; 0 without a rate. Rounded to the places, if any are given. */
export const convert =
  (source: string, target: string, amount: number, factor: number, places?: number): Step<number> =>
  (dispatch, getState) => {
    const rate = findRate(getState().StaticData.currencyRates.values, source, target);
    if (typeof rate === 'string') return reportMissing(rate, dispatch);
    const result = rate * amount * factor;
    return places ? round(result, places) : result;
  };

const user = (): Step<{ readonly currency: string; readonly coefficient: number }> => (_, getState) => {
  const { currencyCode, membershipStatus } = getState().SessionTracer.user;
  const isElite = isElitPlusOrHigher(membershipStatus.id);
  return {
    currency: currencyCode,
    coefficient: isElite ? POINT_COEFFICIENT_ELITE_USER : POINT_COEFFICIENT_NORMAL_USER,
  };
};
export const convertToUserCurrency =
  (source: string, amount: number): Step<number> =>
  (dispatch) =>
    dispatch(convert(source, dispatch(user()).currency, amount, 1, 2));
/** What loyalty points are worth in the user's currency. */
export const pointToPrice =
  (points: number, places?: number): Step<number> =>
  (dispatch) => {
    const { currency, coefficient } = dispatch(user());
    return dispatch(convert(CURRENCY_CODE_TRY, currency, points, coefficient, places || 2));
  };
/** How many loyalty points an amount in the user's currency takes. */
export const priceToPoint =
  (amount: number): Step<number> =>
  (dispatch) => {
    const { currency, coefficient } = dispatch(user());
    return dispatch(convert(currency, CURRENCY_CODE_TRY, amount, 1 / coefficient, 2));
  };

/** Into the traveller's currency. A rate that is missing though others have come is reported once. */
const intoUsers = (rates: Rates, money: Money | undefined, target: string, dispatch: Dispatch) => {
  const converted = money && convertMoney(rates, money, target);
  if (money && !converted && rates.length) reportMissing(`${findRate(rates, money.currency, target)}`, dispatch);
  return converted;
};
export const inUserCurrency =
  (money?: Money): Step<Money | undefined> =>
  (dispatch, getState) =>
    intoUsers(getState().StaticData.currencyRates.values, money, userCurrency(getState()), dispatch);
/** For components: drawn again when the traveller's currency or the rates change. */
export const useMoney = () => {
  const dispatch = useDispatch();
  const rates = useSelector(({ StaticData }) => StaticData.currencyRates.values);
  const target = useSelector(userCurrency);
  return (money?: Money) => intoUsers(rates, money, target, dispatch);
};

/** What an amount is shown as: in the traveller's currency, or in its own as long as there is no rate. */
export const useShownMoney = () => {
  const toUser = useMoney();
  return (money: Money) => toUser(money) ?? money;
};

/** For components: converts into the user's currency; drawn again when that or the rates change. */
export const useConversion = () => {
  const dispatch = useDispatch();
  const rates = useSelector(({ StaticData }) => StaticData.currencyRates.values);
  const target = useSelector(userCurrency);
  return (source: string, amount: number) => {
    // Before the rates have loaded none is missing
    if (!rates.length && source !== target) return 0;
    const rate = findRate(rates, source, target);
    return typeof rate === 'string' ? reportMissing(rate, dispatch) : round(rate * amount);
  };
};
