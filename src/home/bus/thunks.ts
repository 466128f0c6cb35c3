import { today } from '@/core/day';
import { navigate } from '@/core/navigation';
import { showMessage } from '@/core/popups';
import { isSameId } from '@/core/reply';
import type { Thunk } from '@/core/state';
import { write } from '@/core/storage';
import { SET_BUS_SEARCH_CRITERIA_ROUTES, SET_BUS_SEARCH_HISTORY } from '@/criteria/busForm';
import { SET_BUS_SEARCH_CRITERIA } from '@/criteria/busSearch';
import { addToHistory } from '@/criteria/history';
import { DAY_HAS_COME } from '@/criteria/passedDays';
import { BusLocationItem } from '@/criteria/places';
import { selectSearchForms } from '@/criteria/searchForm';
import { isSearchFormOpen } from '../isSearchFormOpen';
import { loadStoredRoute } from '../loadStoredRoute';

const setPlace =
  (side: 'origin' | 'destination') =>
  (item: object): Thunk =>
  (dispatch, getState) => {
    const getRoute = () => selectSearchForms(getState()).bus.originDestination;
    const place = BusLocationItem(item);
    dispatch(SET_BUS_SEARCH_CRITERIA_ROUTES({ [side]: place }));
    const { history } = getRoute();
    const next = addToHistory(history, place, 'id');
    if (next !== history) dispatch(SET_BUS_SEARCH_HISTORY(next));
    void write(getRoute(), 'BUS_SEARCH_CRITERIA_ORIGIN_DESTINATION');
  };
export const setOrigin = setPlace('origin');
export const setDestination = setPlace('destination');

/** Restores the places of the last search. */
export const loadBusPlaces = (): Thunk<Promise<void>> => async (dispatch) => {
  const route = await loadStoredRoute('BUS_SEARCH_CRITERIA_ORIGIN_DESTINATION', BusLocationItem, 'id');
  dispatch(SET_BUS_SEARCH_CRITERIA_ROUTES(route));
};

/** Starts a bus search with a copy of the form. */
export const startBusScene = (): Thunk => (dispatch, getState) => {
  if (!isSearchFormOpen()) return;
  dispatch(DAY_HAS_COME(today()));
  const { bus } = selectSearchForms(getState());
  const { origin, destination } = bus.originDestination;
  if (isSameId(origin.id, destination.id)) return dispatch(showMessage('FlightSamePlace'));
  dispatch(SET_BUS_SEARCH_CRITERIA(bus));
  dispatch(navigate('Bus'));
};
