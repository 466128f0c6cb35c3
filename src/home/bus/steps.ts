import { today } from '@/core/day';
import { navigate } from '@/core/navigation';
import { showMessage } from '@/core/popups';
import type { Step } from '@/core/state';
import { write } from '@/core/storage';
import { SET_BUS_SEARCH_CRITERIA_ROUTES, SET_BUS_SEARCH_HISTORY } from '@/criteria/busForm';
import { SET_BUS_SEARCH_CRITERIA } from '@/criteria/busSearch';
import { remember } from '@/criteria/history';
import { DAY_HAS_COME } from '@/criteria/passedDays';
import { BusLocationItem } from '@/criteria/places';
import { selectForm } from '@/criteria/searchForm';
import { isOnForm } from '../onForm';
import { storedRoute } from '../storedRoute';

const setPlace =
  (side: 'origin' | 'destination') =>
  (item: object): Step =>
  (dispatch, getState) => {
    const route = () => selectForm(getState()).bus.originDestination;
    const place = BusLocationItem(item);
    dispatch(SET_BUS_SEARCH_CRITERIA_ROUTES({ [side]: place }));
    const { history } = route();
    const next = remember(history, place, 'id');
    if (next !== history) dispatch(SET_BUS_SEARCH_HISTORY(next));
    void write(route(), 'BUS_SEARCH_CRITERIA_ORIGIN_DESTINATION');
  };
export const setOrigin = setPlace('origin');
export const setDestination = setPlace('destination');

/** Brings back the places of the last search. */
export const loadBusPlaces = (): Step<Promise<void>> => async (dispatch) => {
  const route = await storedRoute('BUS_SEARCH_CRITERIA_ORIGIN_DESTINATION', BusLocationItem, 'id');
  dispatch(SET_BUS_SEARCH_CRITERIA_ROUTES(route));
};

/** Starts a bus search with a copy of the form. */
export const startBusScene = (): Step => (dispatch, getState) => {
  if (!isOnForm()) return;
  dispatch(DAY_HAS_COME(today()));
  const { bus } = selectForm(getState());
  const { origin, destination } = bus.originDestination;
  if (origin.id === destination.id) return dispatch(showMessage('FlightSamePlace'));
  dispatch(SET_BUS_SEARCH_CRITERIA(bus));
  dispatch(navigate('Bus'));
};
