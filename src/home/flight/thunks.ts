/*
 * Holds the thunks behind the flight form. A chosen place goes into the form, then into the
 * history, then to storage, from where loadFlightPlaces can bring it back. On submit,
 * startFlightScene passes the open-form check, the campaign check if asked for, and the same-place
 * check before it stores criteria and navigates. Those criteria carry city names in the current
 * language, while the form keeps its texts as chosen.
 */
import { withBusyOverlay } from '@/core/busyOverlay';
import { today } from '@/core/day';
import { getLanguage } from '@/core/dictionary';
import { handleApiError } from '@/core/errors';
import { navigate } from '@/core/navigation';
import { showMessage } from '@/core/popups';
import { askToSignIn } from '@/core/requireSignIn';
import { isError } from '@/core/serverError';
import { queryApi } from '@/core/session';
import type { Thunk } from '@/core/state';
import { write } from '@/core/storage';
import { userIsMember } from '@/core/user';
import { validateCampaignCode } from '@/criteria/campaignCode';
import { type FlightSearchForm, SET_SEARCH_CRITERIA_ROUTES, SET_SEARCH_HISTORY } from '@/criteria/flightForm';
import { SET_FLIGHT_SEARCH_CRITERIA } from '@/criteria/flightSearch';
import { addToHistory } from '@/criteria/history';
import { DAY_HAS_COME } from '@/criteria/passedDays';
import { AirportAutoCompleteItem } from '@/criteria/places';
import { selectSearchForms } from '@/criteria/searchForm';
import { selectNames } from '@/refdata/names';
import { isSearchFormOpen } from '../isSearchFormOpen';
import { loadStoredRoute } from '../loadStoredRoute';
import { localizePlace } from './localizePlace';

/**
 * Gives the form at the moment of the dispatch. A form read earlier does not show later changes,
 * so the thunks below dispatch this again after each change they depend on.
 */
const getForm: Thunk<FlightSearchForm> = (_, getState) => selectSearchForms(getState()).flight;

/**
 * One body serves both sides: the computed key [side] makes the action carry just the place that
 * was chosen.
 */
const setPlace =
  (side: 'origin' | 'destination') =>
  (item: object): Thunk =>
  (dispatch) => {
    const place = AirportAutoCompleteItem(item);
    dispatch(SET_SEARCH_CRITERIA_ROUTES({ [side]: place }));
    const { history } = dispatch(getForm).originDestination;
    const next = addToHistory(history, place, 'code');
    // addToHistory signals a change by returning another array, so an equal reference needs no
    // dispatch.
    if (next !== history) dispatch(SET_SEARCH_HISTORY(next));
    // Must follow both dispatches, since it writes the route with its history as the form now
    // holds them. It is not awaited, so choosing a place does not wait for storage.
    void write(dispatch(getForm).originDestination, 'FLIGHT_SEARCH_CRITERIA_ORIGIN_DESTINATION');
  };
export const setOrigin = setPlace('origin');
export const setDestination = setPlace('destination');

/** Restores the places of the last search. */
export const loadFlightPlaces = (): Thunk<Promise<void>> => async (dispatch) => {
  const route = await loadStoredRoute('FLIGHT_SEARCH_CRITERIA_ORIGIN_DESTINATION', AirportAutoCompleteItem, 'code');
  dispatch(SET_SEARCH_CRITERIA_ROUTES(route));
};

/** For members only. Returns false after showing why the code is invalid. */
const checkCampaignCode = (): Thunk<Promise<boolean>> => async (dispatch, getState) => {
  if (!userIsMember(getState())) {
    // Hands over the search as the follow-up to signing in, with true so that it comes through
    // this check again.
    dispatch(askToSignIn('ErrorCodeCampaignOnlyUsersCanUseCampaigns', startFlightScene(true)));
    return false;
  }
  const { campaign, preferences } = dispatch(getForm);
  if (!campaign.code) {
    dispatch(showMessage('FlightCampaignCodeMissing'));
    return false;
  }
  const { paxes } = preferences.passengerAndClass;
  const call = queryApi(validateCampaignCode, { campaignCode: campaign.code, paxes });
  const reply = await dispatch(withBusyOverlay(call, 'checkCampaignCode'));
  // A missing reply is no approval. This also ends a second press made while the first is being
  // checked, so one code is not validated twice.
  if (!reply) return false;
  const { failure } = reply;
  if (!failure) return true;
  const text = (key: string) => dispatch(getLanguage(key)) ?? '';
  const buttons = [
    { text: text('AutomatedOfferCancel') },
    { text: text('MasterOkayTamamUppercase'), onPress: () => void dispatch(navigate('AccountInfo')) },
  ];
  // This failure is one the user can act on, so its message gets a button to AccountInfo beside a
  // cancel button that does nothing more.
  const isUnverified = isError(failure, 'PhoneNumberIsNotVerifiedForCampaign');
  void dispatch(handleApiError(failure, 'checkCampaignCode', isUnverified ? { buttons } : undefined));
  return false;
};

/** Starts a flight search with a copy of the form. */
export const startFlightScene =
  (showCampaignArea = false): Thunk<Promise<void>> =>
  async (dispatch, getState) => {
    // Evaluated from left to right: no server call is made unless the form is open and the
    // campaign area is shown. The last test repeats the first because the user may leave during
    // that call, and a late answer must not navigate.
    if (!isSearchFormOpen() || (showCampaignArea && !(await dispatch(checkCampaignCode()))) || !isSearchFormOpen())
      return;
    // Dispatched before getForm, so that the criteria are taken from the form as this action
    // leaves it.
    dispatch(DAY_HAS_COME(today()));
    const criteria = dispatch(getForm);
    const { origin, destination } = criteria.originDestination;
    if (origin.code === destination.code) return dispatch(showMessage('FlightSamePlace'));
    const names = selectNames(getState());
    // Builds new objects and leaves the form as it is. For example, "Viyana (VIE)" goes into the
    // criteria as "Vienna (VIE)" if names gives Vienna for VIE; the code stays the same.
    const originDestination = {
      ...criteria.originDestination,
      origin: localizePlace(origin, names),
      destination: localizePlace(destination, names),
    };
    dispatch(SET_FLIGHT_SEARCH_CRITERIA({ ...criteria, originDestination }));
    // Comes after the criteria are stored, so that the screen opens with them in place.
    dispatch(navigate('Flight'));
  };
