/*
 * Runs a flight search with the stored criteria and handles what the user then does with the
 * results: picking offers, going back or changing a date. `search` clears the old results, sends
 * the request and stores either offers or the reason for having none; `changeDate` and
 * `refreshPastSearch` both end in it. Whether returns are being chosen is not stored but derived
 * from the results and the chosen departure, and picking and going back rely on the same selector.
 * Searches can overlap, so a shared guard lets only the newest one store its answer.
 */
import { FirebaseLogFlights } from '@/core/analytics';
import { type Day, today } from '@/core/day';
import { currentRouteName, navigate } from '@/core/navigation';
import { confirm } from '@/core/popups';
import { createRequestGuard, discardOnClose } from '@/core/requestGuard';
import { queryApi } from '@/core/session';
import type { RootState, Thunk } from '@/core/state';
import { setDepartureDate, setReturnDate, setRoundTrip } from '@/criteria/flightForm';
import { type FlightSearchCriteria, SET_FLIGHT_SEARCH_CRITERIA } from '@/criteria/flightSearch';
import { moveToFuture, showDayPassedToast } from '@/criteria/passedDays';
import { handleSearchError } from '@/criteria/searchError';
import { clearFilterAndSort, resetFilters } from './filters/thunks';
import { fetchPriceMessages } from './priceMessages';
import { flightSearch } from './request';
import {
  CLEAR_FLIGHT_BASE,
  SET_CHOSEN_BUNDLE_FLIGHT,
  SET_CHOSEN_DEPARTURE_FLIGHT,
  SET_CHOSEN_RETURN_FLIGHT,
  SET_FLIGHT_SEARCH_EMPTY_REASON,
  SET_FLIGHT_SEARCH_RESULTS,
} from './slice';

const startSearchRequest = createRequestGuard();
export const discardSearchOnClose = discardOnClose(startSearchRequest);

/** Searches with the stored criteria; past dates become today. */
export const search = (): Thunk<Promise<void>> => async (dispatch, getState) => {
  // Comes first, so an older search still waiting for its answer is outdated even if this one
  // stops at the missing criteria.
  const isNewest = startSearchRequest();
  dispatch(CLEAR_FLIGHT_BASE());
  dispatch(clearFilterAndSort());
  dispatch(resetFilters());
  const storedCriteria = getState().Flight.search.searchCriteria;
  // Without search criteria, start with the form
  if (!storedCriteria) return void dispatch(navigate('HomeEntry'));
  const searchCriteria = { ...storedCriteria, date: moveToFuture(storedCriteria.date, today()) };
  // Compares by reference: the criteria are stored again only if `moveToFuture` returned another
  // object.
  if (searchCriteria.date !== storedCriteria.date) dispatch(SET_FLIGHT_SEARCH_CRITERIA(searchCriteria));
  const { failure, data } = await dispatch(queryApi(flightSearch, { searchCriteria }));
  // A newer search may have started during the wait. Without this check, a slow older answer or
  // failure would overwrite the state with flights for outdated criteria.
  if (!isNewest()) return;
  if (failure) {
    // Replaces 'waiting', which would otherwise stay in the state after the request has ended.
    dispatch(SET_FLIGHT_SEARCH_EMPTY_REASON('noResponse'));
    dispatch(handleSearchError(failure));
  } else if (data.results) {
    const { results } = data;
    dispatch(SET_FLIGHT_SEARCH_RESULTS(results));
    dispatch(FirebaseLogFlights(searchCriteria.originDestination));
    // Not awaited, so `search` ends once the offers are stored. Passing `isNewest` on lets the
    // messages be tied to this same search.
    void dispatch(fetchPriceMessages(results, isNewest));
  } else dispatch(SET_FLIGHT_SEARCH_EMPTY_REASON('none'));
};

/** Whether the results list the return flights, for the chosen departure. */
export const selectIsChoosingReturn = ({ Flight }: RootState) => {
  const { results, chosenFlights } = Flight.search.base;
  // Both conditions are needed: on a one-way trip a chosen departure completes the choice, and
  // after a clear `results` is null.
  return !!results?.isRoundTrip && !!chosenFlights.departure;
};
/** Returns from the return flights to the departures, or else closes the results. */
export const onBackPress = (): Thunk<boolean> => (dispatch, getState) => {
  if (currentRouteName() !== 'SearchResults') return false;
  if (!selectIsChoosingReturn(getState())) return dispatch(navigate('BACK'));
  // This alone brings the departures back, since the selector depends on it. The results stay, so
  // no new search is needed.
  dispatch(SET_CHOSEN_DEPARTURE_FLIGHT(null));
  return true;
};

/** Asks for confirmation if a departure is selected, since a new date resets it. */
export const checkDepartureWillLost =
  (onConfirm: () => unknown): Thunk =>
  (dispatch, getState) => {
    // Without a chosen departure nothing is lost, so `onConfirm` runs at once within this call.
    if (getState().Flight.search.base.chosenFlights.departure)
      dispatch(confirm('FlightAskOnUserChangedReturnDate', 'MasterNo', 'AutomatedOfferMasterYes', onConfirm));
    else onConfirm();
  };

/** Changes a date of the criteria: at least today, with the return not before the departure. */
const withDate = (criteria: FlightSearchCriteria, date: Day, isDeparture: boolean): FlightSearchCriteria => {
  // The earliest day allowed. Days are compared with `<`, so their values must sort by time.
  const first = isDeparture ? today() : criteria.date.departure;
  const day = date < first ? first : date;
  if (isDeparture) {
    const back = criteria.date.return;
    // If the departure moves from the 10th to the 15th, a return on the 12th moves to the 15th,
    // while one on the 20th stays. A missing return gets the departure day too, but the trip type
    // does not change.
    return { ...criteria, date: { departure: day, return: !back || back < day ? day : back } };
  }
  const { oneWay, roundTrip } = criteria.tripType;
  // Picking a return date makes the search a round trip. Both flags change together so that
  // exactly one trip type is selected.
  const tripType = { oneWay: { ...oneWay, isSelected: false }, roundTrip: { ...roundTrip, isSelected: true } };
  return { ...criteria, tripType, date: { ...criteria.date, return: day } };
};
/** Changes a date and searches again. Also updates the search form, except for ticket changes. */
export const changeDate =
  (date: Day, isDeparture: boolean): Thunk =>
  (dispatch, getState) => {
    const { searchCriteria } = getState().Flight.search;
    if (!searchCriteria) return;
    const criteria = withDate(searchCriteria, date, isDeparture);
    // Must happen before `search`, which reads the criteria from the state and takes no argument.
    dispatch(SET_FLIGHT_SEARCH_CRITERIA(criteria));
    if (!criteria.isReissue) {
      dispatch(setDepartureDate(criteria.date.departure));
      dispatch(setReturnDate(criteria.date.return));
      // Keeps the form in step with `withDate`, which has just selected the round trip in the
      // criteria.
      if (!isDeparture) dispatch(setRoundTrip());
    }
    void dispatch(search());
  };
/** Searches again if the departure date has passed. */
export const refreshPastSearch = (): Thunk => (dispatch, getState) => {
  const { searchCriteria } = getState().Flight.search;
  // A departure today still counts as current; only an earlier day starts a new search.
  if (!searchCriteria || searchCriteria.date.departure >= today()) return;
  // The part of `search` before its first await runs at once, so the old offers are already
  // cleared when the toast is dispatched.
  void dispatch(search());
  dispatch(showDayPassedToast());
};

/** Selects an offer by index. Opens the next screen when the selection is complete. */
export const setChosenFlight =
  (index: number): Thunk =>
  (dispatch, getState) => {
    const { base, searchCriteria } = getState().Flight.search;
    const { results } = base;
    if (!results) return;
    // Must be read before the dispatch below. Once the departure is stored the selector turns
    // true, and the first pick of a round trip would pass for the return.
    const isReturn = selectIsChoosingReturn(getState());
    // Pairs each list with its action, so an offer cannot end up in the place of another kind.
    const [offers, action] = results.isBundle
      ? ([results.bundles, SET_CHOSEN_BUNDLE_FLIGHT] as const)
      : isReturn
        ? ([results.returns, SET_CHOSEN_RETURN_FLIGHT] as const)
        : ([results.departures, SET_CHOSEN_DEPARTURE_FLIGHT] as const);
    // `index` is a position in the stored list, not in a sorted or filtered view. An index outside
    // the list finds nothing and is ignored.
    const offer = offers[index];
    if (!offer) return;
    dispatch(action(offer));
    // On a round trip the first pick leaves this false and the screen stays open for the return;
    // the second pick completes the choice. Bundles and one-way trips need a single pick.
    const isComplete = results.isBundle || isReturn || !results.isRoundTrip;
    if (isComplete) dispatch(navigate(searchCriteria?.isReissue ? 'ReissueSendOffer' : 'FlightPassengers'));
  };
export const openPriceChart = () => navigate('FlightPriceChart');
