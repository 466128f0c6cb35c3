import { combineReducers, configureStore } from '@reduxjs/toolkit';
import type { Dispatch, RootState } from '@/core/state';
import { hotelSearchCriteria, SET_HOTEL_SEARCH_CRITERIA } from '@/criteria/hotelSearch';
import { HotelSearchResponse } from './hotel';
import { CLEAR_HOTEL_BASE, search as slice } from './slice';
import { applyFilters, applySortChange, search } from './thunks';

jest.mock('@/core/navigation', () => ({ navigate: () => () => true, closeScreen: () => () => undefined }));
const mockPages: { readonly requested: number[]; matchCounts: readonly number[]; failedPage?: number } = {
  requested: [],
  matchCounts: [],
};
jest.mock('@/core/session', () => ({
  ...jest.requireActual('@/core/session'),
  queryApi:
    (_: unknown, { scrollIndex }: { readonly scrollIndex: number }) =>
    async () => {
      mockPages.requested.push(scrollIndex);
      return scrollIndex === mockPages.failedPage ? { failure: 'noResponse' } : { data: mockPage(scrollIndex) };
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
  const HotelList = Array.from({ length: mockPages.matchCounts[index]! + 1 }, (_, place) => ({
    HotelId: 100 * index + place,
    Reference: '',
    HotelName: '',
    StarNumber: place ? 5 : 3,
    Room: { RoomItems },
  }));
  return HotelSearchResponse({
    Reference: 'S',
    MaximumScrollIndexLength: mockPages.matchCounts.length,
    Hotels: [{ HotelList }],
  });
};
const startSearch = async (matchCounts: readonly number[], failedPage?: number) => {
  Object.assign(mockPages, { matchCounts, failedPage });
  mockPages.requested.length = 0;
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
])('hotels that match the filters: %s', async (_, matchCounts, requested, popups) => {
  const dispatch = await startSearch(matchCounts);
  jest.useFakeTimers();
  dispatch(applyFilters(fiveStars));
  await jest.advanceTimersByTimeAsync(600);
  jest.useRealTimers();
  expect([mockPages.requested, mockPopups.length]).toEqual([requested, popups]);
});
test('offers no reset of the filters once the results are closed', async () => {
  const dispatch = await startSearch([0]);
  jest.useFakeTimers();
  dispatch(applyFilters(fiveStars));
  await jest.advanceTimersByTimeAsync(100);
  dispatch(CLEAR_HOTEL_BASE());
  await jest.advanceTimersByTimeAsync(500);
  jest.useRealTimers();
  expect(mockPopups).toEqual([]);
});
test.each([
  ['all pages', undefined, 6, undefined],
  ['the pages before a failed one', 3, 3, 'noResponse'],
])('sorting loads %s', async (_, failedPage, pages, progress) => {
  const dispatch = await startSearch([12, 12, 12, 12, 12, 12], failedPage);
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
  const dispatch = await startSearch([0, 0, 1], 1);
  jest.useFakeTimers();
  dispatch(applyFilters(fiveStars));
  await jest.advanceTimersByTimeAsync(600);
  jest.useRealTimers();
  expect([mockPages.requested, mockPopups]).toEqual([[0, 1], []]);
});
