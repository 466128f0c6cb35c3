/*
 * Asks for round trips that fit two preferred weekdays and time ranges, and starts a flight search
 * from the trip chosen. getOpportunities limits the period, adds the user's currency and sends the
 * request through queryApi; getWeeklyOpportunities builds the form and read unpacks the reply.
 * onFlightSelected then combines the places of the weekend search with the dates of the trip.
 */
import { type Day, getLastSearchDay, today, toUtcMidnight } from '@/core/day';
import { handleApiError } from '@/core/errors';
import { list, record } from '@/core/reply';
import { post, type SecurityHeaderModel } from '@/core/requests';
import { queryApi } from '@/core/session';
import { URL_WEEKLY_OPPORTUNITIES } from '@/core/settings';
import type { Thunk } from '@/core/state';
import { userCurrency } from '@/core/user';
import type { AirportAutoCompleteItem } from '@/criteria/places';
import { LocationCodeType } from './api';
import { Opportunity } from './opportunities';
import { getDatePart, searchTrip } from './thunks';

/** A weekday from 0, Monday, to 6, Sunday, and a range in minutes after midnight. */
export interface PreferredTime {
  readonly day: number;
  readonly hours: readonly [from: number, to: number];
}
export interface WeekendSearch {
  readonly origin: AirportAutoCompleteItem;
  readonly destination: AirportAutoCompleteItem;
  readonly out: PreferredTime;
  readonly back: PreferredTime;
}
interface WeekendSearchArgs extends WeekendSearch {
  readonly currency: string;
  readonly from: Day;
  readonly to: Day;
}
const toPlaceForm = ({ code, isCity }: AirportAutoCompleteItem) => ({
  code,
  locationCodeType: isCity ? LocationCodeType.City : LocationCodeType.Airport,
});
/**
 * Minutes are rounded to whole hours, halves upwards: [360, 750] becomes "6-13", since 750 / 60 is
 * 12.5.
 */
const formatHourRange = ({ hours }: PreferredTime) => hours.map((minutes) => Math.round(minutes / 60)).join('-');
const OpportunitiesResponse = record({ FlightItems: list(Opportunity) });
/** The response is JSON encoded as a string. */
const read = (body: unknown) => ({
  items: OpportunitiesResponse(typeof body === 'string' && body ? JSON.parse(body) : body)?.FlightItems ?? [],
});
const getWeeklyOpportunities = (
  { currency, origin, destination, from, to, out, back }: WeekendSearchArgs,
  header: SecurityHeaderModel,
) => {
  // A period that begins today starts at the present moment instead of midnight; the end covers
  // the whole last day. The weekdays go out as lists of one.
  const form = {
    currency: currency.toUpperCase(),
    origin: toPlaceForm(origin),
    destination: toPlaceForm(destination),
    startDate: from === today() ? new Date().toISOString() : toUtcMidnight(from),
    endDate: `${to}T23:59:59.999Z`,
    outgoingDays: [out.day],
    incomingDays: [back.day],
    outgoingTimeRange: formatHourRange(out),
    incomingTimeRange: formatHourRange(back),
  };
  return post(URL_WEEKLY_OPPORTUNITIES, header, form, read);
};

/** Undefined if loading failed. */
export const getOpportunities =
  (weekend: WeekendSearch, from: Day, until: Day): Thunk<Promise<readonly Opportunity[] | undefined>> =>
  async (dispatch, getState) => {
    // Caps the period at the last day that can be searched. With that day at 2026-07-15, an until
    // of 2026-08-31 is cut to it, and a from of 2026-08-01 then lies after to and gives an empty
    // list without a request.
    const to = until < getLastSearchDay() ? until : getLastSearchDay();
    if (from > to) return [];
    const args = { ...weekend, from, to, currency: userCurrency(getState()) };
    const { data, failure } = await dispatch(queryApi(getWeeklyOpportunities, args));
    if (failure) void dispatch(handleApiError(failure, 'getOpportunities'));
    return data?.items;
  };

/**
 * Passes back, so the search is a round trip. The preferred days and hours play no part here, as
 * the trip has its own dates.
 */
export const onFlightSelected = (
  { OutgoingDepartureDate, IncomingDepartureDate }: Opportunity,
  { origin, destination }: WeekendSearch,
) =>
  searchTrip({
    origin,
    destination,
    departure: getDatePart(OutgoingDepartureDate),
    back: getDatePart(IncomingDepartureDate),
  });
