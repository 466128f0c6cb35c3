import { addDays, type Day, toUtcMidnight } from '@/core/day';
import { normalizeEmail } from '@/core/email';
import { handleApiError, showUnknownError } from '@/core/errors';
import type { Id } from '@/core/reply';
import { post, type SecurityHeaderModel } from '@/core/requests';
import { queryApi } from '@/core/session';
import { URL_CREATE_PRICE_ALARM } from '@/core/settings';
import type { Thunk } from '@/core/state';
import type { FlightSearchCriteria } from '@/criteria/flightSearch';
import type { AirportAutoCompleteItem } from '@/criteria/places';
import { toUserCurrency } from '@/refdata/currency';
import { Money, round } from '@/refdata/money';
import type { FlightOffer, SearchResults } from '../searchResults';

const toPlaceCriteria = ({ code, isCity }: AirportAutoCompleteItem) => ({ code, locationCodeType: isCity ? 1 : 0 });
const toDateCriteria = (day: Day) => ({
  dateFilter: { start: toUtcMidnight(day), end: toUtcMidnight(addDays(day, 1)) },
});
const createAlarmCriteria = (
  { tripType, originDestination, date }: FlightSearchCriteria,
  currency: string,
  targetFare: number,
) => ({
  currency,
  targetFare,
  tripType: (tripType.oneWay.isSelected ? tripType.oneWay : tripType.roundTrip).type.id,
  origin: toPlaceCriteria(originDestination.origin),
  destination: toPlaceCriteria(originDestination.destination),
  filters: {
    outgoingLegFilter: toDateCriteria(date.departure),
    incomingLegFilter: tripType.oneWay.isSelected ? null : toDateCriteria(date.return),
  },
});

interface Alarm {
  readonly email: string;
  readonly userId: Id;
  readonly criteria: ReturnType<typeof createAlarmCriteria>;
  readonly IsMailingAllowed: boolean;
  readonly ClientChannel: number;
}
const createPriceAlarm = (alarm: Alarm, header: SecurityHeaderModel) => post(URL_CREATE_PRICE_ALARM, header, alarm);

/** The lowest fare of one adult for the whole trip, or Infinity without offers. */
function targetFare({ isBundle, isRoundTrip, bundles, departures, returns }: SearchResults) {
  const getLowestFare = (offers: readonly FlightOffer[]) =>
    offers.reduce((fare, offer) => Math.min(fare, offer.singleAdultPriceNetFare), Number.POSITIVE_INFINITY);
  if (isBundle) return getLowestFare(bundles);
  return round(getLowestFare(departures) + (isRoundTrip ? getLowestFare(returns) : 0));
}

/** Returns true if the alarm was created; otherwise shows the error. */
export const createFlightAlarm =
  (email: string, isMailingAccepted: boolean): Thunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const { base, searchCriteria } = getState().Flight.search;
    const { authData, currencyCode } = getState().SessionTracer.user;
    const { userId, clientChannel } = authData;
    const fare = base.results ? targetFare(base.results) : Number.POSITIVE_INFINITY;
    const lowestFare = Number.isFinite(fare) ? Money(fare, base.results!.currency) : undefined;
    const target = dispatch(toUserCurrency(lowestFare))?.amount;
    // Needs a target fare, which is missing until the exchange rates have loaded
    if (!searchCriteria || !target) {
      void dispatch(showUnknownError());
      return false;
    }
    const criteria = createAlarmCriteria(searchCriteria, currencyCode, target);
    const alarm = {
      email: normalizeEmail(email),
      userId,
      criteria,
      IsMailingAllowed: isMailingAccepted,
      ClientChannel: clientChannel,
    };
    const { failure } = await dispatch(queryApi(createPriceAlarm, alarm));
    if (failure) void dispatch(handleApiError(failure, 'createFlightAlarm'));
    return !failure;
  };
