/*
 * Carries out the actions of the flight form: choosing and restoring places, checking a campaign
 * code and starting the search. State is read by dispatching form, which returns the flight form
 * as it is at that moment. startFlightScene runs checkCampaignCode when the campaign area is
 * shown, then stores the criteria and navigates. The two refer to each other, because a user who
 * must sign in first is given a new startFlightScene to go on with.
 */
import { askToSignIn } from '@/core/asMember';
import { busily } from '@/core/busy';
import { today } from '@/core/day';
import { getLanguage } from '@/core/dictionary';
import { handleApiError } from '@/core/errors';
import { navigate } from '@/core/navigation';
import { showMessage } from '@/core/popups';
import { isError } from '@/core/serverError';
import { ask } from '@/core/session';
import type { Step } from '@/core/state';
import { write } from '@/core/storage';
import { userIsMember } from '@/core/user';
import { validateCampaignCode } from '@/criteria/campaignCode';
import { type FlightSearchForm, SET_SEARCH_CRITERIA_ROUTES, SET_SEARCH_HISTORY } from '@/criteria/flightForm';
import { SET_FLIGHT_SEARCH_CRITERIA } from '@/criteria/flightSearch';
import { remember } from '@/criteria/history';
import { DAY_HAS_COME } from '@/criteria/passedDays';
import { AirportAutoCompleteItem } from '@/criteria/places';
import { selectForm } from '@/criteria/searchForm';
import { isOnForm } from '../onForm';
import { storedRoute } from '../storedRoute';

const form: Step<FlightSearchForm> = (_, getState) => selectForm(getState()).flight;

const setPlace =
  (side: 'origin' | 'destination') =>
  (item: object): Step =>
  (dispatch) => {
    const place = AirportAutoCompleteItem(item);
    dispatch(SET_SEARCH_CRITERIA_ROUTES({ [side]: place }));
    const { history } = dispatch(form).originDestination;
    // The same array coming back means that the history did not change, so the dispatch below is
    // skipped.
    const next = remember(history, place, 'code');
    if (next !== history) dispatch(SET_SEARCH_HISTORY(next));
    // Reads the form again so that the new place and history are both written. Nothing waits for
    // the write.
    void write(dispatch(form).originDestination, 'FLIGHT_SEARCH_CRITERIA_ORIGIN_DESTINATION');
  };
export const setOrigin = setPlace('origin');
export const setDestination = setPlace('destination');

/** Brings back the places of the last search. */
export const loadFlightPlaces = (): Step<Promise<void>> => async (dispatch) => {
  const route = await storedRoute('FLIGHT_SEARCH_CRITERIA_ORIGIN_DESTINATION', AirportAutoCompleteItem, 'code');
  dispatch(SET_SEARCH_CRITERIA_ROUTES(route));
};

/** Only members have campaign codes; whoever may not go on has been told why. */
const checkCampaignCode = (): Step<Promise<boolean>> => async (dispatch, getState) => {
  // The checks go from cheap to costly: membership, then an empty code, then the server.
  if (!userIsMember(getState())) {
    dispatch(askToSignIn('ErrorCodeCampaignOnlyUsersCanUseCampaigns', startFlightScene(true)));
    return false;
  }
  const { campaign, preferences } = dispatch(form);
  if (!campaign.code) {
    dispatch(showMessage('FlightCampaignCodeMissing'));
    return false;
  }
  const { paxes } = preferences.passengerAndClass;
  const call = ask(validateCampaignCode, { campaignCode: campaign.code, paxes });
  const reply = await dispatch(busily(call, 'checkCampaignCode'));
  // Without a reply the code is not confirmed, so the search stops here.
  if (!reply) return false;
  const { failure } = reply;
  if (!failure) return true;
  const text = (key: string) => dispatch(getLanguage(key)) ?? '';
  const buttons = [
    { text: text('AutomatedOfferCancel') },
    { text: text('MasterOkayTamamUppercase'), onPress: () => void dispatch(navigate('AccountInfo')) },
  ];
  // An unverified phone number gets two buttons of its own, the second leading to AccountInfo.
  // Other failures are passed on without options.
  const isUnverified = isError(failure, 'PhoneNumberIsNotVerifiedForCampaign');
  void dispatch(handleApiError(failure, 'checkCampaignCode', isUnverified ? { buttons } : undefined));
  return false;
};

/** Starts a flight search with a copy of the form. */
export const startFlightScene =
  (showCampaignArea = false): Step<Promise<void>> =>
  async (dispatch) => {
    // The form is checked again after the campaign check, because the user may have left while the
    // server was answering. Without the campaign area nothing is awaited here.
    if (!isOnForm() || (showCampaignArea && !(await dispatch(checkCampaignCode()))) || !isOnForm()) return;
    // Comes before the form is read, so that the criteria include whatever this action changes in
    // it.
    dispatch(DAY_HAS_COME(today()));
    const criteria = dispatch(form);
    const { origin, destination } = criteria.originDestination;
    // Codes are compared, not texts. Equal codes end here, before criteria are stored or the
    // screen changes.
    if (origin.code === destination.code) return dispatch(showMessage('FlightSamePlace'));
    dispatch(SET_FLIGHT_SEARCH_CRITERIA(criteria));
    dispatch(navigate('Flight'));
  };
