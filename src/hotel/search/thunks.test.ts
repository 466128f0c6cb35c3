import { combineReducers, configureStore } from '@reduxjs/toolkit';
import type { Dispatch, RootState } from '@/core/state';
import { hotelSearchCriteria, SET_HOTEL_SEARCH_CRITERIA } from '@/criteria/hotelSearch';
import { HotelSearchResponse } from './hotel';
import { search as slice } from './slice';
import { applyFilters, applySortChange, search } from './thunks';

jest.mock('@/core/navigation', () => ({ navigate: () => () => true }));
const mockPages: { readonly asked: number[]; fitting: readonly number[]; lost?: number } = { asked: [], fitting: [] };
jest.mock('@/core/session', () => ({
  ...jest.requireActual('@/core/session'),
  API_CALL:
    (_: unknown, { scrollIndex }: { readonly scrollIndex: number }) =>
    async () => {
      mockPages.asked.push(scrollIndex);
      return scrollIndex === mockPages.lost ? { failure: 'noResponse' } : { data: mockPage(scrollIndex) };
    },
}));
const mockPopups: string[] = [];
jest.mock('@/core/popups', () => ({
  ...jest.requireActual('@/core/popups'),
  confirm: (key: string) => () => mockPopups.push(key),
}));

/** Some five-star hotels and one with three stars. */
const mockPage = (index: number) => {
  const RoomItems = [{ RoomPrice: { Pricing: { NetPrice: 100, GrossPrice: 100, Currency: 'TRY' } } }];
  const HotelList = Array.from({ length: mockPages.fitting[index]! + 1 }, (_, place) => ({
    HotelId: 100 * index + place,
    Reference: '',
    HotelName: '',
    StarNumber: place ? 5 : 3,
    Room: { RoomItems },
  }));
  return HotelSearchResponse({
    Reference: 'S',
    MaximumScrollIndexLength: mockPages.fitting.length,
    Hotels: [{ CheckIn: '2026-12-24', CheckOut: '2026-12-27', HotelList }],
  });
};
const found = async (fitting: readonly number[], lost?: number) => {
  Object.assign(mockPages, { fitting, lost });
  mockPages.asked.length = 0;
  mockPopups.length = 0;
  const Hotel = combineReducers({ search: combineReducers({ ...slice, searchCriteria: hotelSearchCriteria }) });
  const user = { currencyCode: 'TRY', languageCode: 'tr', authData: {} };
  const store = configureStore({
    reducer: combineReducers({
      Hotel,
      SessionTracer: () => ({ user, securityHeader: {} }),
      StaticData: () => ({ currencyRates: { values: {} }, languages: { isFilled: true, values: {} } }),
    } as never),
    middleware: (all) => all({ immutableCheck: false, serializableCheck: false }),
  });
  const dispatch = store.dispatch as unknown as Dispatch;
  dispatch(SET_HOTEL_SEARCH_CRITERIA({ date: { checkIn: '2099-12-24', checkOut: '2099-12-27' } } as never));
  await dispatch(search());
  return dispatch;
};
const fiveStars = { filterStar: { stars: [5] } };

test.each([
  ['enough on the first page', [10, 3], [0], 0],
  ['enough on later pages', [0, 4, 0, 6, 1], [0, 1, 2, 3], 0],
  ['few on all pages', [1, 0], [0, 1], 0],
  ['none on any page', [0, 0, 0], [0, 1, 2], 1],
])('hotels that match the filters: %s', async (_, fitting, asked, offers) => {
  const dispatch = await found(fitting);
  jest.useFakeTimers();
  dispatch(applyFilters(fiveStars));
  await jest.advanceTimersByTimeAsync(600);
  jest.useRealTimers();
  expect([mockPages.asked, mockPopups.length]).toEqual([asked, offers]);
});
test.each([
  ['all pages', undefined, 6, undefined],
  ['the pages before a failed one', 3, 3, 'noResponse'],
])('sorting loads %s', async (_, lost, pages, progress) => {
  const dispatch = await found([12, 12, 12, 12, 12, 12], lost);
  dispatch(applySortChange(1));
  dispatch(applyFilters({}));
  await new Promise((done) => setTimeout(done, 20));
  const {
    results,
    scrollIndex,
    progress: now,
  } = dispatch((__: unknown, getState: () => RootState) => getState()).Hotel.search.base;
  expect([scrollIndex + 1, results!.HotelList.length, now]).toEqual([pages, pages * 13, progress ?? 'done']);
});

test("doesn't treat a failed page as one without matching hotels", async () => {
  const dispatch = await found([0, 0, 1], 1);
  jest.useFakeTimers();
  dispatch(applyFilters(fiveStars));
  await jest.advanceTimersByTimeAsync(600);
  jest.useRealTimers();
  expect([mockPages.asked, mockPopups]).toEqual([[0, 1], []]);
});
