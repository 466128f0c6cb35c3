/*
 * Finds weekend trips for a pair of wishes and hands a chosen one to the flight search.
 * getOpportunities settles the period and currency, and API_CALL runs getWeeklyOpportunities with
 * them; its reply passes through read, so callers get a plain list. A failure is reported here,
 * and the caller sees only undefined.
 */
import { type Day, lastDay, today } from '@/core/day';
import { handleApiError } from '@/core/errors';
import { post, type SecurityHeaderModel } from '@/core/requests';
import { API_CALL } from '@/core/session';
import { URL_WEEKLY_OPPORTUNITIES } from '@/core/settings';
import type { Step } from '@/core/state';
import { userCurrency } from '@/core/user';
import type { AirportAutoCompleteItem } from '@/criteria/places';
import { LocationCodeType } from './calls';
import type { Opportunity } from './opportunities';
import { dayWritten, searchTrip } from './steps';

/** When one wants to fly: a weekday from Monday, 0, to Sunday, 6, and minutes after midnight. */
export interface Wish {
  readonly day: number;
  readonly hours: readonly [from: number, to: number];
}
export interface Weekend {
  readonly origin: AirportAutoCompleteItem;
  readonly destination: AirportAutoCompleteItem;
  readonly out: Wish;
  readonly back: Wish;
}
/**
 * The weekend plus what getOpportunities adds: the capped period and the currency.
 */
interface Asked extends Weekend {
  readonly currency: string;
  readonly from: Day;
  readonly to: Day;
}
const place = ({ code, isCity }: AirportAutoCompleteItem) => ({
  code,
  locationCodeType: isCity ? LocationCodeType.City : LocationCodeType.Airport,
});
/**
 * Gives whole hours, as in "2-24" for [90, 1439]: 1.5 rounds up to 2 and 23.98 to 24.
 */
const range = ({ hours }: Wish) => hours.map((minutes) => Math.round(minutes / 60)).join('-');
/** The reply is a text that holds a document. */
const read = (body?: unknown): { readonly items: readonly Opportunity[] } => {
  // A text is parsed, with an empty one counting as an empty document; any other body is used as
  // it is. If FlightItems is missing or null, the result is an empty list.
  const document = typeof body === 'string' ? JSON.parse(body || '{}') : body;
  return { items: document?.FlightItems ?? [] };
};
export const getWeeklyOpportunities = (
  { currency, origin, destination, from, to, out, back }: Asked,
  header: SecurityHeaderModel,
) => {
  // Today's period begins now rather than at midnight. The end is the last millisecond of its day,
  // so that day is included.
  const form = {
    currency: currency.toUpperCase(),
    origin: place(origin),
    destination: place(destination),
    startDate: from === today() ? new Date().toISOString() : `${from}T00:00:00.000Z`,
    endDate: `${to}T23:59:59.999Z`,
    outgoingDays: [out.day],
    incomingDays: [back.day],
    outgoingTimeRange: range(out),
    incomingTimeRange: range(back),
  };
  return post(URL_WEEKLY_OPPORTUNITIES, header, form, read);
};

/** undefined: they didn't come. */
export const getOpportunities =
  (weekend: Weekend, from: Day, until: Day): Step<Promise<readonly Opportunity[] | undefined>> =>
  async (dispatch, getState) => {
    const to = until < lastDay() ? until : lastDay();
    // Reached when from lies beyond the last day, since to was cut back to it. There is nothing to
    // ask, and the empty list isn't mistaken for a failure.
    if (from > to) return [];
    const question = { ...weekend, from, to, currency: userCurrency(getState()) };
    const { data, failure } = await dispatch(API_CALL(getWeeklyOpportunities, question));
    if (failure) void dispatch(handleApiError(failure, 'getOpportunities'));
    return data?.items;
  };

/**
 * Takes only the places from the weekend; the dates are the trip's own, and giving back makes it a
 * round trip.
 */
export const onFlightSelected = (
  { OutgoingDepartureDate, IncomingDepartureDate }: Opportunity,
  { origin, destination }: Weekend,
) =>
  searchTrip({
    origin,
    destination,
    departure: dayWritten(OutgoingDepartureDate),
    back: dayWritten(IncomingDepartureDate),
  });
