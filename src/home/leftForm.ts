import type { Step } from '@/core/state';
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
import { selectForm } from '@/criteria/searchForm';
import { onLeave } from '@/platform/leaving';

export type Tab = 'flight' | 'bus' | 'hotel';
interface LeftForm {
  /** In milliseconds. */
  readonly at: number;
  readonly tab: Tab;
  readonly forms: ReturnType<typeof selectForm>;
}
const hour = 60 * 60 * 1000;

let open: Tab = 'flight';
let first: Tab = 'flight';
export const noteTab = (tab: Tab) => {
  open = tab;
};
/** Only the first form goes on with it. */
export const firstTab = () => {
  const tab = first;
  first = 'flight';
  noteTab(tab);
  return tab;
};

/** Whoever only looks something up in another app, for an hour at most, finds the search form as he left it. */
export const keepSearchForm = (): Step<Promise<void>> => async (dispatch, getState) => {
  onLeave(() =>
    write({ at: Date.now(), tab: open, forms: selectForm(getState()) } satisfies LeftForm, 'LEFT_SEARCH_FORM'),
  );
  const left = await read<LeftForm>('LEFT_SEARCH_FORM');
  if (!left || Date.now() - left.at > hour) return;
  const { flight, bus, hotel } = left.forms;
  const choices = [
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
  for (const choice of choices) dispatch(choice);
  first = left.tab;
};
