import { localizedAirlines } from '../src/refdata/builtIn';
import type { Area, Call } from './api';
import { type InLanguages, inLanguage } from './content/language';
import { byFare, pairs, tripsOf } from './flightSearch';
import { dayOf, type Trip } from './flights';
import { fromLira } from './money';
import { together } from './offers';
import { airportsOf, cityName, languages } from './world';

const day = 86_400_000;
const after = (from: string, days: number) => dayOf(Date.parse(from) + days * day);
const written = (time: number) => new Date(time).toISOString().slice(0, 19);
const languageOf = (code = '') => languages.find((language) => language === code.toLowerCase()) ?? 'tr';

interface Place {
  readonly code: string;
  /** 1: the code of a city. */
  readonly locationCodeType: number;
}
const city = (code: string): Place => ({ code, locationCodeType: 1 });
/** One adult's flights of a day, the cheapest first. */
const tripsOn = (DepartureDay: string, from: Place, to: Place) => {
  const leg = {
    Origin: from.code,
    OriginIsCity: from.locationCodeType === 1,
    Destination: to.code,
    DestinationIsCity: to.locationCodeType === 1,
    DepartureDay,
  };
  const form = { Legs: [leg], Paxes: [{ Type: '0', Count: 1 }], Preferences: { CabinClass: 0 }, TripType: 0 };
  return tripsOf(form, 0).sort(byFare);
};
const cheapest = (days: readonly string[], from: Place, to: Place): Trip[] =>
  days.flatMap((date) => tripsOn(date, from, to).slice(0, 1)).sort(byFare);

const home = 'IST';
const wanted = ['IZM', 'AYT', 'ANK', 'TZX', 'ADA', 'IST'];
const comingDays = (count: number, step = 1) =>
  Array.from({ length: count }, (_, at) => after(dayOf(Date.now()), 5 + at * step));

interface Asked {
  readonly languageCode?: string;
  readonly currencyCode?: string;
  readonly originCityCode?: string;
  readonly itemCount?: number;
}
function cheapFlights({ body, headers }: Call<Asked>) {
  const { originCityCode: from = home, itemCount = 3, currencyCode: Currency = 'TRY' } = body;
  const language = languageOf(body.languageCode);
  const CheapFlights = wanted
    .filter((code) => code !== from && airportsOf(code, true).length)
    .flatMap((code) => cheapest(comingDays(4, 5), city(from), city(code)).slice(0, 1))
    .sort(byFare)
    .slice(0, itemCount)
    .map(({ flights, fare }) => {
      const DestinationCityCode = flights.at(-1)!.to.city;
      return {
        OriginCityCode: from,
        OriginCityName: cityName(from, language),
        DestinationCityCode,
        DestinationCityName: cityName(DestinationCityCode, language),
        OutgoingDepartureDate: written(flights[0]!.out),
        ImageURL: `http://${headers.host}/images/scenes/city/${DestinationCityCode}.png`,
        Price: fromLira(fare, Currency),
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
function campaigns({ body, headers }: Call<Asked>) {
  const { originCityCode: from = home, currencyCode = 'TRY' } = body;
  const language = languageOf(body.languageCode);
  const picture = (name: string) => `http://${headers.host}/images/scenes/city/${name}.png`;
  const hot = wanted
    .filter((code) => code !== from)
    .slice(0, 3)
    .map((code, at) => ({
      ImageUrl: picture(code),
      Description: inLanguage(hotDeal, language).replace('{0}', cityName(code, language)),
      Price: `${Math.round(fromLira(900 + at * 150, currencyCode))} ${currencyCode === 'TRY' ? 'TL' : currencyCode}`,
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

const nameOf = (code: string) => localizedAirlines[`${code}en`] ?? code;

interface FlightsTo {
  readonly origins: readonly Place[];
  readonly destination: Place;
  readonly maxNumberOfResults?: number;
  readonly currency?: string;
}
function flightsTo({ body }: Call<FlightsTo>) {
  const { origins, destination, maxNumberOfResults = 8, currency: Currency = 'TRY' } = body;
  const deals = origins.flatMap((origin) => cheapest(comingDays(12), origin, destination)).sort(byFare);
  return {
    body: deals.slice(0, maxNumberOfResults).map(({ flights, minutes, fare }, at) => {
      const [first, last] = [flights[0]!, flights.at(-1)!];
      return {
        Airline: { AirlineCode: first.carrier.code, AirlineName: nameOf(first.carrier.code) },
        Origin: { AirportCode: first.from.code },
        Destination: { AirportCode: last.to.code },
        OutboundDepartureDate: written(first.out),
        OutboundArrivalDate: written(last.in),
        DurationInMinutes: minutes,
        NumStops: flights.length - 1,
        AdultNetFare: fromLira(fare, Currency),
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
  /** Weekdays from Monday, 0, to Sunday, 6. */
  readonly outgoingDays: readonly number[];
  readonly incomingDays: readonly number[];
  /** "0-24" */
  readonly outgoingTimeRange: string;
  readonly incomingTimeRange: string;
}
const weekday = (date: string) => (new Date(date).getUTCDay() + 6) % 7;
const within = (range: string) => {
  const [from = 0, to = 24] = range.split('-').map(Number);
  return ({ flights }: Trip) => {
    const hour = (flights[0]!.out % day) / 3_600_000;
    return hour >= from && hour <= to;
  };
};
/** The cheapest way there and back of each week. Its reply is a text that holds the document. */
function weekly({ body }: Call<Weekly>) {
  const { origin, destination, currency = 'TRY', outgoingDays, incomingDays } = body;
  const [first, last] = [dayOf(Date.parse(body.startDate)), dayOf(Date.parse(body.endDate))];
  const count = Math.min(366, (Date.parse(last) - Date.parse(first)) / day + 1);
  const FlightItems = Array.from({ length: count }, (_, at) => after(first, at))
    .filter((date) => outgoingDays.includes(weekday(date)))
    .flatMap((date) => {
      const stay = ((incomingDays[0] ?? 6) - weekday(date) + 7) % 7;
      const there = tripsOn(date, origin, destination).filter(within(body.outgoingTimeRange));
      const back = tripsOn(after(date, stay), destination, origin).filter(within(body.incomingTimeRange));
      return pairs(there.slice(0, 5), back)
        .map(([out, [home]]) => ({
          OutgoingDepartureDate: written(out.flights[0]!.out),
          IncomingDepartureDate: written(home!.flights[0]!.out),
          AdultTotalFare: fromLira(together(out, home!), currency),
        }))
        .sort((a, b) => a.AdultTotalFare - b.AdultTotalFare)
        .slice(0, 2);
    });
  return { body: JSON.stringify({ FlightItems }) };
}

const deals: Area = {
  'POST /api/v1/meta/cheapestflight/getCheapFlights': cheapFlights,
  'POST /api/v1/meta/campaign/getCampaigns': campaigns,
  'POST /api/v1/analytics/cheapest/flights_to': flightsTo,
  'POST /api/v1/meta/cheapestflight/weeklyOpportunities': weekly,
};
export default deals;
