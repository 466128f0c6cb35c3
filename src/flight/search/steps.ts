import { FirebaseLogFlights } from '@/core/analytics';
import { type Day, today } from '@/core/day';
import { handleApiError } from '@/core/errors';
import { latest, whileOpen } from '@/core/latest';
import { currentRouteName, navigate } from '@/core/navigation';
import { confirm, leadOn } from '@/core/popups';
import { API_CALL } from '@/core/session';
import type { Step } from '@/core/state';
import { setDepartureDate, setReturnDate, setRoundTrip } from '@/criteria/flightForm';
import { type FlightSearchCriteria, SET_FLIGHT_SEARCH_CRITERIA } from '@/criteria/flightSearch';
import { notBefore, sayDayHasPassed } from '@/criteria/passedDays';
import { clearFilterAndSort, resetFilters } from './filters/steps';
import { fetchPriceMessages } from './priceMessages';
import { flightSearch } from './request';
import {
  CLEAR_FLIGHT_BASE,
  SET_CHOSEN_BUNDLE_FLIGHT,
  SET_CHOSEN_DEPARTURE_FLIGHT,
  SET_CHOSEN_RETURN_FLIGHT,
  SET_FLIGHT_SEARCH_LACK,
  SET_FLIGHT_SEARCH_RESULTS,
} from './slice';

const nextSearch = latest();
export const openResults = whileOpen(nextSearch);

/** Searches with the stored criteria, from today on. A refusal ends in a popup that leads back to the form. */
export const search = (): Step<Promise<void>> => async (dispatch, getState) => {
  const isNewest = nextSearch();
  dispatch(CLEAR_FLIGHT_BASE());
  dispatch(clearFilterAndSort());
  dispatch(resetFilters());
  const asked = getState().Flight.search.searchCriteria;
  // Whoever never looked for a flight has a form to fill in first
  if (!asked) return void dispatch(navigate('HomeEntry'));
  const searchCriteria = { ...asked, date: notBefore(asked.date, today()) };
  if (searchCriteria.date !== asked.date) dispatch(SET_FLIGHT_SEARCH_CRITERIA(searchCriteria));
  const { failure, data } = await dispatch(API_CALL(flightSearch, { searchCriteria }));
  if (!isNewest()) return;
  if (failure) {
    dispatch(SET_FLIGHT_SEARCH_LACK('silence'));
    void dispatch(handleApiError(failure, 'search', dispatch(leadOn(navigate('BACK'))), failure === 'silence'));
  } else if (data.results) {
    const { results } = data;
    dispatch(SET_FLIGHT_SEARCH_RESULTS(results));
    dispatch(FirebaseLogFlights(searchCriteria.originDestination));
    void dispatch(fetchPriceMessages(results, isNewest));
  } else dispatch(SET_FLIGHT_SEARCH_LACK('none'));
};

/** Back on the list of returns brings the departures again; else it leaves the results. */
export const onBackPress = (): Step<boolean> => (dispatch, getState) => {
  if (currentRouteName() !== 'SearchResults') return false;
  const { results, chosenFlights } = getState().Flight.search.base;
  if (!results?.isRoundTrip || !chosenFlights.departure) return dispatch(navigate('BACK'));
  dispatch(SET_CHOSEN_DEPARTURE_FLIGHT(null));
  return true;
};

/** A new return date drops the chosen departure: then it asks first. */
export const checkDepartureWillLost =
  (agreed: () => unknown): Step =>
  (dispatch, getState) => {
    if (getState().Flight.search.base.chosenFlights.departure)
      dispatch(confirm('FlightAskOnUserChangedReturnDate', 'MasterNo', 'AutomatedOfferMasterYes', agreed));
    else agreed();
  };

/** The criteria with another day: never before today, and the return never before the departure. */
export const withDate = (criteria: FlightSearchCriteria, date: Day, isDeparture: boolean): FlightSearchCriteria => {
  const first = isDeparture ? today() : criteria.date.departure;
  const day = date < first ? first : date;
  if (isDeparture) {
    const back = criteria.date.return;
    return { ...criteria, date: { departure: day, return: !back || back < day ? day : back } };
  }
  const { oneWay, roundTrip } = criteria.tripType;
  const tripType = { oneWay: { ...oneWay, isSelected: false }, roundTrip: { ...roundTrip, isSelected: true } };
  return { ...criteria, tripType, date: { ...criteria.date, return: day } };
};
/** Moves one of the dates and searches again; the home form follows, unless a ticket changes. */
export const changeDate =
  (date: Day, isDeparture: boolean): Step =>
  (dispatch, getState) => {
    const { searchCriteria } = getState().Flight.search;
    if (!searchCriteria) return;
    const criteria = withDate(searchCriteria, date, isDeparture);
    dispatch(SET_FLIGHT_SEARCH_CRITERIA(criteria));
    if (!criteria.isReissue) {
      dispatch(setDepartureDate(criteria.date.departure));
      dispatch(setReturnDate(criteria.date.return));
      if (!isDeparture) dispatch(setRoundTrip());
    }
    void dispatch(search());
  };
/** Flights of days that have passed are no choice any more. */
export const renewDays = (): Step => (dispatch, getState) => {
  const { searchCriteria } = getState().Flight.search;
  if (!searchCriteria || searchCriteria.date.departure >= today()) return;
  void dispatch(search());
  dispatch(sayDayHasPassed());
};

/** Stores the offer at a place of its stored list; a complete choice opens the next screen. */
export const setChosenFlight =
  (index: number): Step =>
  (dispatch, getState) => {
    const { base, searchCriteria } = getState().Flight.search;
    const { results, chosenFlights } = base;
    if (!results) return;
    const isReturn = results.isRoundTrip && !!chosenFlights.departure;
    const [offers, action] = results.isBundle
      ? ([results.bundles, SET_CHOSEN_BUNDLE_FLIGHT] as const)
      : isReturn
        ? ([results.returns, SET_CHOSEN_RETURN_FLIGHT] as const)
        : ([results.departures, SET_CHOSEN_DEPARTURE_FLIGHT] as const);
    const offer = offers[index];
    if (!offer) return;
    dispatch(action(offer));
    const isComplete = results.isBundle || isReturn || !results.isRoundTrip;
    if (isComplete) dispatch(navigate(searchCriteria?.isReissue ? 'ReissueSendOffer' : 'FlightPassengers'));
  };
export const openPriceChart = () => navigate('FlightPriceChart');
