import { texts as coreTexts } from '@/core/texts';
import type { Money } from '@/refdata/money';
import { stayReply } from '../gallery/hotelSample';
import { getHotelPrice } from '../prices/hotelPrice';
import { texts } from '../texts';
import { HotelBasket, HotelProduct, Stay, type StayPage } from './stay';

const known = { ...coreTexts, ...texts };
const text = (key: string) => known[key]?.[1];
const [product] = stayReply;
const [room] = product!.Rooms!;
const read = (page: StayPage, change: Partial<HotelProduct> = {}) =>
  Stay([{ ...product!, ...change }], page, { text, langCode: 'en' })!;

test.each([
  ['guests', 'Thu 4 March', 6480, 0, 'LRM-4471208'],
  ['payment', 'Thu 4 March', 6480, 64.8, 'LRM-4471208'],
  ['paid', 'Thu 4 Mar 2027, 14:00', 6480, 64.8, 'HB7712094'],
  ['ticket', 'Thu 4 Mar 2027, 14:00', 6480, 64.8, 'LRM-4471208'],
] as const)('%s: parses the stay from its reply format', (page, checkIn, amount, points, code) => {
  expect(read(page)).toMatchObject({
    hotelName: 'Kordon Boutique Hotel & Spa',
    checkIn,
    nights: 2,
    adults: 2,
    children: 1,
    fare: { amount, currency: 'TRY' },
    points,
    code,
    tax: { amount: 129.6, currency: 'TRY' },
    place: 'Alsancak, İzmir',
  });
});

test('a reservation keeps the terms and tax of a room that lacks its price and key', () => {
  const offer = product!.SelectedRoomTypes![0]!.RoomPrices![0]!;
  const RoomPrices = [{ ...offer, RoomPricing: { Currency: 'TRY' } }];
  const reserved = HotelProduct({ ...product!, SelectedRoomTypes: [{ RoomPrices }] })!;
  const { terms, tax } = Stay([reserved], 'payment', { text, langCode: 'en' })!;
  expect([terms?.fee.amount, tax]).toEqual([1249.5, { amount: 129.6, currency: 'TRY' }]);
});

test('omits an included tax and reports a refunded stay', () => {
  const PriceSummary = { ...room!.PriceSummary, IsTaxIncluded: true };
  const stay = read('paid', { ProductStatus: 7, Rooms: [{ ...room!, PriceSummary }] });
  expect([stay.tax, stay.cannotCancelKey]).toEqual([undefined, 'HotelAlreadyTriedToRefund']);
});

test('strips markup from the cancellation text and accepts replies without rooms', () => {
  const ReservedRoom = { CancellationPolicy: { Description: '<p><b>Free</b> until <i>noon</i>.</p>' } };
  expect(read('paid', { Rooms: [{ ...room!, ReservedRoom }] }).cancellationText).toBe('Free until noon.');
  expect(read('ticket', { Rooms: undefined, District: '' })).toMatchObject({
    hotelName: product!.HotelName,
    place: 'İzmir',
  });
  expect(Stay([], 'ticket', { text, langCode: 'en' })).toBeUndefined();
});

test.each([1, true, 'true'])(
  'reads a booking whose contact is marked with %p and whose room has no price',
  (IfContact) => {
    const Rooms = [{ Checkin: '2027-03-04T00:00:00+03:00', PriceSummary: { AccommodationTax: 10 } }];
    const basket = HotelBasket({ BasketId: '7', Guests: [{ FullName: 'Ada', IfContact }, 5], Products: [{ Rooms }] });
    expect(basket).toMatchObject({ BasketId: '7', Guests: [{ IfContact: true }], Products: [{ Rooms: [{}] }] });
    const stay = Stay(basket!.Products, 'ticket', { text, langCode: 'en' })!;
    expect(stay).toMatchObject({ checkIn: 'Thu 4 Mar 2027', fare: { amount: 0 } });
    const context = { text, currency: 'TRY', convert: (money: Money) => money, pointsWorth: () => undefined };
    expect(getHotelPrice(stay, context).total).toBeUndefined();
  },
);
