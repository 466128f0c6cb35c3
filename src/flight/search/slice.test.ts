/*
 * Runs the reducers of `search` in a real store and compares the state after three actions with
 * the state at the start.
 */
import { combineReducers, configureStore } from '@reduxjs/toolkit';
import { type FlightSearchCriteria, SET_FLIGHT_SEARCH_CRITERIA } from '@/criteria/flightSearch';
import type { FlightOffer, SearchResults } from './searchResults';
import { SET_CHOSEN_DEPARTURE_FLIGHT, SET_FLIGHT_SEARCH_RESULTS, search } from './slice';

test('a new search begins without the flights of the one before: its head would tell of a way back', () => {
  const { dispatch, getState } = configureStore({ reducer: combineReducers(search) });
  const start = getState();
  // The `results` reducer stores its payload without reading it, so one field and a cast are
  // enough.
  dispatch(SET_FLIGHT_SEARCH_RESULTS({ isRoundTrip: true } as SearchResults));
  dispatch(SET_CHOSEN_DEPARTURE_FLIGHT({ order: 0 } as FlightOffer));
  dispatch(SET_FLIGHT_SEARCH_CRITERIA({} as FlightSearchCriteria));
  expect(getState()).toEqual(start);
});
