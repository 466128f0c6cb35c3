import { addDays, type Day } from '@/core/day';
import { tidyEmail } from '@/core/email';
import { handleApiError, showUnknownError } from '@/core/errors';
import { post, type SecurityHeaderModel } from '@/core/requests';
import { API_CALL } from '@/core/session';
import { URL_CREATE_PRICE_ALARM } from '@/core/settings';
import type { Step } from '@/core/state';
import type { FlightSearchCriteria } from '@/criteria/flightSearch';
import type { AirportAutoCompleteItem } from '@/criteria/places';
import { inUserCurrency } from '@/refdata/currency';
import { Money, round } from '@/refdata/money';
import type { FlightOffer, SearchResults } from '../searchResults';

const place = ({ code, isCity }: AirportAutoCompleteItem) => ({ code, locationCodeType: isCity ? 1 : 0 });
const midnight = (day: Day) => `${day}T00:00:00.000Z`;
const on = (day: Day) => ({ dateFilter: { start: midnight(day), end: midnight(addDays(day, 1)) } });
const alarmCriteria = (
  { tripType, originDestination, date }: FlightSearchCriteria,
  currency: string,
  targetFare: number,
) => ({
  currency,
  targetFare,
  tripType: (tripType.oneWay.isSelected ? tripType.oneWay : tripType.roundTrip).type.id,
  origin: place(originDestination.origin),
  destination: place(originDestination.destination),
  filters: {
    outgoingLegFilter: on(date.departure),
    incomingLegFilter: tripType.oneWay.isSelected ? null : on(date.return),
  },
});

interface Alarm {
  readonly email: string;
  readonly userId: number;
  readonly criteria: ReturnType<typeof alarmCriteria>;
  readonly IsMailingAllowed: boolean;
  readonly ClientChannel: number;
}
const createPriceAlarm = (alarm: Alarm, header: SecurityHeaderModel) => post(URL_CREATE_PRICE_ALARM, header, alarm);

/** What one adult pays at least for the whole trip; infinite when there is no trip. */
export function targetFare({ isBundle, isRoundTrip, bundles, departures, returns }: SearchResults) {
  const lowest = (offers: readonly FlightOffer[]) =>
    offers.reduce((fare, offer) => Math.min(fare, offer.singleAdultPriceNetFare), Number.POSITIVE_INFINITY);
  if (isBundle) return lowest(bundles);
  return round(lowest(departures) + (isRoundTrip ? lowest(returns) : 0));
}

/** True once the server has confirmed the alarm; else the traveller has been told why not. */
export const createFlightAlarm =
  (email: string, isMailingAccepted: boolean): Step<Promise<boolean>> =>
  async (dispatch, getState) => {
    const { base, searchCriteria } = getState().Flight.search;
    const { authData, currencyCode } = getState().SessionTracer.user;
    const { userId, clientChannel } = authData;
    const fare = base.results ? targetFare(base.results) : Number.POSITIVE_INFINITY;
    const known = Number.isFinite(fare) ? Money(fare, base.results!.currency) : undefined;
    const target = dispatch(inUserCurrency(known))?.amount;
    // Without a fare to watch, as before the rates have loaded, it would never ring
    if (!searchCriteria || !target) {
      void dispatch(showUnknownError());
      return false;
    }
    const criteria = alarmCriteria(searchCriteria, currencyCode, target);
    const alarm = {
      email: tidyEmail(email),
      userId,
      criteria,
      IsMailingAllowed: isMailingAccepted,
      ClientChannel: clientChannel,
    };
    const { failure } = await dispatch(API_CALL(createPriceAlarm, alarm));
    if (failure) void dispatch(handleApiError(failure, 'createFlightAlarm'));
    return !failure;
  };
