import { type Area, type Call, elsewhere, refuse, refusePast } from './api';
import { withCode } from './campaignCodes';
import { chance } from './chance';
import { soldSeats } from './flightSeats';
import { dayOf, type Trip, tripsBetween } from './flights';
import {
  currencyAt,
  endsOf,
  hasSeats,
  isDomestic,
  isPromo,
  legOf,
  type PricedForm,
  priceOf,
  type SearchForm,
  together,
} from './offers';
import { airportsOf, clockOffset, todayIn } from './world';

/** Airports whose agency system is out of order, and those without flights at the moment. */
export const refused = ['NKT'];
export const closed = ['YEI'];

export const isoDay = (day: string) => day.replaceAll('.', '-');
/** What can still be booked for one direction of a search. */
export function tripsOf(form: PricedForm, at: number): Trip[] {
  const { Origin, OriginIsCity, Destination, DestinationIsCity, DepartureDay } = form.Legs[at]!;
  const { CabinClass, OnlyDirects, OnlyRefundables, IncludedAirlines } = form.Preferences;
  const [starts, ends] = [airportsOf(Origin, OriginIsCity), airportsOf(Destination, DestinationIsCity)];
  if (starts.some((start) => ends.some((end) => end.city === start.city)))
    refuse('ErrorCodeFlightSearch', 'OriginAndDestinationSame');
  const day = isoDay(DepartureDay);
  if (Number.isNaN(Date.parse(day))) refuse('ErrorCodeAll', 'InputInvalidError');
  const places = [...starts, ...ends].map(({ code }) => code);
  if (places.some((code) => refused.includes(code))) refuse('ErrorCodeAll', 'ProviderLoadError');
  if (places.some((code) => closed.includes(code))) return [];
  return starts
    .flatMap((start) => {
      const soonest = Date.now() + (60 + clockOffset(start.zone, dayOf(Date.now()))) * 60_000;
      return ends
        .flatMap((end) => tripsBetween(start, end, day))
        .filter(({ flights: [first] }) => first!.out > soonest);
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

const providerOf = ({ flights }: Trip) => flights[0]!.carrier.code;
export const byFare = (a: Trip, b: Trip) => a.fare - b.fare;
/**
 * The ways there, each with the ways back that leave some hours after its arrival, the cheapest first: those of the
 * same airline, or of any where none flies both ways.
 */
export function pairs(there: readonly Trip[], back: readonly Trip[], hours = 2): [Trip, Trip[]][] {
  const cheapest = [...back].sort(byFare);
  const matched = (isOwn: boolean) =>
    there.flatMap((trip): [Trip, Trip[]][] => {
      const soonest = trip.flights.at(-1)!.in + hours * 3_600_000;
      const returns = cheapest.filter(
        (one) => one.flights[0]!.out >= soonest && (!isOwn || providerOf(one) === providerOf(trip)),
      );
      return returns.length ? [[trip, returns]] : [];
    });
  const own = matched(true);
  return own.length ? own : matched(false);
}

function search(call: Call<{ SearchForm?: SearchForm }>) {
  const { SearchForm } = call.body;
  if (!SearchForm?.Legs?.length || !SearchForm.Paxes?.length) return refuse('ErrorCodeAll', 'InputInvalidError');
  for (const { Origin, OriginIsCity, DepartureDay } of SearchForm.Legs)
    for (const { zone } of airportsOf(Origin, OriginIsCity).slice(0, 1))
      refusePast(isoDay(DepartureDay), todayIn(zone));
  const form = { ...withCode(call, SearchForm), sold: soldSeats(call) };
  const there = tripsOf(form, 0);
  const back = form.TripType === 1 && form.Legs.length > 1 ? tripsOf(form, 1) : undefined;
  if (!there.length || back?.length === 0) return { body: { CombinableLegsList: [] } };

  const route = endsOf(there[0]!);
  const Currency = currencyAt(route.from);
  const TripType = back ? 'RT' : 'OW';
  const leg = (trip: Trip, at = 0) => legOf(trip, form, Currency, at);
  const item = (Id: string, more: object) => ({
    Id,
    ReferenceId: `S${Math.floor(chance(Id)() * 1e9)}`,
    Currency,
    TripType,
    ...more,
  });

  if (back && !isDomestic(route)) {
    const items = pairs([...there].sort(byFare).slice(0, 90), back).flatMap(([trip, returns]) =>
      // Returns of about the same fare go at one price.
      [returns.slice(0, 3), returns.slice(3, 6)]
        .filter((pack) => pack.length)
        .map((pack) => {
          const { summary, paxes } = priceOf(trip, form, Currency, together(trip, pack[0]!));
          return item(`${trip.id}*${pack[0]!.id}`, {
            PriceSummary: summary,
            ...(form.Paxes.length > 1 && { Paxes: paxes }),
            LegOptionsList: [{ Legs: [leg(trip)] }, { Legs: pack.map((one) => leg(one, 1)) }],
          });
        }),
    );
    return { body: { CombinableLegsList: items } };
  }

  const legsOf = (provider: string, trips: readonly Trip[], at = 0) => ({
    Legs: trips.filter((trip) => providerOf(trip) === provider).map((trip) => leg(trip, at)),
  });
  const items: object[] = [...new Set([...there, ...(back ?? [])].map(providerOf))].map((provider) =>
    item(provider, { LegOptionsList: [legsOf(provider, there), ...(back ? [legsOf(provider, back, 1)] : [])] }),
  );
  if (!back && !isDomestic(route)) {
    const shown = [...there].sort(byFare)[Math.floor(there.length / 2)]!;
    const address = new URLSearchParams({ from: route.from.code, to: route.to.code, day: form.Legs[0]!.DepartureDay });
    items.push(
      item('sponsored', {
        AllocateUrl: `${elsewhere(call.headers)}/pages/sponsor?${address}`,
        LegOptionsList: [{ Legs: [leg(shown)] }],
      }),
    );
  }
  return { body: { CombinableLegsList: items } };
}

const flightSearch: Area = { 'POST /v1/flight/booking/search': search };
export default flightSearch;
