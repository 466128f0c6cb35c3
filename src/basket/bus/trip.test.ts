import { texts as coreTexts } from '@/core/texts';
import type { Money } from '@/refdata/money';
import { twoBuses } from '../gallery/busPages';
import { busBasket } from '../gallery/busSample';
import { getBusPrice } from '../prices/busPrice';
import { texts } from '../texts';
import { TripInfoModel } from './trip';

const known = { ...coreTexts, ...texts };
const inputs = { text: (key: string) => known[key]?.[1], langCode: 'en' };

test('combines the segments of a bus into one trip', () => {
  const [product] = busBasket.products;
  const [segment] = product!.Segments;
  const Segments = [
    { ...segment!, Destination: 'Bolu', ArrivalTime: '2027-03-02T01:30:00' },
    { ...segment!, Origin: 'Bolu', DepartureTime: '2027-03-02T02:00:00' },
  ];
  const [trip] = TripInfoModel({ products: [{ ...product!, Segments }] }, 'booked', inputs).trips;
  expect(trip).toMatchObject({
    hour: '22:30',
    date: 'Mon 1 Mar 2027',
    departure: { stop: 'Esenler Otogarı' },
    destination: { stop: 'AŞTİ' },
    seats: [
      { number: '12', isMale: false },
      { number: '13', isMale: true },
    ],
  });
});

test('leaves out refunded seats and their points', () => {
  const [product] = busBasket.products;
  const products = (...statuses: readonly string[]) => [
    { ...product!, Tickets: product!.Tickets.map((ticket, at) => ({ ...ticket, TicketStatus: statuses[at] })) },
  ];
  const seats = (...statuses: readonly string[]) =>
    TripInfoModel({ products: products(...statuses) }, 'booked', inputs).trips[0]!.seats.map(({ number }) => number);
  expect(seats('Refunded', 'Booking')).toEqual(['13']);
  expect(seats('Refunded', 'Refunded')).toEqual(['12', '13']);
  const convert = (money: Money) => money;
  const context = { ...inputs, convert, pointsWorth: () => undefined, currency: 'TRY' };
  const points = (...statuses: readonly string[]) =>
    getBusPrice({ products: products(...statuses) }, context).points?.value;
  expect(points('Booking', 'Booking')).toBe('+15');
  expect(points('Refunded', 'Booking')).toBe('+7.50');
  expect(points('Refunded', 'Refunded')).toBeUndefined();
});

test.each([
  ['2027-03-02T07:15:00', '2h 15m'],
  ['2027-03-02T07:00:00', '2h'],
  ['2027-03-02T05:45:00', '45m'],
  ['2027-03-02T04:45:00', ''],
])('transfer time from 05:00 to %s is "%s"', (DepartureTime, wait) => {
  const [first, second] = twoBuses.products;
  const later = { ...second!, Segments: [{ ...second!.Segments[0]!, DepartureTime }] };
  expect(TripInfoModel({ products: [first!, later] }, 'booked', inputs).wait).toBe(wait);
});

test.each([
  ['<b>Check-in</b>', true],
  ['Check-in<br>Boarding', true],
  ['Check-in&nbsp;opens', true],
  ['Children < 6 years\nDogs & cats', false],
])('detects whether a note is HTML: %p', (Content, isHtml) => {
  const busSpecialNotes = [{ GroupId: 1, Notes: [{ Title: 'A', Content }] }];
  expect(TripInfoModel({ products: [], busSpecialNotes }, 'booked', inputs).notes[0]!.isHtml).toBe(isHtml);
});
