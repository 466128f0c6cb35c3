import { addBooking, type Booking, getOutstandingAmount, pay, registerSeeder } from './bookings';
import { now } from './clock';
import { FlightPart, getFlight } from './flightBasket';
import { reserveFlight } from './flightReservation';
import { toIsoDay } from './flightSearch';
import { findTrips, type Trip, toDay } from './flights';
import { issueTickets } from './flightTickets';
import { getBundleFare, isPromo } from './offers';
import { changeFlights, refundTickets } from './ticketChanges';
import { airports } from './world';

const day = 86_400_000;
export const ayse = 410_023;
export const paidCard = { holder: 'AYSE YILMAZ', mask: '5400-61**-****-0001', installments: 0 };
/** Appends the two check digits of a citizen number. */
const citizenNo = (nine: string) => {
  const digits = [...nine].map(Number);
  const sum = (odd: number) => digits.reduce((all, digit, at) => (at % 2 === odd ? all + digit : all), 0);
  const tenth = (sum(0) * 7 - sum(1) + 100) % 10;
  return `${nine}${tenth}${(sum(0) + sum(1) + tenth) % 10}`;
};
const yearsAgo = (years: number) => toDay(Date.now() - years * 365.25 * day);

const [Male, Female] = [0, 1];
const family = {
  ayse: { FirstName: 'Ayşe', Gender: Female, BirthDate: '1988-04-12', CitizenNo: '10000000146', Type: 0 },
  kerem: { FirstName: 'Kerem', Gender: Male, BirthDate: '1986-09-02', CitizenNo: citizenNo('234567891'), Type: 0 },
  defne: { FirstName: 'Defne', Gender: Female, BirthDate: yearsAgo(8), CitizenNo: citizenNo('345678912'), Type: 1 },
  can: { FirstName: 'Can', Gender: Male, BirthDate: yearsAgo(1), CitizenNo: citizenNo('456789123'), Type: 2 },
};
type Name = keyof typeof family;
/** Ayşe's passport is valid, Kerem's has expired. */
const passports: Partial<Record<Name, object>> = {
  ayse: { PassportNo: 'U21345678', PassportExpireDate: yearsAgo(-6) },
  kerem: { PassportNo: 'U10987654', PassportExpireDate: yearsAgo(0.3) },
};

/** Caches the seeded trips, which are the same for each test key. */
const tripCache = new Map<string, Trip>();
function findTripOn(
  route: string,
  daysAhead: number,
  matches: (trip: Trip) => boolean = ({ flights }) => flights.length === 1,
) {
  const date = toDay(Date.now() + daysAhead * day);
  const name = `${route} ${date} ${matches}`;
  const [from, to] = route.split(' ').map((code) => airports.get(code)!);
  // The dearest, so that tests that change the ticket find other flights at the top of the list
  const trips = tripCache.has(name) ? [] : findTrips(from!, to!, toIsoDay(date)).sort((a, b) => b.fare - a.fare);
  const trip = tripCache.get(name) ?? trips.find(matches) ?? trips[0]!;
  tripCache.set(name, trip);
  return trip;
}
/** Excludes promotional fares, which can't be refunded. */
const withCarrier =
  (carrier: string) =>
  ({ flights: [first, next] }: Trip) =>
    !next && first!.carrier.code === carrier && !isPromo(first!);
/** Departs late enough for tests to advance the clock by half a day. */
const inTheEvening = (trip: Trip) => withCarrier('TK')(trip) && new Date(trip.flights[0]!.out).getUTCHours() >= 14;

interface Bought {
  readonly trips: readonly Trip[];
  readonly travellers: readonly Name[];
  readonly isBundle?: boolean;
  readonly daysAgo?: number;
}
function seedReservation(key: string, { trips, travellers, isBundle }: Bought): Booking {
  const types = [...new Set(travellers.map((name) => family[name].Type))].sort();
  const Paxes = types.map((Type) => ({
    Type: `${Type}`,
    Count: travellers.filter((name) => family[name].Type === Type).length,
  }));
  const form = { Legs: [], Paxes, Preferences: { CabinClass: 0 }, TripType: trips.length - 1 };
  const bundle = isBundle ? getBundleFare(trips[0]!, trips[1]!) : undefined;
  const flight = FlightPart(key, { trips, form, bundle });
  const booking = addBooking(key, { kind: 'flight', owner: ayse, currency: 'TRY', lines: [], flight });
  reserveFlight(booking, {
    Currency: 'TRY',
    Passengers: travellers.map((name, at) => ({
      ...family[name],
      LastName: 'Yılmaz',
      BirthDate: `${family[name].BirthDate}T00:00:00.000Z`,
      Nationality: 'TR',
      Citizenship: { CitizenNo: family[name].CitizenNo },
      ...(flight.isPassportMandatory && passports[name]),
      ...(at === 0 && { IsContact: true, Email: 'ayse.yilmaz@example.com', Phone: '+90-5321234567' }),
    })),
  });
  return booking;
}
function seedPurchase(key: string, purchase: Bought): Booking {
  const booking = seedReservation(key, purchase);
  pay(booking, { ...getOutstandingAmount(booking), card: paidCard });
  issueTickets(booking, 'tr');
  const at = new Date(now(key) - (purchase.daysAgo ?? 3) * day).toISOString();
  booking.payments.splice(0, 1, { ...booking.payments[0]!, at });
  return booking;
}

/** Ayşe's bookings: past and future flights, a reservation, refunded and changed tickets. */
registerSeeder((key) => {
  seedPurchase(key, {
    trips: [findTripOn('IST ADB', -95, withCarrier('TK')), findTripOn('ADB IST', -91, withCarrier('TK'))],
    travellers: ['ayse'],
    daysAgo: 120,
  });
  seedPurchase(key, {
    trips: [findTripOn('SAW AYT', -20, withCarrier('PC'))],
    travellers: ['ayse', 'kerem'],
    daysAgo: 40,
  });
  // Tomorrow
  seedPurchase(key, { trips: [findTripOn('IST ESB', 1, inTheEvening)], travellers: ['ayse'] });
  seedPurchase(key, {
    trips: [findTripOn('IST ADB', 12, withCarrier('TK')), findTripOn('ADB IST', 16, withCarrier('TK'))],
    travellers: ['ayse', 'kerem', 'defne'],
  });
  // Two airlines, two codes
  seedPurchase(key, {
    trips: [findTripOn('SAW AYT', 26, withCarrier('PC')), findTripOn('AYT SAW', 31, withCarrier('AJ'))],
    travellers: ['ayse', 'kerem'],
  });
  seedPurchase(key, { trips: [findTripOn('IST TZX', 38)], travellers: ['ayse', 'can'] });
  // Requires passports; the return has a connection
  seedPurchase(key, {
    trips: [
      findTripOn('IST BER', 45, withCarrier('TK')),
      findTripOn('BER IST', 52, (trip) => !trip.isZelvi && trip.flights.length === 2),
    ],
    travellers: ['ayse', 'kerem'],
  });
  seedPurchase(key, { trips: [findTripOn('IST LIS', 60, ({ isZelvi }) => isZelvi)], travellers: ['ayse'] });

  const held = seedReservation(key, {
    trips: [findTripOn('IST GZT', 18, withCarrier('TK'))],
    travellers: ['ayse', 'kerem'],
  });
  held.expires = now(key) + 20 * 3_600_000;

  const partlyRefunded = seedPurchase(key, {
    trips: [findTripOn('IST DLM', 33, withCarrier('TK'))],
    travellers: ['ayse', 'kerem'],
  });
  const [, other] = getFlight(partlyRefunded).products[0]!.Tickets;
  refundTickets(partlyRefunded, [other!.Id], { amount: Math.floor(other!.PriceSummary.BaseFare / 2), currency: 'TRY' });
  const refunded = seedPurchase(key, { trips: [findTripOn('IST VAN', 22, withCarrier('TK'))], travellers: ['ayse'] });
  refundTickets(refunded, [getFlight(refunded).products[0]!.Tickets[0]!.Id], getPaidAmount(refunded));
  const changed = seedPurchase(key, { trips: [findTripOn('IST ASR', 41, withCarrier('TK'))], travellers: ['ayse'] });
  changeFlights(changed, {
    product: getFlight(changed).products[0]!,
    trips: [findTripOn('IST ASR', 43, withCarrier('TK'))],
  });
});
const getPaidAmount = ({ payments }: Booking) => ({ amount: payments[0]!.amount, currency: payments[0]!.currency });
