import { busily } from '@/core/busy';
import { addDays, type Day, today } from '@/core/day';
import { handleApiError } from '@/core/errors';
import { navigate } from '@/core/navigation';
import { showMessage } from '@/core/popups';
import type { Step } from '@/core/state';
import { userLanguage } from '@/core/user';
import { getHotelAutoComplete } from '@/criteria/autocomplete';
import {
  type GuestGroup,
  type HotelPlace,
  SET_SEARCH_CRITERIA_LOCATION,
  SET_SEARCH_FORM_CHECK_IN_DATE,
  SET_SEARCH_FORM_CHECK_OUT_DATE,
  SET_SEARCH_FORM_GUEST,
} from '@/criteria/hotelForm';
import { SET_HOTEL_SEARCH_CRITERIA, SET_HOTEL_SEARCH_RESULTS } from '@/criteria/hotelSearch';
import { DAY_HAS_COME } from '@/criteria/passedDays';
import { GuestTypes } from '@/criteria/passengers';
import { HotelAutoCompleteItem } from '@/criteria/places';
import { selectForm } from '@/criteria/searchForm';
import { isOnForm } from '../onForm';

type Place = HotelPlace['history'][number];
/** Where an airport of an earlier flight is: "İstanbul, Türkiye - Sabiha Gökçen Havalimanı (SAW)". */
export const townOf = ({ label }: Pick<Place, 'label'>) => label.split(',')[0]!.trim();

/** Hotels are in towns: an airport leads to its own. */
export const setLocation =
  (place: Place): Step<Promise<void>> =>
  async (dispatch, getState) => {
    const take = (location: object) =>
      dispatch(SET_SEARCH_CRITERIA_LOCATION({ location: HotelAutoCompleteItem(location) }));
    if (!('code' in place)) return void take(place);
    const find = () => getHotelAutoComplete(userLanguage(getState()), townOf(place));
    const reply = await dispatch(busily(find, 'findTown'));
    if (reply?.failure) return void dispatch(handleApiError(reply.failure, 'findTown'));
    const [town] = reply?.data ?? [];
    if (town) take(town);
    else if (reply) dispatch(showMessage('LabelPlaceNotFound'));
  };

/** A stay has at least one night: the other end moves along. */
export const setStay =
  (date: Day, isCheckIn: boolean): Step =>
  (dispatch, getState) => {
    const { checkIn, checkOut } = selectForm(getState()).hotel.date;
    if (isCheckIn) {
      dispatch(SET_SEARCH_FORM_CHECK_IN_DATE(date));
      if (checkOut <= date) dispatch(SET_SEARCH_FORM_CHECK_OUT_DATE(addDays(date, 1)));
    } else dispatch(SET_SEARCH_FORM_CHECK_OUT_DATE(date > checkIn ? date : addDays(checkIn, 1)));
  };

/** Stores the guests; false when a child's age is missing. */
export const updateGuest =
  (guests: readonly GuestGroup[]): Step<boolean> =>
  (dispatch) => {
    const hasNoAge = ({ id, count, ages }: GuestGroup) =>
      id === GuestTypes.CHILD.id && Array.from({ length: count }, (_, child) => ages?.[child]).includes(undefined);
    if (guests.some(hasNoAge)) {
      dispatch(showMessage('HotelPleaseIndicateChildrenAges'));
      return false;
    }
    dispatch(SET_SEARCH_FORM_GUEST(guests));
    return true;
  };

/** Starts a hotel search with a copy of the form and the traveller's language, currency and nationality. */
export const startHotelSearch = (): Step => (dispatch, getState) => {
  if (!isOnForm()) return;
  dispatch(DAY_HAS_COME(today()));
  const { hotel } = selectForm(getState());
  const { languageCode: language, currencyCode: currency, nationality } = getState().SessionTracer.user;
  const preferences = { ...hotel.preferences, searchPreferences: { language, currency, nationality } };
  dispatch(SET_HOTEL_SEARCH_RESULTS(null));
  dispatch(SET_HOTEL_SEARCH_CRITERIA({ ...hotel, preferences }));
  dispatch(navigate('Hotel'));
};
