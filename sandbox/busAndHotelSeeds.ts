/*
 * Registers a seeder that fills a sandbox key with paid bus trips and hotel stays for one fixed
 * owner. The seeder passes rides or hotel details to two helpers, which build the travellers and
 * price lines, create the booking and hand it to a shared payment step. That step reserves, pays
 * and then backdates the payment. Bus trips need one more pass after it, which fills in the
 * tickets and booking codes. Travel dates are relative to the current day, so the trips stay past
 * or upcoming whenever the seeder runs.
 */
import { addBooking, type Booking, changeState, getOutstandingAmount, pay, registerSeeder } from './bookings';
import { BusProduct, createBusLines, type Ride } from './busTickets';
import { now } from './clock';
import { createBookingCode } from './flightReservation';
import { ayse, paidCard } from './flightSeeds';
import { type HotelPart, newGuid } from './hotelStays';
import { newId } from './keyedStore';
import { roundToCents } from './money';

const day = 86_400_000;
/**
 * Gives a UTC calendar day such as 2026-12-24; a negative number gives a past day.
 */
const dayAhead = (ahead: number) => new Date(Date.now() + ahead * day).toISOString().slice(0, 10);
const createFamily = (key: string) => [
  {
    Id: newId(key),
    FirstName: 'Ayşe',
    LastName: 'Yılmaz',
    Type: 0,
    Gender: 1,
    BirthDate: '1988-04-12T00:00:00',
    CitizenNo: '10000000146',
    Nationality: 'TR',
    IsContact: true,
    Email: 'ayse.yilmaz@example.com',
    MobilePhoneNumber: '0090-5321234567',
  },
  { Id: newId(key), FirstName: 'Kerem', LastName: 'Yılmaz', Type: 0, Gender: 0, BirthDate: '1986-09-02T00:00:00' },
];
/**
 * Takes the booking through reserved to paid and pays exactly what the booking says is
 * outstanding. `ago` is in days and only affects the time of the payment.
 */
function markAsPaid(booking: Booking, ago: number) {
  changeState(booking, 'reserved', undefined, { codes: [createBookingCode()] });
  pay(booking, { ...getOutstandingAmount(booking), card: paidCard });
  changeState(booking, 'paid');
  const at = new Date(now(booking.key) - ago * day).toISOString();
  booking.payments.splice(0, 1, { ...booking.payments[0]!, at });
}

const stops = {
  istanbul: { stop: 'Alibeyköy Cep Otogarı', city: 'İstanbul', code: '34' },
  ankara: { stop: 'AŞTİ', city: 'Ankara', code: '06' },
  kayseri: { stop: 'Kayseri Otogarı', city: 'Kayseri', code: '38' },
};
function seedBusTrip(key: string, rides: readonly Ride[], ago: number) {
  const seats = [
    { number: '11', isMan: false },
    { number: '12', isMan: true },
  ];
  const products = rides.map((ride) => BusProduct(key, ride, seats));
  const lines = createBusLines(products);
  const travellers = createFamily(key);
  const booking = addBooking(key, { kind: 'bus', owner: ayse, currency: 'TRY', lines, travellers, bus: { products } });
  markAsPaid(booking, ago);
  // The first bus keeps the code given at reservation and further buses get their own, so the
  // booking's list of codes is rebuilt from the products afterwards.
  for (const product of products) {
    Object.assign(product, {
      BusStatus: 'Booking',
      BookingCode: product === products[0] ? booking.codes[0] : createBookingCode(),
    });
    // Tickets and travellers are matched by position: seat 11 is for a woman and goes to the first
    // traveller, seat 12 is for a man and goes to the second. Reordering one list alone would
    // contradict the sexes of the seats.
    product.Tickets.forEach((ticket, at) => {
      const PassengerId = travellers[at]!.Id;
      Object.assign(ticket, { PassengerId, TicketNumber: `${ticket.Id}`, TicketStatus: 'Booking' });
    });
  }
  booking.codes = products.map(({ BookingCode }) => BookingCode);
}

function seedHotelStay(
  key: string,
  details: Pick<HotelPart, 'hotel' | 'district' | 'city' | 'fare' | 'policy'>,
  ahead: number,
) {
  const travellers = createFamily(key);
  // `details` is spread last, so its values win over these defaults. Points are 2 percent of the
  // fare: 14,600 gives 292.
  const hotel: HotelPart = {
    checkIn: dayAhead(ahead),
    checkOut: dayAhead(ahead + 4),
    checkInTime: '14:00',
    checkOutTime: '12:00',
    adults: 2,
    childAges: [],
    room: { tr: 'Standart Oda', en: 'Standard Room', de: 'Standardzimmer' },
    board: { tr: 'Oda kahvaltı', en: 'Bed and breakfast', de: 'Zimmer mit Frühstück' },
    tax: 0,
    points: roundToCents(details.fare * 0.02),
    currency: 'TRY',
    provider: 1,
    guid: newGuid(),
    ages: {},
    ...details,
  };
  const lines = [{ label: 'fare', amount: hotel.fare, currency: 'TRY' }];
  markAsPaid(addBooking(key, { kind: 'hotel', owner: ayse, currency: 'TRY', lines, travellers, hotel }), 12);
}

/** Ayşe's other bookings: two bus trips, one with a connection, and two hotel stays, one of them refundable. */
registerSeeder((key) => {
  const company = 'Anadolu Yıldızı';
  const first = { from: stops.istanbul, to: stops.ankara, company, minutes: 380, fare: 850, isRefundable: true };
  // Paid 33 days ago for a departure 30 days ago, so the payment precedes the trip by three days.
  seedBusTrip(key, [{ ...first, departure: `${dayAhead(-30)}T09:30:00` }], 33);
  const second = {
    from: stops.ankara,
    to: stops.kayseri,
    company: 'Erciyes Ekspres',
    minutes: 285,
    fare: 620,
    isRefundable: true,
  };
  // The first bus takes 380 minutes from 08:00 and arrives at 14:20, which leaves 100 minutes
  // until the second departs at 16:00.
  seedBusTrip(
    key,
    [
      { ...first, departure: `${dayAhead(9)}T08:00:00` },
      { ...second, departure: `${dayAhead(9)}T16:00:00` },
    ],
    4,
  );

  // Two days before the check-in of the first stay, which is 27 days ahead.
  const Deadline = `${dayAhead(25)}T00:00:00`;
  seedHotelStay(
    key,
    {
      hotel: 'Mavi Koy Otel',
      district: 'Kaş',
      city: 'Antalya',
      fare: 14_600,
      policy: {
        IsRefundable: true,
        CancellationPenalties: { CancellationPrice: 3650, Deadline, Currency: 'TRY' },
      },
    },
    27,
  );
  // The penalty equals the whole fare and there is no deadline, which matches a stay that is not
  // refundable.
  seedHotelStay(
    key,
    {
      hotel: 'Taş Konak',
      district: '',
      city: 'Nevşehir',
      fare: 9800,
      policy: {
        IsRefundable: false,
        CancellationPenalties: { CancellationPrice: 9800, Deadline: null, Currency: 'TRY' },
      },
    },
    54,
  );
});
