import { combineReducers, configureStore } from '@reduxjs/toolkit';
import type { Dispatch } from '@/core/state';
import { setDepartureDate, setReturnDate, setRoundTrip } from '@/criteria/flightForm';
import { SET_SEARCH_FORM_CHECK_IN_DATE, SET_SEARCH_FORM_CHECK_OUT_DATE } from '@/criteria/hotelForm';
import { searchForm } from '@/criteria/searchForm';
import { persistSearchForm, setCurrentTab, takeInitialTab } from './savedSearchForm';

let mockLeave = () => {};
const mockStored: { [key: string]: unknown } = {};
jest.mock('@/platform/onBackground', () => ({
  onBackground: (listener: () => void) => {
    mockLeave = listener;
  },
}));
jest.mock('@/core/storage', () => ({
  read: async (key: string) => mockStored[key],
  write: async (value: unknown, key: string) => {
    mockStored[key] = value;
  },
}));

const startApp = async () => {
  const home = combineReducers({ homeEntry: combineReducers({ searchForm }) });
  const store = configureStore({ reducer: combineReducers({ Home: combineReducers({ base: home }) }) });
  await (store.dispatch as unknown as Dispatch)(persistSearchForm());
  return { dispatch: store.dispatch, getForms: () => store.getState().Home.base.homeEntry.searchForm };
};

test('restores the search forms and the tab within an hour of leaving the app', async () => {
  const { dispatch, getForms } = await startApp();
  const initial = getForms();
  dispatch(setRoundTrip());
  dispatch(setDepartureDate('2099-01-05'));
  dispatch(setReturnDate('2099-01-12'));
  dispatch(SET_SEARCH_FORM_CHECK_IN_DATE('2099-02-05'));
  dispatch(SET_SEARCH_FORM_CHECK_OUT_DATE('2099-02-12'));
  setCurrentTab('hotel');
  const changed = getForms();
  mockLeave();
  expect((await startApp()).getForms()).toEqual(changed);
  expect([takeInitialTab(), takeInitialTab()]).toEqual(['hotel', 'flight']);

  jest.spyOn(Date, 'now').mockReturnValue(Date.now() + 61 * 60_000);
  expect((await startApp()).getForms()).toEqual(initial);
});
