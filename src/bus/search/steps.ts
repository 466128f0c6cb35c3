import { FirebaseLogBusSearch } from '@/core/analytics';
import { type Day, today } from '@/core/day';
import { handleApiError } from '@/core/errors';
import { latest, whileOpen } from '@/core/latest';
import { navigate } from '@/core/navigation';
import { leadOn } from '@/core/popups';
import { post, type SecurityHeaderModel } from '@/core/requests';
import { API_CALL } from '@/core/session';
import { URL_BUS_SEARCH } from '@/core/settings';
import type { Step } from '@/core/state';
import { userLanguage } from '@/core/user';
import { type BusSearchForm, SET_BUS_SEARCH_FORM_DEPATURE_DATE } from '@/criteria/busForm';
import { SET_BUS_SEARCH_CRITERIA } from '@/criteria/busSearch';
import { notBefore, sayDayHasPassed } from '@/criteria/passedDays';
import { rules } from './filters';
import {
  type BusFilters,
  CLEAR_BUS_BASE,
  CLEAR_BUS_SORT_PREFS,
  type FilterName,
  filterActions,
  filterNames,
  SET_BUS_DEPARTURE_SORT_TYPE,
  SET_BUS_SEARCH_LACK,
  SET_BUS_SEARCH_RESULTS,
  SET_DEFAULT_BUS_FILTER_REFRESH,
} from './slice';
import { BusSearchResult } from './trip';

interface Asked {
  readonly searchCriteria: BusSearchForm;
  readonly langCode: string;
}
export const busSearch = ({ searchCriteria, langCode }: Asked, header: SecurityHeaderModel) => {
  const { originDestination, date } = searchCriteria;
  const body = {
    LanguageCode: langCode,
    Origin: originDestination.origin.id,
    Destination: originDestination.destination.id,
    DepartureDate: date.departure.replaceAll('-', '.'),
  };
  return post(URL_BUS_SEARCH, header, body, BusSearchResult, { needsBody: true });
};

const nextSearch = latest();
export const openResults = whileOpen(nextSearch);

/** Searches with the stored criteria, from today on. A refusal ends in a popup that leads back to the form. */
export const search = (): Step<Promise<void>> => async (dispatch, getState) => {
  const isNewest = nextSearch();
  dispatch(CLEAR_BUS_BASE());
  dispatch(clearFilterAndSort());
  const asked = getState().Bus.search.searchCriteria;
  if (!asked) return void dispatch(navigate('HomeEntry'));
  const searchCriteria = { ...asked, date: notBefore(asked.date, today()) };
  if (searchCriteria.date !== asked.date) dispatch(SET_BUS_SEARCH_CRITERIA(searchCriteria));
  const langCode = userLanguage(getState());
  const { data, failure } = await dispatch(API_CALL(busSearch, { searchCriteria, langCode }));
  if (!isNewest()) return;
  if (data) {
    dispatch(SET_BUS_SEARCH_RESULTS(data));
    dispatch(FirebaseLogBusSearch(searchCriteria.originDestination));
    return;
  }
  dispatch(SET_BUS_SEARCH_LACK('silence'));
  // The page itself tells of silence
  void dispatch(handleApiError(failure, 'search', dispatch(leadOn(navigate('BACK'))), failure === 'silence'));
};

/** Moves the search to another day, today at the earliest, and searches again; the home form follows. */
export const changeDate =
  (date: Day): Step =>
  (dispatch, getState) => {
    const { searchCriteria } = getState().Bus.search;
    if (!searchCriteria) return;
    const departure = date < today() ? today() : date;
    dispatch(SET_BUS_SEARCH_CRITERIA({ ...searchCriteria, date: { departure } }));
    dispatch(SET_BUS_SEARCH_FORM_DEPATURE_DATE(departure));
    void dispatch(search());
  };

/** Buses of a day that has passed are no choice any more. */
export const renewDay = (): Step => (dispatch, getState) => {
  const departure = getState().Bus.search.searchCriteria?.date.departure;
  if (!departure || departure >= today()) return;
  void dispatch(search());
  dispatch(sayDayHasPassed());
};

/** Stores the chosen order and returns to the list. */
export const applyButtonPressed =
  (sortType: number): Step =>
  (dispatch) => {
    dispatch(SET_BUS_DEPARTURE_SORT_TYPE(sortType));
    dispatch(navigate('BACK'));
  };

export const clearFilterAndSort = (): Step => (dispatch) => {
  dispatch(CLEAR_BUS_SORT_PREFS());
  for (const name of filterNames) dispatch(filterActions[name].clear());
  for (const name of filterNames) dispatch(filterActions[name].setDefault());
};
/** Gives every filter that was built its first state back. */
export const resetFilters = (): Step => (dispatch, getState) => {
  const { defaultFilter } = getState().Bus.search.filterAndSort.filter;
  for (const name of filterNames) dispatch(filterActions[name].set(defaultFilter[name]));
  dispatch(SET_DEFAULT_BUS_FILTER_REFRESH(!defaultFilter.refreshFlag));
};

/** Learns from the trips what a filter can hide, when its tab is first opened. */
export const initFilter =
  (name: FilterName): Step =>
  (dispatch, getState) => {
    const { base, searchCriteria } = getState().Bus.search;
    if (!base.results || !searchCriteria) return;
    const { origin, destination } = searchCriteria.originDestination;
    const model = rules[name].build(base.results.Trips, { origin: origin.value, destination: destination.value });
    dispatch(filterActions[name].set(model));
    dispatch(filterActions[name].setDefault(model));
  };
/** Stores what was changed in a filter's tab. */
export const updateReducer =
  <Name extends FilterName>(name: Name, held: BusFilters[Name]): Step =>
  (dispatch, getState) => {
    const stored = getState().Bus.search.filterAndSort.filter[name];
    dispatch(filterActions[name].set(rules[name].take(stored, held)));
  };
