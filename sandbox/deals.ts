import { localizedAirlines } from '../src/refdata/builtIn';
import type { Call, RouteHandlers } from './api';
import { type InLanguages, inLanguage } from './content/language';
import { compareFare, findAvailableTrips, pairWithReturns } from './flightSearch';
import { type Trip, toDay, toIsoTime } from './flights';
import { convertFromLira } from './money';
import { getBundleFare } from './offers';
import { cityName, findAirports, languages } from './world';

const day = 86_400_000;
const addDays = (from: string, days: number) => toDay(Date.parse(from) + days * day);
const toLanguage = (code = '') => languages.find((language) => language === code.toLowerCase()) ?? 'tr';

interface Place {
  readonly code: string;
  /** 1: a city code. */
  readonly locationCodeType: number;
}
const city = (code: string): Place => ({ code, locationCodeType: 1 });
/** Flights of a day for one adult, cheapest first. */
const findTrips = (DepartureDay: string, from: Place, to: Place) => {
  const leg = {
    Origin: from.code,
    OriginIsCity: from.locationCodeType === 1,
    Destination: to.code,
    DestinationIsCity: to.locationCodeType === 1,
    DepartureDay,
  };
  const form = { Legs: [leg], Paxes: [{ Type: '0', Count: 1 }], Preferences: { CabinClass: 0 }, TripType: 0 };
  return findAvailableTrips(form, 0).sort(compareFare);
};
const findCheapestTrips = (days: readonly string[], from: Place, to: Place): Trip[] =>
  days.flatMap((date) => findTrips(date, from, to).slice(0, 1)).sort(compareFare);

const home = 'IST';
const wanted = ['IZM', 'AYT', 'ANK', 'TZX', 'ADA', 'IST'];
const comingDays = (count: number, step = 1) =>
  Array.from({ length: count }, (_, at) => addDays(toDay(Date.now()), 5 + at * step));

interface DealsRequest {
  readonly languageCode?: string;
  readonly currencyCode?: string;
  readonly originCityCode?: string;
  readonly itemCount?: number;
}
function findCheapFlights({ body, headers }: Call<DealsRequest>) {
  const { originCityCode: from = home, itemCount = 3, currencyCode: Currency = 'TRY' } = body;
  const language = toLanguage(body.languageCode);
  const CheapFlights = wanted
    .filter((code) => code !== from && findAirports(code, true).length)
    .flatMap((code) => findCheapestTrips(comingDays(4, 5), city(from), city(code)).slice(0, 1))
    .sort(compareFare)
    .slice(0, itemCount)
    .map(({ flights, fare }) => {
      const DestinationCityCode = flights.at(-1)!.to.city;
      return {
        OriginCityCode: from,
        OriginCityName: cityName(from, language),
        DestinationCityCode,
        DestinationCityName: cityName(DestinationCityCode, language),
        OutgoingDepartureDate: toIsoTime(flights[0]!.out),
        ImageURL: `http://${headers.host}/images/scenes/city/${DestinationCityCode}.png`,
        Price: convertFromLira(fare, Currency),
        Currency,
      };
    });
  return { body: { CheapFlights } };
}

const hotDeal: InLanguages = {
  tr: '{0} uçuşlarında günün fırsatları',
  en: 'Today’s deals to {0}',
  de: 'Angebote des Tages nach {0}',
};
const airlineDeal: InLanguages = {
  tr: 'Havayolu kampanyaları',
  en: 'Offers of the airlines',
  de: 'Aktionen der Fluggesellschaften',
};
function listCampaigns({ body, headers }: Call<DealsRequest>) {
  const { originCityCode: from = home, currencyCode = 'TRY' } = body;
  const language = toLanguage(body.languageCode);
  const picture = (name: string) => `http://${headers.host}/images/scenes/city/${name}.png`;
  const hot = wanted
    .filter((code) => code !== from)
    .slice(0, 3)
    .map((code, at) => ({
      ImageUrl: picture(code),
      Description: inLanguage(hotDeal, language).replace('{0}', cityName(code, language)),
      Price: `${Math.round(convertFromLira(900 + at * 150, currencyCode))} ${currencyCode === 'TRY' ? 'TL' : currencyCode}`,
      DaysLeft: at * 3,
      CampaignType: 1,
      Parameters: { OriginCityCode: from, DestinationCityCode: code },
    }));
  const airline = {
    ImageUrl: picture('airlines'),
    Description: inLanguage(airlineDeal, language),
    Price: '%15',
    DaysLeft: 12,
    CampaignType: 0,
  };
  return { body: { Campaigns: [...hot, airline] } };
}

const getAirlineName = (code: string) => localizedAirlines[`${code}en`] ?? code;

interface FlightsTo {
  readonly origins: readonly Place[];
  readonly destination: Place;
  readonly maxNumberOfResults?: number;
  readonly currency?: string;
}
function findFlightsTo({ body }: Call<FlightsTo>) {
  const { origins, destination, maxNumberOfResults = 8, currency: Currency = 'TRY' } = body;
  const deals = origins.flatMap((origin) => findCheapestTrips(comingDays(12), origin, destination)).sort(compareFare);
  return {
    body: deals.slice(0, maxNumberOfResults).map(({ flights, minutes, fare }, at) => {
      const [first, last] = [flights[0]!, flights.at(-1)!];
      return {
        Airline: { AirlineCode: first.carrier.code, AirlineName: getAirlineName(first.carrier.code) },
        Origin: { AirportCode: first.from.code },
        Destination: { AirportCode: last.to.code },
        OutboundDepartureDate: toIsoTime(first.out),
        OutboundArrivalDate: toIsoTime(last.in),
        DurationInMinutes: minutes,
        NumStops: flights.length - 1,
        AdultNetFare: convertFromLira(fare, Currency),
        Currency,
        AvailableSeat: 2 + at,
        IsRefundable: false,
      };
    }),
  };
}

interface Weekly {
  readonly currency?: string;
  readonly origin: Place;
  readonly destination: Place;
  readonly startDate: string;
  readonly endDate: string;
  /** Weekdays from 0, Monday, to 6, Sunday. */
  readonly outgoingDays: readonly number[];
  readonly incomingDays: readonly number[];
  /** "0-24" */
  readonly outgoingTimeRange: string;
  readonly incomingTimeRange: string;
}
const getWeekday = (date: string) => (new Date(date).getUTCDay() + 6) % 7;
const isWithin = (range: string) => {
  const [from = 0, to = 24] = range.split('-').map(Number);
  return ({ flights }: Trip) => {
    const hour = (flights[0]!.out % day) / 3_600_000;
    return hour >= from && hour <= to;
  };
};
/** The cheapest round trips of each day. The API returns JSON in a string. */
function findWeeklyDeals({ body }: Call<Weekly>) {
  const { origin, destination, currency = 'TRY', outgoingDays, incomingDays } = body;
  const [first, last] = [toDay(Date.parse(body.startDate)), toDay(Date.parse(body.endDate))];
  const count = Math.min(366, (Date.parse(last) - Date.parse(first)) / day + 1);
  const FlightItems = Array.from({ length: count }, (_, at) => addDays(first, at))
    .filter((date) => outgoingDays.includes(getWeekday(date)))
    .flatMap((date) => {
      const stay = ((incomingDays[0] ?? 6) - getWeekday(date) + 7) % 7;
      const outbound = findTrips(date, origin, destination).filter(isWithin(body.outgoingTimeRange));
      const inbound = findTrips(addDays(date, stay), destination, origin).filter(isWithin(body.incomingTimeRange));
      return pairWithReturns(outbound.slice(0, 5), inbound)
        .map(([out, [home]]) => ({
          OutgoingDepartureDate: toIsoTime(out.flights[0]!.out),
          IncomingDepartureDate: toIsoTime(home!.flights[0]!.out),
          AdultTotalFare: convertFromLira(getBundleFare(out, home!), currency),
        }))
        .sort((a, b) => a.AdultTotalFare - b.AdultTotalFare)
        .slice(0, 2);
    });
  return { body: JSON.stringify({ FlightItems }) };
}

const deals: RouteHandlers = {
  'POST /api/v1/meta/cheapestflight/getCheapFlights': findCheapFlights,
  'POST /api/v1/meta/campaign/getCampaigns': listCampaigns,
  'POST /api/v1/analytics/cheapest/flights_to': findFlightsTo,
  'POST /api/v1/meta/cheapestflight/weeklyOpportunities': findWeeklyDeals,
};
export default deals;
