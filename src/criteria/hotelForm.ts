/*
 * Keeps the values of the hotel search form in the store, with one reducer each for the place, the
 * dates and the preferences. It also listens to actions of the flight form, so a single dispatch
 * of the history or the refundable flag updates both forms. The dates move together when
 * `DAY_HAS_COME` arrives, which keeps the length of the stay.
 */
import { combineReducers, createAction, createReducer } from '@reduxjs/toolkit';
import { addDays, type Day, toDay } from '@/core/day';
import { SET_SEARCH_FORM_REFUNDABLE, SET_SEARCH_HISTORY } from './flightForm';
import { DAY_HAS_COME, moveToFuture } from './passedDays';
import { GuestTypes } from './passengers';
import { type AirportAutoCompleteItem, HotelAutoCompleteItem } from './places';

/** The history also gets the choices of the flight form, so it may contain airports. */
export interface HotelPlace {
  readonly location: HotelAutoCompleteItem;
  readonly history: readonly (HotelAutoCompleteItem | AirportAutoCompleteItem)[];
}
/** `id`: a guest type. `ages`: undefined where no age is chosen yet. */
export interface GuestGroup {
  /**
   * The id comes from `GuestTypes`, where an adult is 1, not from `PaxTypes`, where an adult is 0.
   */
  readonly id: number;
  readonly count: number;
  /**
   * Matched to the children by position. `count` decides how many there are: with a count of 2 and
   * ages of [5], `getGuestAges` returns 5 and 0.
   */
  readonly ages?: readonly (number | undefined)[];
}
export interface HotelSearchForm {
  readonly location: HotelPlace;
  readonly date: { readonly checkIn: Day; readonly checkOut: Day };
  readonly preferences: {
    /** One group per guest type, adults first. */
    readonly guests: readonly GuestGroup[];
    readonly refundable: boolean;
    /** Only set in the criteria of a search. */
    readonly searchPreferences?: { readonly [name: string]: unknown };
  };
}

/**
 * Merged into the state, so a payload with only `location` keeps the history.
 */
export const SET_SEARCH_CRITERIA_LOCATION = createAction<Partial<HotelPlace>>('SET_SEARCH_CRITERIA_LOCATION');
export const SET_SEARCH_FORM_CHECK_IN_DATE = createAction<Day>('SET_SEARCH_FORM_CHECK_IN_DATE');
export const SET_SEARCH_FORM_CHECK_OUT_DATE = createAction<Day>('SET_SEARCH_FORM_CHECK_OUT_DATE');
/**
 * Replaces the whole list, so the payload must include the groups that haven't changed.
 */
export const SET_SEARCH_FORM_GUEST = createAction<readonly GuestGroup[]>('SET_SEARCH_FORM_GUEST');

/**
 * `HotelAutoCompleteItem` fills in the fields not given here, such as a `CityId` of 0.
 */
const initialLocation: HotelPlace = {
  location: HotelAutoCompleteItem({ id: 'antalya', label: 'Antalya', value: 'Antalya' }),
  history: [],
};
const utcToday = toDay(new Date());
/**
 * The child group exists from the start with a count of 0, which adds no guest when the groups are
 * expanded.
 */
const initialPreferences: HotelSearchForm['preferences'] = {
  guests: [
    { id: GuestTypes.ADULT.id, count: 1 },
    { id: GuestTypes.CHILD.id, count: 0, ages: [] },
  ],
  refundable: false,
};

/**
 * The default stay is four nights from tomorrow, counted from the day the module was loaded.
 */
export const hotelForm = combineReducers({
  location: createReducer(initialLocation, (on) =>
    on
      .addCase(SET_SEARCH_CRITERIA_LOCATION, (state, { payload }) => ({ ...state, ...payload }))
      .addCase(SET_SEARCH_HISTORY, (state, { payload }) => ({ ...state, history: payload })),
  ),
  date: createReducer({ checkIn: addDays(utcToday, 1), checkOut: addDays(utcToday, 5) }, (on) =>
    on
      .addCase(SET_SEARCH_FORM_CHECK_IN_DATE, (state, { payload }) => ({ ...state, checkIn: payload }))
      .addCase(SET_SEARCH_FORM_CHECK_OUT_DATE, (state, { payload }) => ({ ...state, checkOut: payload }))
      .addCase(DAY_HAS_COME, (state, { payload }) => moveToFuture(state, payload)),
  ),
  preferences: createReducer(initialPreferences, (on) =>
    on
      .addCase(SET_SEARCH_FORM_GUEST, (state, { payload }) => ({ ...state, guests: payload }))
      .addCase(SET_SEARCH_FORM_REFUNDABLE, (state, { payload }) => ({ ...state, refundable: payload })),
  ),
});
