import { type Call, getForeignOrigin, type RouteHandlers, rejectPastDay, throwApiError } from './api';
import { applyCodeToSearch } from './campaignCodes';
import { countSoldSeats } from './flightSeats';
import { findTrips, type Trip, toDay } from './flights';
import {
  calculatePrice,
  createLeg,
  getBundleFare,
  getEndpoints,
  getLocalCurrency,
  hasSeats,
  isDomestic,
  isPromo,
  type PricedForm,
  type SearchForm,
} from './offers';
import { seededRandom } from './seededRandom';
import { findAirports, getToday, getUtcOffset } from './world';

/** Airports whose provider fails, and airports without flights. */
export const failingAirports = ['NKT'];
export const closedAirports = ['YEI'];

export const toIsoDay = (day: string) => day.replaceAll('.', '-');
/** Trips available for one direction of a search. */
export function findAvailableTrips(form: PricedForm, at: number): Trip[] {
  const { Origin, OriginIsCity, Destination, DestinationIsCity, DepartureDay } = form.Legs[at]!;
  const { CabinClass, OnlyDirects, OnlyRefundables, IncludedAirlines } = form.Preferences;
  const [starts, ends] = [findAirports(Origin, OriginIsCity), findAirports(Destination, DestinationIsCity)];
  if (starts.some((start) => ends.some((end) => end.city === start.city)))
    throwApiError('ErrorCodeFlightSearch', 'OriginAndDestinationSame');
  const day = toIsoDay(DepartureDay);
  if (Number.isNaN(Date.parse(day))) throwApiError('ErrorCodeAll', 'InputInvalidError');
  const places = [...starts, ...ends].map(({ code }) => code);
  if (places.some((code) => failingAirports.includes(code))) throwApiError('ErrorCodeAll', 'ProviderLoadError');
  if (places.some((code) => closedAirports.includes(code))) return [];
  return starts
    .flatMap((start) => {
      const soonest = Date.now() + (60 + getUtcOffset(start.zone, toDay(Date.now()))) * 60_000;
      return ends.flatMap((end) => findTrips(start, end, day)).filter(({ flights: [first] }) => first!.out > soonest);
    })
    .filter((trip) => hasSeats(trip, form))
    .filter(
      ({ flights, isZelvi }) =>
        (!OnlyDirects || flights.length === 1) &&
        (!OnlyRefundables || !flights.some(isPromo)) &&
        (CabinClass !== 2 || !flights.some(({ carrier }) => carrier.isLow)) &&
        (!IncludedAirlines || flights.every(({ carrier }) => IncludedAirlines.includes(carrier.code))) &&
        (!isZelvi || form.IncludeZelviFlights !== false),
    );
}

const getProvider = ({ flights }: Trip) => flights[0]!.carrier.code;
export const compareFare = (a: Trip, b: Trip) => a.fare - b.fare;
/**
 * Combines each outbound trip with the returns that leave some hours after its arrival, cheapest first: those of the
 * same airline, or of any if none flies both ways.
 */
export function pairWithReturns(outbound: readonly Trip[], inbound: readonly Trip[], hours = 2): [Trip, Trip[]][] {
  const cheapest = [...inbound].sort(compareFare);
  const findPairs = (isSameAirline: boolean) =>
    outbound.flatMap((trip): [Trip, Trip[]][] => {
      const soonest = trip.flights.at(-1)!.in + hours * 3_600_000;
      const returns = cheapest.filter(
        (one) => one.flights[0]!.out >= soonest && (!isSameAirline || getProvider(one) === getProvider(trip)),
      );
      return returns.length ? [[trip, returns]] : [];
    });
  const sameAirlinePairs = findPairs(true);
  return sameAirlinePairs.length ? sameAirlinePairs : findPairs(false);
}

function search(call: Call<{ SearchForm?: SearchForm }>) {
  const { SearchForm } = call.body;
  if (!SearchForm?.Legs?.length || !SearchForm.Paxes?.length) return throwApiError('ErrorCodeAll', 'InputInvalidError');
  for (const { Origin, OriginIsCity, DepartureDay } of SearchForm.Legs)
    for (const { zone } of findAirports(Origin, OriginIsCity).slice(0, 1))
      rejectPastDay(toIsoDay(DepartureDay), getToday(zone));
  const form = { ...applyCodeToSearch(call, SearchForm), sold: countSoldSeats(call) };
  const outbound = findAvailableTrips(form, 0);
  const inbound = form.TripType === 1 && form.Legs.length > 1 ? findAvailableTrips(form, 1) : undefined;
  if (!outbound.length || inbound?.length === 0) return { body: { CombinableLegsList: [] } };

  const route = getEndpoints(outbound[0]!);
  const Currency = getLocalCurrency(route.from);
  const TripType = inbound ? 'RT' : 'OW';
  const leg = (trip: Trip, at = 0) => createLeg(trip, form, Currency, at);
  const item = (Id: string, more: object) => ({
    Id,
    ReferenceId: `S${Math.floor(seededRandom(Id)() * 1e9)}`,
    Currency,
    TripType,
    ...more,
  });

  if (inbound && !isDomestic(route)) {
    const items = pairWithReturns([...outbound].sort(compareFare).slice(0, 90), inbound).flatMap(([trip, returns]) =>
      // Returns with similar fares share a price.
      [returns.slice(0, 3), returns.slice(3, 6)]
        .filter((pack) => pack.length)
        .map((pack) => {
          const { summary, paxes } = calculatePrice(trip, form, Currency, getBundleFare(trip, pack[0]!));
          return item(`${trip.id}*${pack[0]!.id}`, {
            PriceSummary: summary,
            ...(form.Paxes.length > 1 && { Paxes: paxes }),
            LegOptionsList: [{ Legs: [leg(trip)] }, { Legs: pack.map((one) => leg(one, 1)) }],
          });
        }),
    );
    return { body: { CombinableLegsList: items } };
  }

  const createLegs = (provider: string, trips: readonly Trip[], at = 0) => ({
    Legs: trips.filter((trip) => getProvider(trip) === provider).map((trip) => leg(trip, at)),
  });
  const items: object[] = [...new Set([...outbound, ...(inbound ?? [])].map(getProvider))].map((provider) =>
    item(provider, {
      LegOptionsList: [createLegs(provider, outbound), ...(inbound ? [createLegs(provider, inbound, 1)] : [])],
    }),
  );
  if (!inbound && !isDomestic(route)) {
    const sponsoredTrip = [...outbound].sort(compareFare)[Math.floor(outbound.length / 2)]!;
    const params = new URLSearchParams({ from: route.from.code, to: route.to.code, day: form.Legs[0]!.DepartureDay });
    items.push(
      item('sponsored', {
        AllocateUrl: `${getForeignOrigin(call.headers)}/pages/sponsor?${params}`,
        LegOptionsList: [{ Legs: [leg(sponsoredTrip)] }],
      }),
    );
  }
  return { body: { CombinableLegsList: items } };
}

const flightSearch: RouteHandlers = { 'POST /v1/flight/booking/search': search };
export default flightSearch;
