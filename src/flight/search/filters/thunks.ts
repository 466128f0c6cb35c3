import { CLEAR_SORT_PREFS, SET_DEFAULT_FILTER, SET_DEFAULT_FILTER_REFRESH } from '@/basket/sharedActions';
import { currentRouteName, navigate } from '@/core/navigation';
import type { Thunk } from '@/core/state';
import { SET_DEPARTURE_SORT_TYPE, SET_RETURN_SORT_TYPE } from '../slice';
import { clearFilterAirline, setFilterAirline } from './airline';
import { clearFilterAirport, setFilterAirport } from './airport';
import { clearFilterPrice, setFilterPrice } from './price';
import { clearFilterTime, setFilterTime } from './time';
import { clearFilterTransfer, setFilterTransfer } from './transfer';

/** Stores the sort order of one of the two lists and goes back. */
export const applyButtonPressed =
  (sortType: number, isDeparture: boolean): Thunk =>
  (dispatch) => {
    // A double tap would also close the results
    if (currentRouteName() !== 'FlightSort') return;
    dispatch(isDeparture ? SET_DEPARTURE_SORT_TYPE(sortType) : SET_RETURN_SORT_TYPE(sortType));
    dispatch(navigate('BACK'));
  };

export const clearFilterAndSort = (): Thunk => (dispatch) => {
  dispatch(CLEAR_SORT_PREFS());
  dispatch(clearFilterAirline());
  dispatch(clearFilterAirport());
  dispatch(clearFilterPrice());
  dispatch(clearFilterTime());
  dispatch(clearFilterTransfer());
  dispatch(SET_DEFAULT_FILTER());
};

/** Restores the defaults of all initialized filters. */
export const resetFilters = (): Thunk => (dispatch, getState) => {
  const { defaultFilter } = getState().Flight.search.filterAndSort.filter;
  dispatch(setFilterAirline(defaultFilter.filterAirline));
  dispatch(setFilterAirport(defaultFilter.filterAirport));
  dispatch(setFilterPrice(defaultFilter.filterPrice));
  dispatch(setFilterTime(defaultFilter.filterTime));
  dispatch(setFilterTransfer(defaultFilter.filterTransfer));
  dispatch(SET_DEFAULT_FILTER_REFRESH(!defaultFilter.refreshFlag));
};
