/*
 * Runs the bus search and keeps the results, sort order and filters in the store in step with it.
 * The thunks pass data through the store: changing the day stores new criteria, and the search
 * then reads them back. Each search first clears the old results and filters, and its answer is
 * stored only while it is still the newest. Filters are built later from the stored trips, one at
 * a time, and each keeps a default next to its current state for a reset.
 */
import { FirebaseLogBusSearch } from '@/core/analytics';
import { type Day, today, toSearchDate } from '@/core/day';
import { navigate } from '@/core/navigation';
import { createRequestGuard, discardOnClose } from '@/core/requestGuard';
import { post, type SecurityHeaderModel } from '@/core/requests';
import { queryApi } from '@/core/session';
import { URL_BUS_SEARCH } from '@/core/settings';
import type { Thunk } from '@/core/state';
import { userLanguage } from '@/core/user';
import { type BusSearchForm, SET_BUS_SEARCH_FORM_DEPATURE_DATE } from '@/criteria/busForm';
import { SET_BUS_SEARCH_CRITERIA } from '@/criteria/busSearch';
import { moveToFuture, showDayPassedToast } from '@/criteria/passedDays';
import { handleSearchError } from '@/criteria/searchError';
import { rules } from './filters';
import {
  type BusFilters,
  CLEAR_BUS_BASE,
  CLEAR_BUS_SORT_PREFS,
  type FilterName,
  filterActions,
  filterNames,
  SET_BUS_DEPARTURE_SORT_TYPE,
  SET_BUS_SEARCH_EMPTY_REASON,
  SET_BUS_SEARCH_RESULTS,
  SET_DEFAULT_BUS_FILTER_REFRESH,
} from './slice';
import { BusSearchResult } from './trip';

interface BusSearchArgs {
  readonly searchCriteria: BusSearchForm;
  readonly langCode: string;
}
export const busSearch = ({ searchCriteria, langCode }: BusSearchArgs, header: SecurityHeaderModel) => {
  const { originDestination, date } = searchCriteria;
  const body = {
    LanguageCode: langCode,
    Origin: originDestination.origin.id,
    Destination: originDestination.destination.id,
    DepartureDate: toSearchDate(date.departure),
  };
  return post(URL_BUS_SEARCH, header, body, BusSearchResult, { needsBody: true });
};

/**
 * Shared by all searches, so that starting one makes the earlier ones outdated.
 */
const startSearchRequest = createRequestGuard();
export const discardSearchOnClose = discardOnClose(startSearchRequest);

/** Searches with the stored criteria, today at the earliest. */
export const search = (): Thunk<Promise<void>> => async (dispatch, getState) => {
  // Must run before the await: the number of searches started meanwhile decides whether this
  // answer still counts.
  const isNewest = startSearchRequest();
  dispatch(CLEAR_BUS_BASE());
  dispatch(clearFilterAndSort());
  const storedCriteria = getState().Bus.search.searchCriteria;
  // Without criteria there is nothing to ask for, so the user is sent to the home page. The old
  // results are already cleared by then.
  if (!storedCriteria) return void dispatch(navigate('HomeEntry'));
  const searchCriteria = { ...storedCriteria, date: moveToFuture(storedCriteria.date, today()) };
  // Compares references, not days: the criteria are stored again only if moveToFuture returned
  // another object.
  if (searchCriteria.date !== storedCriteria.date) dispatch(SET_BUS_SEARCH_CRITERIA(searchCriteria));
  const langCode = userLanguage(getState());
  const { data, failure } = await dispatch(queryApi(busSearch, { searchCriteria, langCode }));
  // Drops outdated failures as well as results, so an old request can't put an error over a newer
  // search.
  if (!isNewest()) return;
  if (data) {
    dispatch(SET_BUS_SEARCH_RESULTS(data));
    dispatch(FirebaseLogBusSearch(searchCriteria.originDestination));
    return;
  }
  dispatch(SET_BUS_SEARCH_EMPTY_REASON('noResponse'));
  dispatch(handleSearchError(failure));
};

/** Searches again on another day, today at the earliest, and updates the home form. */
export const changeDate =
  (date: Day): Thunk =>
  (dispatch, getState) => {
    const { searchCriteria } = getState().Bus.search;
    if (!searchCriteria) return;
    const departure = date < today() ? today() : date;
    dispatch(SET_BUS_SEARCH_CRITERIA({ ...searchCriteria, date: { departure } }));
    dispatch(SET_BUS_SEARCH_FORM_DEPATURE_DATE(departure));
    // Comes after the new criteria are stored, because search takes no day and reads it from the
    // store.
    void dispatch(search());
  };

/** Searches again if the searched day has passed. */
export const refreshPastSearch = (): Thunk => (dispatch, getState) => {
  const departure = getState().Bus.search.searchCriteria?.date.departure;
  // A search for today is still valid; only an earlier day goes on.
  if (!departure || departure >= today()) return;
  // The day isn't changed here, since search itself moves a passed one. The toast doesn't wait for
  // the answer.
  void dispatch(search());
  dispatch(showDayPassedToast());
};

/** Saves the sort order and returns to the list. */
export const applyButtonPressed =
  (sortType: number): Thunk =>
  (dispatch) => {
    dispatch(SET_BUS_DEPARTURE_SORT_TYPE(sortType));
    dispatch(navigate('BACK'));
  };

export const clearFilterAndSort = (): Thunk => (dispatch) => {
  dispatch(CLEAR_BUS_SORT_PREFS());
  for (const name of filterNames) dispatch(filterActions[name].clear());
  // Without a model this resets the default, whereas initFilter passes the one it has built.
  for (const name of filterNames) dispatch(filterActions[name].setDefault());
};
export const resetFilters = (): Thunk => (dispatch, getState) => {
  const { defaultFilter } = getState().Bus.search.filterAndSort.filter;
  for (const name of filterNames) dispatch(filterActions[name].set(defaultFilter[name]));
  // Passes the opposite of the flag read above, so the value changes with each reset even if the
  // filters were already at their defaults.
  dispatch(SET_DEFAULT_BUS_FILTER_REFRESH(!defaultFilter.refreshFlag));
};

/** Builds a filter's options from the trips when its tab is first opened. */
export const initFilter =
  (name: FilterName): Thunk =>
  (dispatch, getState) => {
    const { base, searchCriteria } = getState().Bus.search;
    // Without trips there are no options to build, so the filter stays as it is.
    if (!base.results || !searchCriteria) return;
    const { origin, destination } = searchCriteria.originDestination;
    const model = rules[name].build(base.results.Trips, {
      origin: origin.value,
      destination: destination.value,
    });
    dispatch(filterActions[name].set(model));
    // The same model becomes the default, which resetFilters later puts back.
    dispatch(filterActions[name].setDefault(model));
  };
/** Saves the draft of a filter. */
export const updateReducer =
  <Name extends FilterName>(name: Name, draft: BusFilters[Name]): Thunk =>
  (dispatch, getState) => {
    // Read at the time of saving, so the draft is merged into the current state of the filter
    // rather than the one it was opened with.
    const stored = getState().Bus.search.filterAndSort.filter[name];
    dispatch(filterActions[name].set(rules[name].mergeDraft(stored, draft)));
  };
