/*
 * Checks what the flight part of the basket shows: cards, facts, notes, free and extra baggage,
 * seats and the details popup. Most tests take a sample purchase, change the few fields that
 * matter in a copy, and compare the resulting texts. Sample purchases come from the gallery, while
 * journey builds small ones from airport pairs. The shared inputs replace reference data with
 * plain codes, so expected texts contain codes such as IST instead of names.
 */
import type { Texts } from '@/core/dictionary';
import { texts as coreTexts } from '@/core/texts';
import { connected, held } from '../gallery/flightPages';
import { flightBasket } from '../gallery/flightSample';
import { createSampleLeg } from '../sampleReply';
import { FlightSegment } from '../segment';
import { texts } from '../texts';
import { createFlightCards } from './cards';
import { flightItemModel } from './details';
import { getExtraBaggage, getSeatsAndMeals } from './extras';
import { getFreeBaggageRows } from './freeBaggage';
import type { FlightPurchase } from './groups';
import { flightNotes } from './notes';

/**
 * Later spreads win over earlier ones, and the passenger text is set last. The helper below reads
 * position 1 of an entry.
 */
const known: Texts = { ...coreTexts, ...texts, PaymentPaymentSummaryPassenger: ['', 'Passenger', ''] };
/**
 * An unknown key comes back as itself, so a missing text shows up in a failed comparison instead
 * of as an empty value.
 */
const text = (key: string) => known[key]?.[1] ?? key;
/**
 * No city is known here, which makes the cards fall back to airport codes.
 */
const names = { airline: (code: string) => code, airport: (code: string) => code, city: () => undefined };
const inputs = { text, langCode: 'en', names };
/**
 * Turns the rows of one card into an object of tag and value. The keys keep the order of the rows,
 * so Object.keys can check it; actions are lost.
 */
const facts = (purchase: FlightPurchase, page: 'form' | 'reserve' | 'paid' | 'ticket', card = 0) =>
  Object.fromEntries(createFlightCards(purchase, page, inputs)[card]!.detailRows.map(({ tag, value }) => [tag, value]));

/** "IST-ADB, ADB-SAW": one single-flight product for each. */
const journey = (ways: string, statuses: readonly string[] = []): FlightPurchase => {
  // The cast holds only for pairs with exactly one hyphen.
  const legs = ways.split(', ').map((way) => way.split('-') as [string, string]);
  return {
    ...flightBasket,
    products: legs.map(([from, to], index) => {
      // Hours go on counting past midnight: the second way gets 34:00 to 35:00. This keeps the
      // ways in time order, which matters because getDirections takes the earliest flight as
      // outbound.
      const { Segments } = createSampleLeg(`TK ${from} ${10 + 24 * index}:00 ${to} ${11 + 24 * index}:00`, 0);
      // The product, its segments and the route leg share the number index + 1; getGroupedSegments
      // needs the last two to match. A way without a status counts as Booking.
      return {
        ...flightBasket.products[0]!,
        Id: index + 1,
        FlightStatus: statuses[index] ?? 'Booking',
        Legs: [{ Segments: Segments.map((segment) => FlightSegment({ ...segment, RouteLegId: index + 1 })!) }],
      };
    }),
    routeLegs: legs.map(([OriginAirport, DestinationAirport], index) => ({
      Id: index + 1,
      SequenceNo: index + 1,
      OriginAirport,
      DestinationAirport,
      SearchTripType: legs.length > 1 ? 'RT' : 'OW',
    })),
    notices: {},
  };
};

test('summarizes connecting flights in one line, with layovers and day offset', () => {
  // The second card is the return with two flights. Its 3h 35m run from 07:00 to 10:35 and include
  // the layover of 1h 15m.
  const [, back] = createFlightCards(flightBasket, 'paid', inputs);
  expect(back!.line).toMatchObject({
    departureHour: '07:00',
    arrivalHour: '10:35',
    duration: '3h 35m',
    stopText: '1 stop',
    departureCity: 'ADB',
  });
  // A stop belongs to the flight before it, so the last flight has none.
  expect(back!.segments.map(({ stop }) => stop)).toEqual([
    expect.objectContaining({ stopValue: '1h 15m', isSelfTransfer: false }),
    undefined,
  ]);
  const late = journey('IST-ADB');
  const [segment] = late.products[0]!.Legs[0]!.Segments;
  // The flight takes 1h 40m, but it crosses midnight, and the offset counts calendar days.
  const overnight = { ...segment!, DepartureDate: '2026-12-24T23:30:00', ArrivalDate: '2026-12-25T01:10:00' };
  const products = [{ ...late.products[0]!, Legs: [{ Segments: [overnight] }] }];
  expect(createFlightCards({ ...late, products }, 'form', inputs)[0]!.line.dayDiff).toBe(1);
});

test('shows different facts on each page', () => {
  // The same purchase is used for all three pages, so the differences come from the page alone.
  const [chosen, reserved, ticket] = [facts(held, 'form'), facts(held, 'reserve'), facts(held, 'ticket')];
  // No booking code, package or deadline appears on the form, although the purchase has them.
  expect(Object.keys(chosen)).toEqual(['Baggage:', 'Status:', 'Class:', 'Travel time:']);
  expect(Object.keys(reserved)).toEqual([
    'Baggage:',
    'PNR Number:',
    'Status:',
    'Package:',
    'Reserved until:',
    'Class:',
    'Travel time:',
  ]);
  expect(reserved).toMatchObject({ 'Baggage:': '1x20 kg/Adult', 'PNR Number:': 'K7PQ2M', 'Package:': 'Ecofly' });
  expect(ticket).toMatchObject({ 'Baggage:': '1x20, 1x20 kg/Adult', 'Travel time:': '1h 10m' });
  // The deadline needs the reserve page, even if the product is still held.
  expect(ticket).not.toHaveProperty('Reserved until:');
  const products = held.products.map((product) => ({
    ...product,
    Legs: product.Legs.map(({ Segments }) => ({ Segments: Segments.map((each) => ({ ...each, Details: undefined })) })),
  }));
  expect(facts({ ...held, products }, 'form', 1)).not.toHaveProperty('Class:');
});

test('offers to cancel a reservation only once', () => {
  // Returns the whole row, because the facts helper would drop the action checked here.
  const status = (isCancelled: boolean) =>
    createFlightCards(held, 'reserve', inputs, isCancelled)[0]!.detailRows.find(({ tag }) => tag === 'Status:');
  expect(status(false)).toMatchObject({ value: 'Reservation', action: { type: 'cancelReservation' } });
  // toEqual ignores undefined properties, so this passes whether the action is absent or
  // undefined.
  expect(status(true)).toEqual({ tag: 'Status:', value: 'Reservation Canceled' });
});

test('shows a shared booking code once and detects self transfers', () => {
  // The two products of the direction start with different booking codes, so both are listed.
  // Giving the second the code of the first leaves one.
  const [first, second] = connected.products;
  expect(facts(connected, 'ticket')['PNR Number:']).toBe('K7PQ2M, PX41ZA');
  const products = [first!, { ...second!, BookingCode: 'K7PQ2M' }];
  expect(facts({ ...connected, products }, 'paid')['PNR Number:']).toBe('K7PQ2M');
  const [card] = createFlightCards(connected, 'ticket', inputs);
  expect(card).toMatchObject({ isZelviFlight: true });
  // The first change leads to a flight of the other product, the second stays within one product,
  // and nothing follows the third flight.
  expect(card!.segments.map(({ stop }) => stop?.isSelfTransfer)).toEqual([true, false, undefined]);
});

// A direction is a return if both its ends differ from those of the earliest flights. In the last
// case the second IST-ADB is therefore outbound, though it comes after another one. Statuses are
// given by position, and those left out become Booking.
test.each([
  ['IST-ADB', [], ['Outbound flight']],
  ['IST-ADB, ADB-IST', [], ['Outbound flight', 'Return flight']],
  ['IST-ADB, ADB-IST', ['Booking', 'Reissue'], ['Changed flight', 'Outbound flight']],
  ['IST-ADB, ADB-IST', ['Reissue'], ['Changed flight', 'Return flight']],
  ['IST-ADB, IST-ADB, ADB-IST', ['Reissue'], ['Changed flight', 'Outbound flight', 'Return flight']],
])('names the directions of %s (%p), changed ones first', (ways, statuses, names) => {
  const cards = createFlightCards(journey(ways, statuses), 'ticket', inputs);
  expect(cards.map(({ header }) => header.flightType)).toEqual(names);
});

test('splits the cards if one of three passengers changes flights, each with its passengers, status and baggage', () => {
  const { products, passengers, routeLegs } = flightBasket;
  const [ada, jan, deniz] = passengers;
  // Puts the flights of both directions into one product. The shift is added to each RouteLegId,
  // so the product belongs to another set of route legs. Product 1 is the old booking, and a
  // higher Id marks the changed one.
  const ticketed = (Id: number, shift: number, tickets: readonly (readonly [person: object, status: string])[]) => ({
    ...products[0]!,
    Id,
    FlightStatus: Id > 1 ? 'Reissue' : 'Booking',
    Legs: products.flatMap(({ Legs }) =>
      Legs.map((leg) => ({
        ...leg,
        Segments: leg.Segments.map((segment) => ({ ...segment, RouteLegId: Number(segment.RouteLegId) + shift })),
      })),
    ),
    Tickets: tickets.map(([person, TicketStatus]) => ({
      ...products[0]!.Tickets[0]!,
      PassengerId: (person as typeof ada)!.Id!,
      TicketStatus,
    })),
  });
  // Takes the old ticket statuses of the three passengers in order. The second passenger also gets
  // a ticket for the changed flights, whose route legs have Ids raised by 10. The old legs get a
  // SequenceNo raised by 10 instead, which sorts them behind the new ones.
  const changed = (...old: readonly string[]): FlightPurchase => ({
    ...flightBasket,
    products: [
      ticketed(
        1,
        0,
        [ada!, jan!, deniz!].map((person, at) => [person, old[at]!] as const),
      ),
      ticketed(2, 10, [[jan!, 'Reissue']]),
    ],
    // Newest first
    routeLegs: [
      ...routeLegs.map((leg) => ({ ...leg, Id: Number(leg.Id) + 10 })),
      ...routeLegs.map((leg) => ({ ...leg, SequenceNo: leg.SequenceNo + 10 })),
    ],
  });
  // Reduces each card to title, passengers, status and inactivity, in the order of the cards.
  const cards = (purchase: FlightPurchase) =>
    createFlightCards(purchase, 'ticket', inputs).map(({ header, partialGroup, isInactive }) => [
      header.flightType,
      partialGroup?.passengers,
      partialGroup?.status,
      isInactive,
    ]);
  // The two passengers who keep their old flights.
  const others = 'Ayşe Yılmaz, Deniz Yılmaz';
  const changedPassenger = expect.stringContaining('Jan');
  expect(cards(changed('Booking', 'BookingToReissue', 'Booking'))).toEqual([
    ['Changed flight', changedPassenger, 'Reissue', false],
    ['Changed flight', changedPassenger, 'Reissue', false],
    ['Outbound flight', others, 'Ticket issued', false],
    ['Return flight', others, 'Ticket issued', false],
  ]);
  // The third passenger is refunded and the second has changed, so the old flights keep one active
  // ticket. The card names that passenger alone and stays active.
  const partly = changed('Booking', 'BookingToReissue', 'Refunded');
  const [first, ...rest] = partly.products;
  const left = cards({ ...partly, products: [{ ...first!, FlightStatus: 'PartialRefunded' }, ...rest] });
  expect(left.at(-1)).toEqual(['Return flight', 'Ayşe Yılmaz', 'Ticket issued', false]);
  // Without an active ticket the old card turns inactive. Which passengers it names is left open
  // here.
  expect(cards(changed('Refunded', 'BookingToReissue', 'Refunded')).at(-1)).toEqual([
    'Return flight',
    expect.any(String),
    'Refunded',
    true,
  ]);
  // The first card is a changed one with a single passenger.
  expect(facts(changed('Booking', 'BookingToReissue', 'Booking'), 'ticket', 0)['Baggage:']).toBe('1x20 kg/Adult');
  // The passengers of the held sample are used because they have chosen extra baggage. The
  // purchase now has four directions, yet the first line of each entry must still name the
  // outbound or return flight.
  const bags = getExtraBaggage(
    { ...changed('Booking', 'BookingToReissue', 'Booking'), passengers: held.passengers },
    'ticket',
    'SelectedBaggageOptions',
    text,
  );
  expect(bags.map(({ lines }) => lines[0]!.direction)).toEqual([
    'Outbound flight (IST-ADB)',
    'Return flight (ADB-SAW)',
  ]);
});

// The first note compares the start of the trip with its end, the second the arrival with the next
// departure. LHR to SAW differs at the end only, ADB to IST in the middle only, and LGW to SAW at
// both, in this order. A single way has nothing to compare.
test.each([
  ['IST-LHR', []],
  ['IST-LHR, LHR-IST', []],
  ['IST-LHR, LHR-SAW', ['You leave from IST but come back to SAW – a different airport.']],
  ['IST-AYT, ADB-IST', ['You arrive at AYT but fly back from ADB – a different airport.']],
  [
    'IST-LHR, LGW-SAW',
    [
      'You leave from IST but come back to SAW – a different airport.',
      'You arrive at LHR but fly back from LGW – a different airport.',
    ],
  ],
])('%s: warns about different airports', (ways, notes) => {
  expect(flightNotes(journey(ways), 'paid', inputs).map(({ value }) => value)).toEqual(notes);
});

test('orders the notes; those of the agency are HTML', () => {
  // The visa note is switched on here; the others follow from the held sample.
  const notes = flightNotes({ ...held, notices: { ShowVisaNotice: true } }, 'reserve', inputs);
  // toMatchObject requires arrays of equal length, so an additional note would fail too.
  expect(notes).toMatchObject([
    { isInfo: true, value: expect.stringContaining('Promotional') },
    { isInfo: true, value: expect.stringContaining('IST') },
    { isInfo: true, value: expect.stringContaining('visa') },
    { isHtml: true, tag: 'Check-in', value: expect.stringMatching(/^<ul><li>.*<\/ul>$/) },
  ]);
});

test('sums free baggage, with changed tickets apart and without refunded ones', () => {
  const labels = (purchase: FlightPurchase) => getFreeBaggageRows(purchase, 'ticket', text).map(({ label }) => label);
  expect(labels(flightBasket)).toEqual(['Cabin baggage', 'Baggage (outbound) 2x20 kg', 'Baggage (return) 2x20 kg']);
  // The first ticket of both products is changed, which gives 1x20 kg from each direction and 2x20
  // kg in the row for changed flights. The other tickets are refunded on the first product, so the
  // outbound row disappears, and booked on the second, which leaves 1x20 kg for the return.
  const products = flightBasket.products.map((product, index) => ({
    ...product,
    Tickets: product.Tickets.map((ticket, at) => ({
      ...ticket,
      TicketStatus: at ? (index ? 'Booking' : 'Refunded') : 'Reissue',
    })),
  }));
  expect(labels({ ...flightBasket, products })).toEqual([
    'Cabin baggage',
    'Baggage (return) 1x20 kg',
    'Baggage (changed flight) 2x20 kg',
  ]);
});

test('lists extra baggage by passenger number, not counting infants', () => {
  // Passenger 2 has no extra baggage and is left out, but keeps the number: the child is still
  // passenger 3.
  const lines = getExtraBaggage(held, 'reserve', 'SelectedBaggageOptions', text);
  expect(lines).toEqual([
    {
      title: 'Passenger 1 (adult)',
      lines: [{ direction: 'Outbound flight (IST-ADB)', value: 'Extra baggage: 2 x 20 kg' }],
    },
    {
      title: 'Passenger 3 (child)',
      lines: [{ direction: 'Return flight (ADB-SAW)', value: 'Extra baggage: 1 x 20 kg' }],
    },
  ]);
  // With Type 2 the second traveller no longer takes a number, so the child moves from 3 to 2.
  const [adult, infant, child] = held.passengers!;
  const passengers = [adult!, { ...infant!, Type: 2 }, child!];
  const titles = getExtraBaggage({ ...held, passengers }, 'reserve', 'SelectedBaggageOptions', text);
  expect(titles[1]!.title).toBe('Passenger 2 (child)');
  // Hand baggage is read from its own field and described by its size instead of its weight.
  expect(getExtraBaggage(held, 'reserve', 'SelectedHandBaggageOptions', text)[0]!.lines).toEqual([
    { direction: 'Return flight (ADB-SAW)', value: 'Extra baggage: 55x40x20 cm' },
  ]);
});

test('lists all passengers if one has a seat', () => {
  // Without any seat the list is empty, not a list of travellers without entries.
  expect(getSeatsAndMeals(flightBasket, 'paid', text)).toEqual([]);
  const [first, , last] = getSeatsAndMeals(held, 'paid', text);
  // The return consists of two flights, each with its own meal and seat.
  expect(first!.directions[1]!.flights).toEqual([
    { route: 'ADB-ESB', meal: 'Sebzeli makarna', seat: '12A' },
    { route: 'ESB-SAW', meal: 'Sebzeli makarna', seat: '13A' },
  ]);
  // A traveller without a choice is still listed, with no directions.
  expect(last).toMatchObject({ title: 'Deniz Yılmaz (child)', directions: [] });
});

test('the details popup shows outbound and return, with packages and airport notes', () => {
  const tags = (purchase: FlightPurchase) =>
    flightItemModel(purchase, inputs).map(({ footer }) => footer.details.map(({ tag }) => tag));
  // The sample has no packages, so that row is missing in both directions.
  expect(tags(flightBasket)).toEqual(Array(2).fill(['Baggage:', 'Class:', 'Travel time:', 'Free meal']));
  const [there, home] = flightItemModel(held, inputs);
  // The package row goes between the baggage and the class.
  expect(there!.footer.details[2]).toEqual({ tag: 'Package:', value: 'Ecofly' });
  expect(there!.footer.notes).toEqual([{ tag: 'Please note', value: expect.stringContaining('SAW') }]);
  expect(home!.footer.notes).toHaveLength(2);
  // Of three directions the popup shows the first and the last; ADB-ESB is left out. The codes are
  // in brackets after a space, ready to follow a city.
  const three = flightItemModel(journey('IST-ADB, ADB-ESB, ESB-IST'), inputs);
  expect(three.map(({ segments }) => segments[0]!.card.flightInfo.depCode)).toEqual([' (IST)', ' (ESB)']);
});
