import { addBooking, type Booking, owed, pay, seed } from './bookings';
import { now } from './clock';
import { FlightPart, flightOf } from './flightBasket';
import { reserveFlight } from './flightReservation';
import { isoDay } from './flightSearch';
import { dayOf, type Trip, tripsBetween } from './flights';
import { issueTickets } from './flightTickets';
import { together } from './offers';
import { changeFlights, refundTickets } from './ticketChanges';
import { airports } from './world';

const day = 86_400_000;
export const ayse = 410_023;
export const paidCard = { holder: 'AYSE YILMAZ', mask: '5400-61**-****-0001', installments: 0 };
/** The last two digits of a citizen number follow from the others. */
const citizenNo = (nine: string) => {
  const digits = [...nine].map(Number);
  const sum = (odd: number) => digits.reduce((all, digit, at) => (at % 2 === odd ? all + digit : all), 0);
  const tenth = (sum(0) * 7 - sum(1) + 100) % 10;
  return `${nine}${tenth}${(sum(0) + sum(1) + tenth) % 10}`;
};
const yearsAgo = (years: number) => dayOf(Date.now() - years * 365.25 * day);

const [Male, Female] = [0, 1];
const family = {
  ayse: { FirstName: 'Ayşe', Gender: Female, BirthDate: '1988-04-12', CitizenNo: '10000000146', Type: 0 },
  kerem: { FirstName: 'Kerem', Gender: Male, BirthDate: '1986-09-02', CitizenNo: citizenNo('234567891'), Type: 0 },
  defne: { FirstName: 'Defne', Gender: Female, BirthDate: yearsAgo(8), CitizenNo: citizenNo('345678912'), Type: 1 },
  can: { FirstName: 'Can', Gender: Male, BirthDate: yearsAgo(1), CitizenNo: citizenNo('456789123'), Type: 2 },
};
type Name = keyof typeof family;
/** Ayşe's passport is valid for long, Kerem's has run out. */
const passports: Partial<Record<Name, object>> = {
  ayse: { PassportNo: 'U21345678', PassportExpireDate: yearsAgo(-6) },
  kerem: { PassportNo: 'U10987654', PassportExpireDate: yearsAgo(0.3) },
};

/** The first trip of a day that fits; each test key asks for the same ones. */
const known = new Map<string, Trip>();
function tripOn(route: string, ahead: number, fits: (trip: Trip) => boolean = ({ flights }) => flights.length === 1) {
  const date = dayOf(Date.now() + ahead * day);
  const name = `${route} ${date} ${fits}`;
  const [from, to] = route.split(' ').map((code) => airports.get(code)!);
  const trips = known.has(name)
    ? []
    : tripsBetween(from!, to!, isoDay(date)).sort((a, b) => a.flights[0]!.out - b.flights[0]!.out);
  const trip = known.get(name) ?? trips.find(fits) ?? trips[0]!;
  known.set(name, trip);
  return trip;
}
const by =
  (carrier: string, flights = 1) =>
  (trip: Trip) =>
    !trip.isZelvi && trip.flights.length === flights && trip.flights[0]!.carrier.code === carrier;
/** So that half a day can be put forward at any hour. */
const inTheEvening = (trip: Trip) => by('TK')(trip) && new Date(trip.flights[0]!.out).getUTCHours() >= 14;

interface Bought {
  readonly trips: readonly Trip[];
  readonly who: readonly Name[];
  readonly isBundle?: boolean;
  /** How many days ago. */
  readonly ago?: number;
}
function reserved(key: string, { trips, who, isBundle }: Bought): Booking {
  const types = [...new Set(who.map((name) => family[name].Type))].sort();
  const Paxes = types.map((Type) => ({
    Type: `${Type}`,
    Count: who.filter((name) => family[name].Type === Type).length,
  }));
  const form = { Legs: [], Paxes, Preferences: { CabinClass: 0 }, TripType: trips.length - 1 };
  const bundle = isBundle ? together(trips[0]!, trips[1]!) : undefined;
  const flight = FlightPart(key, { trips, form, bundle });
  const booking = addBooking(key, { kind: 'flight', owner: ayse, currency: 'TRY', lines: [], flight });
  reserveFlight(booking, {
    Currency: 'TRY',
    Passengers: who.map((name, at) => ({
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
function bought(key: string, what: Bought): Booking {
  const booking = reserved(key, what);
  pay(booking, { ...owed(booking), card: paidCard });
  issueTickets(booking, 'tr');
  const at = new Date(now(key) - (what.ago ?? 3) * day).toISOString();
  booking.payments.splice(0, 1, { ...booking.payments[0]!, at });
  return booking;
}

/** What Ayşe had booked: flights ahead and behind, one held, others refunded and changed. */
seed((key) => {
  bought(key, { trips: [tripOn('IST ADB', -95, by('TK')), tripOn('ADB IST', -91, by('TK'))], who: ['ayse'], ago: 120 });
  bought(key, { trips: [tripOn('SAW AYT', -20, by('PC'))], who: ['ayse', 'kerem'], ago: 40 });
  // Tomorrow
  bought(key, { trips: [tripOn('IST ESB', 1, inTheEvening)], who: ['ayse'] });
  bought(key, {
    trips: [tripOn('IST ADB', 12, by('TK')), tripOn('ADB IST', 16, by('TK'))],
    who: ['ayse', 'kerem', 'defne'],
  });
  // Two airlines, two codes
  bought(key, { trips: [tripOn('SAW AYT', 26, by('PC')), tripOn('AYT SAW', 31, by('AJ'))], who: ['ayse', 'kerem'] });
  bought(key, { trips: [tripOn('IST TZX', 38)], who: ['ayse', 'can'] });
  // With passports; changing planes on the way back
  bought(key, {
    trips: [
      tripOn('IST BER', 45, by('TK')),
      tripOn('BER IST', 52, (trip) => !trip.isZelvi && trip.flights.length === 2),
    ],
    who: ['ayse', 'kerem'],
  });
  bought(key, { trips: [tripOn('IST LIS', 60, ({ isZelvi }) => isZelvi)], who: ['ayse'] });

  const held = reserved(key, { trips: [tripOn('IST GZT', 18, by('TK'))], who: ['ayse', 'kerem'] });
  held.expires = now(key) + 20 * 3_600_000;

  const half = bought(key, { trips: [tripOn('IST DLM', 33, by('TK'))], who: ['ayse', 'kerem'] });
  const [, other] = flightOf(half).products[0]!.Tickets;
  refundTickets(half, [other!.Id], { amount: Math.floor(other!.PriceSummary.BaseFare / 2), currency: 'TRY' });
  const whole = bought(key, { trips: [tripOn('IST VAN', 22, by('TK'))], who: ['ayse'] });
  refundTickets(whole, [flightOf(whole).products[0]!.Tickets[0]!.Id], owedBack(whole));
  const changed = bought(key, { trips: [tripOn('IST ASR', 41, by('TK'))], who: ['ayse'] });
  changeFlights(changed, { product: flightOf(changed).products[0]!, trips: [tripOn('IST ASR', 43, by('TK'))] });
});
const owedBack = ({ payments }: Booking) => ({ amount: payments[0]!.amount, currency: payments[0]!.currency });
