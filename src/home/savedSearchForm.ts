import type { Thunk } from '@/core/state';
import { read, write } from '@/core/storage';
import { SET_BUS_SEARCH_FORM_DEPATURE_DATE } from '@/criteria/busForm';
import {
  SET_SEARCH_FORM_TRIP_TYPE,
  setDepartureDate,
  setNonStop,
  setPassengerAndClass,
  setRefundable,
  setReturnDate,
} from '@/criteria/flightForm';
import {
  SET_SEARCH_CRITERIA_LOCATION,
  SET_SEARCH_FORM_CHECK_IN_DATE,
  SET_SEARCH_FORM_CHECK_OUT_DATE,
  SET_SEARCH_FORM_GUEST,
} from '@/criteria/hotelForm';
import { selectSearchForms } from '@/criteria/searchForm';
import { onBackground } from '@/platform/onBackground';

export type Tab = 'flight' | 'bus' | 'hotel';
interface SavedSearchForm {
  /** When the form was saved, in milliseconds. */
  readonly at: number;
  readonly tab: Tab;
  readonly forms: ReturnType<typeof selectSearchForms>;
}
const hour = 60 * 60 * 1000;

let currentTab: Tab = 'flight';
let initialTab: Tab = 'flight';
export const setCurrentTab = (tab: Tab) => {
  currentTab = tab;
};
/** Returns the saved tab once. */
export const takeInitialTab = () => {
  const tab = initialTab;
  initialTab = 'flight';
  setCurrentTab(tab);
  return tab;
};

/** Saves the search form on leaving the app and restores it within an hour. */
export const persistSearchForm = (): Thunk<Promise<void>> => async (dispatch, getState) => {
  onBackground(() =>
    write(
      { at: Date.now(), tab: currentTab, forms: selectSearchForms(getState()) } satisfies SavedSearchForm,
      'LEFT_SEARCH_FORM',
    ),
  );
  const saved = await read<SavedSearchForm>('LEFT_SEARCH_FORM');
  if (!saved || Date.now() - saved.at > hour) return;
  const { flight, bus, hotel } = saved.forms;
  const actions = [
    SET_SEARCH_FORM_TRIP_TYPE(flight.tripType),
    setDepartureDate(flight.date.departure),
    setReturnDate(flight.date.return),
    setPassengerAndClass(flight.preferences.passengerAndClass),
    setNonStop(flight.preferences.nonStop),
    setRefundable(flight.preferences.refundable),
    SET_BUS_SEARCH_FORM_DEPATURE_DATE(bus.date.departure),
    SET_SEARCH_CRITERIA_LOCATION(hotel.location),
    SET_SEARCH_FORM_CHECK_IN_DATE(hotel.date.checkIn),
    SET_SEARCH_FORM_CHECK_OUT_DATE(hotel.date.checkOut),
    SET_SEARCH_FORM_GUEST(hotel.preferences.guests),
  ];
  for (const action of actions) dispatch(action);
  initialTab = saved.tab;
};
