import type { Area, Call } from './api';
import { type InLanguages, inLanguage } from './content/language';
import { priceMessages } from './content/notices';
import { isoDay, pairs, tripsOf } from './flightSearch';
import { dayOf } from './flights';
import { fromLira } from './money';
import { together } from './offers';
import { placeWithSlug } from './places';

interface Calendar {
  readonly Currency?: string;
  readonly DepartureDay: string;
  readonly ReturnDay?: string;
  readonly Origin: string;
  readonly OriginIsCity?: boolean;
  readonly Destination: string;
  readonly DestinationIsCity?: boolean;
  readonly NumberOfDays?: number;
}
const after = (day: string, days: number) => dayOf(Date.parse(isoDay(day)) + days * 86_400_000);
const oneAdult = { Paxes: [{ Type: '0', Count: 1 }], Preferences: { CabinClass: 0 }, TripType: 0 };
/** The trips of each day of a calendar, the way there or back, as a search would find them. */
const calendarDays = (asked: Calendar, isBack = false) =>
  Array.from({ length: Math.min(asked.NumberOfDays ?? 16, 31) }, (_, at) => {
    const [DepartureDay, from, to] = isBack
      ? ([after(asked.ReturnDay || asked.DepartureDay, at), 'Destination', 'Origin'] as const)
      : ([after(asked.DepartureDay, at), 'Origin', 'Destination'] as const);
    const leg = {
      Origin: asked[from],
      OriginIsCity: asked[`${from}IsCity`],
      Destination: asked[to],
      DestinationIsCity: asked[`${to}IsCity`],
      DepartureDay,
    };
    return tripsOf({ ...oneAdult, Legs: [leg] }, 0);
  });
/** The lowest price of a day; 0 for one without flights. */
const lowest = (fares: readonly number[], currency: string) =>
  fares.length ? fromLira(Math.min(...fares), currency) : 0;
const calendar = (asked: Calendar, isBack = false) => {
  const Currency = asked.Currency ?? 'TRY';
  return {
    Prices: calendarDays(asked, isBack).map((trips) =>
      lowest(
        trips.map(({ fare }) => fare),
        Currency,
      ),
    ),
    Currency,
  };
};
function matrix(asked: Calendar) {
  const returnDay = asked.ReturnDay || asked.DepartureDay;
  const Currency = asked.Currency ?? 'TRY';
  const [there, back] = [calendarDays(asked), calendarDays(asked, true)];
  // Days of return before the departure have prices too: the traveller may move the return next.
  const fares = there.map((out, i) =>
    back.map((home, j) =>
      pairs(out, home, after(asked.DepartureDay, i) > after(returnDay, j) ? Number.NEGATIVE_INFINITY : 2).map(
        ([trip, [first]]) => together(trip, first!),
      ),
    ),
  );
  return { Prices: fares.map((row) => row.map((all) => lowest(all, Currency))), Currency };
}

interface Asked {
  /** "12-23-2026" */
  readonly DepartureDay: string;
  readonly LanguageCode?: string;
  readonly Currency?: string;
  readonly OriginSlug: string;
  readonly DestinationSlug: string;
  readonly Difference?: number;
}
/** The cheapest flight of a day, and by how many percent it is below those of the days around it. */
function bargain({ DepartureDay, Currency, OriginSlug, DestinationSlug }: Asked) {
  const [from, to] = [placeWithSlug(OriginSlug), placeWithSlug(DestinationSlug)];
  const [, month, date, year] = /^(\d\d)-(\d\d)-(\d{4})$/.exec(DepartureDay) ?? [];
  if (!from || !to || !year) return { price: 0, percent: 0 };
  const { Prices } = calendar({
    Currency,
    Origin: from.code,
    OriginIsCity: from.isCity,
    Destination: to.code,
    DestinationIsCity: to.isCity,
    DepartureDay: after(`${year}-${month}-${date}`, -3),
    NumberOfDays: 7,
  });
  const price = Prices[3] ?? 0;
  const others = Prices.filter((other, at) => other && at !== 3);
  const usual = others.reduce((a, b) => a + b, 0) / others.length;
  return { price, percent: price && usual ? Math.round(100 * (1 - price / usual)) : 0 };
}
const message = (Type: number, text: InLanguages, asked: Asked, slot: string | number) => ({
  body: { Message: inLanguage(text, asked.LanguageCode).replace('{0}', String(slot)), Priority: Type, Type },
});

const flightPrices: Area = {
  'POST /v1/analytics/calendar/oneway': ({ body }: Call<Calendar>) => ({ body: calendar(body) }),
  'POST /v1/analytics/calendar/roundtrip': ({ body }: Call<Calendar>) => ({
    body: { DepartureCalendar: calendar(body), ReturnCalendar: calendar(body, true) },
  }),
  'POST /v1/analytics/matrix': ({ body }: Call<Calendar>) => ({ body: matrix(body) }),
  'POST /v1/flight/pricemessage/GetDontMissCheapFlightMessage': ({ body }: Call<Asked>) => {
    const { price, percent } = bargain(body);
    const money = body.Currency === 'TRY' ? 'TL' : body.Currency;
    return percent < 15 ? {} : message(1, priceMessages.dontMiss, body, `${price} ${money}`);
  },
  'POST /v1/flight/pricemessage/GetCheapnessPercentageMessage': ({ body }: Call<Asked>) => {
    const { percent } = bargain(body);
    return percent < 5 ? {} : message(2, priceMessages.cheaper, body, percent);
  },
  'POST /v1/flight/pricemessage/GetCheapestZelviFlightMessage': ({ body }: Call<Asked>) => {
    const percent = Math.round(body.Difference ?? 0);
    return percent < 1 ? {} : message(3, priceMessages.zelvi, body, percent);
  },
};
export default flightPrices;
