/*
 * Tests bus sales through the HTTP routes of a running sandbox, from the search to the issued
 * ticket. The helpers turn one reply into the next request: a search gives trip references, a seat
 * map gives seat references, and the allocated basket gives the product and ticket ids for the
 * prebooking. Payment goes through the routes shared with flights. Scenarios posted to the sandbox
 * are used up by a later request, so their place in a test matters. Each test logs in with a
 * session of its own.
 */
import { card, flights, getErrorCode, member, startTestSandbox } from './testClient';

const sandbox = startTestSandbox();
const { call, login } = sandbox;
const { confirm, ledger } = flights(sandbox);
type Session = Awaited<ReturnType<typeof login>>;

const sales = '/v1/bus/sales';
/**
 * Twenty days ahead, so that no bus is dropped from the results for having departed.
 */
const day = new Date(Date.now() + 20 * 86_400_000).toISOString().slice(0, 10);
interface Block {
  readonly Number: string;
  readonly BlockType: number;
  readonly GenderAvailable: number;
  readonly Reference: string;
  readonly Price: number;
}
interface Trip {
  readonly Reference: string;
  readonly BusCompany: { readonly Name: string };
  readonly IsZelviTrip: boolean;
  readonly SubBusTrips: readonly Trip[];
}
/**
 * The route expects dots in the date, as in 2026.12.24. Only the first entry of `Legs` is used,
 * which holds the trips found.
 */
async function search(session: Session, from: string, to: string) {
  const form = { Origin: from, Destination: to, DepartureDate: day.replaceAll('-', '.') };
  const { Reference, Legs } = (await call(`${sales}/search`, form, session)).json;
  return { reference: Reference, trips: Legs[0] as readonly Trip[] };
}
/**
 * Block type 5 is a free seat. `takes` is 0 for seats open to both sexes and 1 for those that only
 * a man can take.
 */
const getFreeSeats = (plan: { SeatBlocksList: readonly Block[] }, takes = 0) =>
  plan.SeatBlocksList.filter(({ BlockType, GenderAvailable }) => BlockType === 5 && GenderAvailable === takes);
const createSelection = (block: Block, PassengerGender: 0 | 1) => ({
  SeatNumber: block.Number,
  Reference: block.Reference,
  PassengerGender,
});
/**
 * Creates up to four women with distinct first names, one for each letter of ABCD. Only the first
 * carries the contact details.
 */
const passengers = (count: number) =>
  Array.from({ length: count }, (_, at) => ({
    ...(!at && { IsContact: true, Email: 'deniz@example.com', Phone: '+90-5551112233' }),
    FirstName: `Deniz ${'ABCD'[at]}`,
    LastName: 'Işık',
    Gender: 1,
    Citizenship: { CitizenNo: '10000000146' },
  }));
interface Basket {
  readonly BasketId: number;
  readonly Products: readonly { readonly Id: number; readonly Tickets: readonly { readonly Id: number }[] }[];
}
/**
 * Sequence numbers restart at 0 for each bus, so the same passengers are assigned on both buses of
 * a connection. `more` is spread last and can replace the passengers.
 */
const prebook = (session: Session, { BasketId, Products }: Basket, more = {}) =>
  call(
    `${sales}/MakePrebook`,
    {
      BasketId,
      Currency: 'TRY',
      Passengers: passengers(Products[0]!.Tickets.length),
      SelectedBusTrips: Products.map(({ Id, Tickets }) => ({
        BusTripProductId: Id,
        PassengerTickets: Tickets.map((ticket, PassengerSequenceNo) => ({ TicketId: ticket.Id, PassengerSequenceNo })),
      })),
      ...more,
    },
    session,
  );

test('sells each seat once and restricts seats next to strangers by sex', async () => {
  const session = await login('buys a seat', 'B2CLogin', member());
  const { reference, trips } = await search(session, 'istanbul-anadolu', 'ankara');
  // Repeating a search must give the same trips, because later requests find a bus by its
  // reference alone.
  expect((await search(session, 'istanbul-anadolu', 'ankara')).trips).toEqual(trips);
  const trip = trips.find(({ BusCompany }) => BusCompany.Name === 'Anadolu Yıldızı')!;
  const tripRequest = { SearchReference: reference, TripReference: trip.Reference };
  const open = async () => (await call(`${sales}/BusTripDetails`, tripRequest, session)).json.TripDetails;
  const plan = await open();
  // Seats of a single bus are checked and allocated with the seat map's own reference, which
  // replaces that of the search.
  const own = { ...tripRequest, SearchReference: plan.Reference };
  const check = async (...seats: object[]) =>
    (await call(`${sales}/BusTripSeatAvailability`, { ...own, SelectedSeats: seats }, session)).json;
  // This seat is open to men only: gender 1 is a woman and is refused, gender 0 is a man and is
  // accepted.
  const [beside] = getFreeSeats(plan, 1);
  expect(await check(createSelection(beside!, 1))).toEqual({ IsAllowed: false, NotAvailableSeats: [beside!.Number] });
  expect(await check(createSelection(beside!, 0))).toMatchObject({ IsAllowed: true });

  const free = getFreeSeats(plan);
  // The last free seat is kept apart from the two that are bought, since it is about to be sold to
  // someone else.
  const [first, second, third] = [free[0], free[1], free.at(-1)];
  // The scenario takes effect when the seat is next requested, which is the check that follows.
  // The seat then counts as sold to a woman.
  await call('/sandbox/scenario', { what: 'seatGone', about: third!.Number }, session);
  expect(await check(createSelection(third!, 1))).toMatchObject({ IsAllowed: false });
  const seats = [createSelection(first!, 1), createSelection(second!, 0)];
  const basket = (await call(`${sales}/allocate`, { ...own, SelectedSeats: seats }, session)).json;
  // Seats that the session itself holds stay available to it
  expect(await check(...seats)).toMatchObject({ IsAllowed: true });
  // The code is applied before the prebooking, which shows that the discount survives the changes
  // made to the price lines there.
  await call('/v1/bus/busCampaign/applydiscountwithcampaigncode', { CampaignCode: 'lormo10' }, session);
  // The second seat was reserved for a man
  expect(getErrorCode(await prebook(session, basket))).toBe('ErrorCodeAllInputInvalidError');
  for (const Email of ['a@example.com', 'b@example.com', 'a@example.com']) {
    const [woman, man] = passengers(2);
    await prebook(session, basket, {
      Passengers: [
        { ...woman, Email },
        { ...man, Gender: 0 },
      ],
    });
  }
  // The code takes 10 percent off: two seats at 850 would cost 1,530 instead of 1,700.
  const price = (first!.Price + second!.Price) * 0.9;
  expect(await confirm(session, card('5400610000000001'))).toMatchObject({ sum: `${price.toFixed(2)} TRY` });
  const book = () => call(`${sales}/makebook`, { BasketId: basket.BasketId }, session);
  const { json: ticket } = await book();
  // A second request must return the same ticket, without taking the discount off again or issuing
  // new booking codes.
  expect((await book()).json).toEqual(ticket);
  expect(ticket.Passengers[0]).toMatchObject({ Email: 'a@example.com', MobilePhoneNumber: '0090-5551112233' });
  expect(ticket.Products[0]).toMatchObject({ BusStatus: 'Booking', PriceSummary: { TotalFare: price } });
  const after: readonly Block[] = (await open()).SeatBlocksList;
  const getBlockType = ({ Number: number }: Block) => after.find((one) => one.Number === number)?.BlockType;
  // Type 4 is a seat sold to a woman and 3 one sold to a man. The third seat is 4 because the
  // scenario sells to a woman.
  expect([first!, second!, third!].map(getBlockType)).toEqual([4, 3, 4]);
  expect((await ledger(session)).faults).toEqual([]);
});

test('books connections with the same passengers on both buses', async () => {
  const session = await login('changes buses');
  const { reference, trips } = await search(session, 'istanbul-anadolu', 'nevsehir');
  // Only connections have this flag, and their buses are listed in `SubBusTrips` with a reference
  // each.
  const { SubBusTrips } = trips.find(({ IsZelviTrip }) => IsZelviTrip)!;
  const TripReferenceList = SubBusTrips.map(({ Reference }) => Reference);
  const plans = (
    await call(`${sales}/BusTripDetailsZelviTrip`, { SearchReference: reference, TripReferenceList }, session)
  ).json;
  // The plans come back in the order of the references, so a plan and its bus share an index. A
  // connection keeps the search's reference when it is allocated.
  const AllocatedTrips = TripReferenceList.map((tripReference, at) => ({
    tripReference,
    selectedSeats: [createSelection(getFreeSeats(plans[at].TripDetails)[0]!, 1)],
  }));
  const allocate = (legs: readonly object[]) =>
    call(`${sales}/allocate`, { SearchReference: reference, AllocatedTrips: legs }, session);
  // A man on the second bus cannot be the woman booked on the first, so the selection is refused
  // although both seats are free.
  const man = { ...AllocatedTrips[1]!, selectedSeats: [createSelection(getFreeSeats(plans[1].TripDetails)[0]!, 0)] };
  expect(getErrorCode(await allocate([AllocatedTrips[0]!, man]))).toBe('ErrorCodeAllInputInvalidError');
  const basket = (await allocate(AllocatedTrips)).json;
  expect(basket).toMatchObject({ IsPrePaymentEnabled: true, Products: [{}, {}] });
  expect((await prebook(session, basket)).json.Products[1].Tickets[0].PassengerId).toBeDefined();
});

test('a bus can become dearer until it is paid', async () => {
  const session = await login('dearer bus');
  const { reference, trips } = await search(session, 'istanbul-anadolu', 'ankara');
  const tripRequest = { SearchReference: reference, TripReference: trips[0]!.Reference };
  const plan = (await call(`${sales}/BusTripDetails`, tripRequest, session)).json.TripDetails;
  const [seat] = getFreeSeats(plan);
  const SelectedSeats = [createSelection(seat!, 1)];
  const selection = { ...tripRequest, SearchReference: plan.Reference, SelectedSeats };
  const basket = (await call(`${sales}/allocate`, selection, session)).json;
  // Posted after the allocation, so the seat is held at the old price and the increase arrives
  // with the prebooking.
  await call('/sandbox/scenario', { what: 'priceUp', value: 10 }, session);
  const { PriceSummary } = (await prebook(session, basket)).json.Products[0];
  // Compared to two decimals because the sandbox rounds the raised fare, while this product is
  // unrounded.
  expect(PriceSummary.TotalFare).toBeCloseTo(seat!.Price * 1.1, 2);
  // The amount confirmed must be the raised one, not the price from the seat map.
  const paid = await confirm(session, card('5400610000000001'));
  expect(paid).toMatchObject({ sum: `${PriceSummary.TotalFare.toFixed(2)} TRY` });
});

test('accepts the placeholder card for paying the company', async () => {
  const session = await login('pays the company');
  const { reference, trips } = await search(session, 'istanbul-anadolu', 'ankara');
  const trip = trips.find(({ BusCompany }) => BusCompany.Name === 'Metro Turizm')!;
  const tripRequest = { SearchReference: reference, TripReference: trip.Reference };
  const plan = (await call(`${sales}/BusTripDetails`, tripRequest, session)).json.TripDetails;
  const SelectedSeats = [createSelection(getFreeSeats(plan)[0]!, 1)];
  const basket = (
    await call(`${sales}/allocate`, { ...tripRequest, SearchReference: plan.Reference, SelectedSeats }, session)
  ).json;
  // This company collects the fare itself, so the basket asks for no prepayment.
  expect(basket.IsPrePaymentEnabled).toBe(false);
  await prebook(session, basket);
  // The booking still passes through the card step before the ticket can be issued, but with a
  // placeholder number. Following the returned address must redirect without an error.
  const started = await call('/v1/flight/booking/init3d', card('1111111111111111'), session);
  expect((await call(started.json.ContinueUrl)).headers.get('location')).toContain('HasError=false');
  expect((await call(`${sales}/makebook`, { BasketId: basket.BasketId }, session)).status).toBe(200);
});

test('answers in the language that a guest has changed to', async () => {
  const guest = await login('language');
  const form = { Origin: 'istanbul-anadolu', Destination: 'ankara', DepartureDate: day.replaceAll('-', '.') };
  const comfort = async (LanguageCode?: string) => {
    const { Legs } = (await call(`${sales}/search`, { ...form, LanguageCode }, guest)).json;
    return JSON.stringify(Legs[0].map(({ Vehicle }: { Vehicle: object }) => Vehicle));
  };
  // The first search names no language and gets Turkish texts.
  expect(await comfort()).toContain('Kulaklık');
  // The order matters: the search with `en` changes the session, and the next one, without a
  // language, must still answer in English.
  for (const code of ['en', undefined]) expect(await comfort(code)).toContain('Headphones');
});
