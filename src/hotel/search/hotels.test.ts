import { texts as basketTexts } from '@/basket/texts';
import { texts as coreTexts } from '@/core/texts';
import { PriceRange } from '@/criteria/filter/priceRange';
import type { HotelSearchForm } from '@/criteria/hotelForm';
import { formatRoundedPrices, priceDetailText } from '../stayTexts';
import { texts } from '../texts';
import { createInitialFilters, filterHotels, type HotelFilters, sortHotels } from './filters';
import { type HotelItem, HotelSearchResponse, mergeHotels } from './hotel';

const hotel = (HotelId: number, NetPrice: number, SurveyScore: number, StarNumber = 3, isFree = true) => ({
  HotelId,
  Reference: '',
  HotelName: `${HotelId}`,
  StarNumber,
  SurveyScore,
  CancellationPolicies: { IsRefundable: isFree },
  Room: { RoomItems: [{ RoomPrice: { Pricing: { NetPrice, GrossPrice: NetPrice, Currency: 'TRY' } } }] },
});
const page = (...HotelList: readonly object[]) => HotelSearchResponse({ Hotels: [{ HotelList }] })!.hotels!;
const priceOf = ({ NetPrice }: HotelItem) => NetPrice;
const ids = (hotels: readonly HotelItem[]) => hotels.map(({ HotelId }) => HotelId).join(' ');

const { HotelList: hotels } = page(
  hotel(1, 250, 8),
  hotel(2, 100.4, 7.9, 0),
  hotel(3, 999.9, 0, 5, false),
  hotel(4, 250, 9.1, 4, false),
);
const { filterPrice } = createInitialFilters(hotels, priceOf);

test.each<[string, HotelFilters, string]>([
  ['nothing chosen', createInitialFilters(hotels, priceOf), '1 2 3 4'],
  ['8 points and above', { filterCustomerRating: { atLeast: 8 } }, '1 4'],
  ['7 points', { filterCustomerRating: { atLeast: 7 } }, '1 2 4'],
  ['free cancellation', { filterCancellation: { isSelected: true } }, '1 2'],
  ['three stars or none', { filterStar: { stars: [3, 0] } }, '1 2'],
  [
    'a price range with a tolerance of 1',
    { filterPrice: { ...filterPrice!, selectedMin: 101.3, selectedMax: 249 } },
    '1 2 4',
  ],
  ['an untouched price range of fewer hotels', { filterPrice: PriceRange('', [250.004, 300]) }, '1 2 3 4'],
  [
    'a price range with a chosen maximum',
    { filterPrice: { ...PriceRange('', [250, 300])!, selectedMax: 290 } },
    '1 2 4',
  ],
  ['a combination without results', { filterCustomerRating: { atLeast: 8 }, filterStar: { stars: [5] } }, ''],
])('filtered: %s', (_, filters, expected) => {
  expect(ids(filterHotels(hotels, filters, priceOf))).toBe(expected);
});

test("sorts by price, keeps the order of equal prices and doesn't change the results", () => {
  expect([0, 1, 2].map((type) => ids(sortHotels(hotels, type, priceOf)))).toEqual(['1 2 3 4', '2 1 4 3', '3 1 4 2']);
  expect(ids(hotels)).toBe('1 2 3 4');
});

test('merges pages without duplicates and skips hotels without a price', () => {
  const later = page(hotel(4, 1, 1), { ...hotel(5, 1, 1), Room: { RoomItems: [] } }, hotel(6, 1, 1));
  expect(ids(mergeHotels(page(hotel(3, 1, 1), hotel(4, 2, 1)), later).HotelList)).toBe('3 4 6');
});

test('lists each hotel of a page once, with its lowest price', () => {
  const { HotelList } = page(hotel(1, 200, 8), hotel(2, 50, 8), { ...hotel(1, 100, 8), HotelId: '1' });
  expect(HotelList.map(({ HotelId, NetPrice }) => [HotelId, NetPrice])).toEqual([
    [2, 50],
    ['1', 100],
  ]);
});

test('lists each amenity once', () => {
  const Amenities = ['Pool', 'Wi-Fi', 'Pool'].map((AmenityName) => ({ AmenityName }));
  expect(page({ ...hotel(1, 100, 8), Amenities }).HotelList[0]!.Amenities).toEqual(['Pool', 'Wi-Fi']);
});

const sample = hotel(1, 100, 8);
const priced = (Pricing: object) => ({ Room: { RoomItems: [{ RoomPrice: { Pricing } }] } });
test.each([
  ['without rooms', { Room: null }, false],
  ['with a free room', priced({ NetPrice: 0, Currency: 'TRY' }), false],
  ['without a currency', priced({ NetPrice: 100 }), false],
  ['with a price as a string and no previous price', priced({ NetPrice: '100.00', Currency: 'TRY' }), true],
  ['without a name, a rating and amenities', { HotelName: null, SurveyScore: 'new', Amenities: [7, null] }, true],
])('a hotel %s', (_, fields, isShown) => {
  expect(page(sample, { ...sample, HotelId: '2', ...fields }).HotelList).toHaveLength(isShown ? 2 : 1);
});
test('unreadable hotels are an error, not an empty result', () => {
  expect(HotelSearchResponse({ Hotels: [{ HotelList: [{ HotelId: 1 }] }] })).toBeUndefined();
  for (const Hotels of [null, [], [{ HotelList: [] }]])
    expect(HotelSearchResponse({ Hotels })).toMatchObject({ hotels: undefined });
});

test.each([
  [1234.5, 1500, '1235 TL', '1500 TL', 18],
  [999.99, 1000.01, '1000 TL', '1001 TL', 1],
  [1234.2, 1234.9, '1235 TL', undefined, 0],
  [900, 0, '900 TL', undefined, 0],
])('%d instead of %d', (NetPrice, GrossPrice, price, before, discount) => {
  expect(formatRoundedPrices({ NetPrice, GrossPrice, Currency: 'TRY' })).toEqual({
    price,
    before,
    discount,
  });
});

test('describes what a price covers', () => {
  const known = { ...coreTexts, ...basketTexts, ...texts };
  const text = (key: string) => known[key]?.[1];
  const date = { checkIn: '2026-12-24', checkOut: '2026-12-27' };
  const stay = (children: number) => {
    const guests = [
      { id: 1, count: 2 },
      { id: 2, count: children },
    ];
    return { date, preferences: { guests } } as unknown as HotelSearchForm;
  };
  expect(priceDetailText(stay(1), text)).toBe('Total for 3\u00a0nights, 2\u00a0adults, 1\u00a0child');
  expect(priceDetailText(stay(0), text)).toBe('Total for 3\u00a0nights, 2\u00a0adults');
});
