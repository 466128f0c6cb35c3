/*
 * Keeps the values of the flight search form in the store. Actions go through `combineReducers` to
 * one reducer per group of fields, which replaces or merges its own part and stores the payload as
 * it comes. The `set...` exports are action creators, so their results must be dispatched.
 * `DAY_HAS_COME` is shared with the hotel form and moves both dates together.
 */
import { combineReducers, createAction, createReducer } from '@reduxjs/toolkit';
import { addDays, type Day, toDay } from '@/core/day';
import { DAY_HAS_COME, moveToFuture } from './passedDays';
import type { AirportAutoCompleteItem } from './places';
import { TripType } from './trip';

/**
 * The selection is a flag on each trip type instead of one value, so whoever sets one flag must
 * clear the other.
 */
export interface TripChoice {
  readonly type: (typeof TripType)[keyof typeof TripType];
  readonly isSelected: boolean;
}
export interface TripTypes {
  readonly oneWay: TripChoice;
  readonly roundTrip: TripChoice;
}
export interface FlightRoute {
  readonly origin: AirportAutoCompleteItem;
  readonly destination: AirportAutoCompleteItem;
  /** Oldest first. */
  readonly history: readonly AirportAutoCompleteItem[];
}
/** `paxes`: passenger-type id to count. `cabin`: the `desc` of a cabin class. */
export interface PassengerAndClass {
  /**
   * Object keys are strings at runtime, so an id read back from here is '0', not 0;
   * `getPaxTypeWithId` accepts both.
   */
  readonly paxes: { readonly [paxTypeId: string]: number };
  readonly cabin: string;
}
export interface FlightSearchForm {
  readonly tripType: TripTypes;
  readonly originDestination: FlightRoute;
  /**
   * `return` keeps a date for one-way trips too; `getSearchForm` leaves it out unless the round
   * trip is selected.
   */
  readonly date: { readonly departure: Day; readonly return: Day };
  readonly preferences: {
    readonly passengerAndClass: PassengerAndClass;
    readonly nonStop: boolean;
    readonly refundable: boolean;
  };
  readonly campaign: { readonly code: string };
}

/**
 * A trip type or field left out of the payload keeps its present value, because the reducer
 * spreads the payload over the state.
 */
type Choices = { readonly [Name in keyof TripTypes]?: Partial<TripChoice> };
export const SET_SEARCH_FORM_TRIP_TYPE = createAction<Choices>('SET_SEARCH_FORM_TRIP_TYPE');
/**
 * The payload is merged, so setting only `origin` keeps the destination and the history.
 */
export const SET_SEARCH_CRITERIA_ROUTES = createAction<Partial<FlightRoute>>('SET_SEARCH_CRITERIA_ROUTES');
/** Also sets the history of the hotel form. */
export const SET_SEARCH_HISTORY = createAction<FlightRoute['history']>('SET_SEARCH_HISTORY');
export const SET_SEARCH_FORM_DEPATURE_DATE = createAction<Day>('SET_SEARCH_FORM_DEPATURE_DATE');
export const SET_SEARCH_FORM_RETURN_DATE = createAction<Day>('SET_SEARCH_FORM_RETURN_DATE');
/**
 * Replaces the counts and the cabin as a whole: the payload needs both, and a passenger type
 * missing from it is no longer in the form.
 */
export const SET_SEARCH_FORM_PASSENGER = createAction<PassengerAndClass>('SET_SEARCH_FORM_PASSENGER');
export const SET_SEARCH_FORM_NONSTOP = createAction<boolean>('SET_SEARCH_FORM_NONSTOP');
/** Also sets the hotel form. */
export const SET_SEARCH_FORM_REFUNDABLE = createAction<boolean>('SET_SEARCH_FORM_REFUNDABLE');
export const SET_SEARCH_FORM_CAMPAIGN_CODE = createAction<string>('SET_SEARCH_FORM_CAMPAIGN_CODE');

/**
 * Sets both flags, because the reducer merges each trip type separately; with `oneWay` alone, a
 * selected round trip would stay selected.
 */
export const setOneWay = () =>
  SET_SEARCH_FORM_TRIP_TYPE({ oneWay: { isSelected: true }, roundTrip: { isSelected: false } });
export const setRoundTrip = () =>
  SET_SEARCH_FORM_TRIP_TYPE({ oneWay: { isSelected: false }, roundTrip: { isSelected: true } });
export const setDepartureDate = SET_SEARCH_FORM_DEPATURE_DATE;
export const setReturnDate = SET_SEARCH_FORM_RETURN_DATE;
export const setPassengerAndClass = SET_SEARCH_FORM_PASSENGER;
export const setNonStop = SET_SEARCH_FORM_NONSTOP;
export const setRefundable = SET_SEARCH_FORM_REFUNDABLE;
export const setCampaignCode = SET_SEARCH_FORM_CAMPAIGN_CODE;

/**
 * Computed once, when the module loads. The initial dates don't advance by themselves in a long
 * session; `DAY_HAS_COME` moves them once the departure has passed.
 */
const utcToday = toDay(new Date());
const initialTripType: TripTypes = {
  oneWay: { type: TripType.OneWay, isSelected: true },
  roundTrip: { type: TripType.RoundTrip, isSelected: false },
};
/**
 * Both codes stand for single airports, hence `isCity` is false, and both countries are 'TR', so
 * `isDomestic` is true for this route.
 */
const initialRoute: FlightRoute = {
  origin: {
    code: 'SAW',
    id: 'istanbul-sabiha-gokcen-havalimani',
    label: 'İstanbul, Türkiye - Sabiha Gökçen Havalimanı (SAW)',
    value: 'İstanbul - Sabiha Gökçen (SAW)',
    country: 'TR',
    isCity: false,
  },
  destination: {
    code: 'ESB',
    id: 'ankara-esenboga-havalimani',
    label: 'Ankara, Türkiye - Esenboğa Havalimanı (ESB)',
    value: 'Ankara - Esenboğa (ESB)',
    country: 'TR',
    isCity: false,
  },
  history: [],
};
/**
 * Key 0 is the id of `PaxTypes.ADULT`. The cabin must equal a `desc` in `CabinClass`, since
 * `getCabinClassWithDesc` uses it to find the id for the search.
 */
const oneAdult: PassengerAndClass = { paxes: { 0: 1 }, cabin: 'FlightEconomy' };

/**
 * The trip starts tomorrow and lasts two days by default. When a day arrives, the return date
 * moves by as much as the departure: 10 to 12 May becomes 11 to 13 May if the first possible day
 * is 11 May.
 */
export const flightForm = combineReducers({
  tripType: createReducer(initialTripType, (on) =>
    on.addCase(SET_SEARCH_FORM_TRIP_TYPE, (state, { payload }) => ({
      oneWay: { ...state.oneWay, ...payload.oneWay },
      roundTrip: { ...state.roundTrip, ...payload.roundTrip },
    })),
  ),
  originDestination: createReducer(initialRoute, (on) =>
    on
      .addCase(SET_SEARCH_CRITERIA_ROUTES, (state, { payload }) => ({ ...state, ...payload }))
      .addCase(SET_SEARCH_HISTORY, (state, { payload }) => ({ ...state, history: payload })),
  ),
  date: createReducer({ departure: addDays(utcToday, 1), return: addDays(utcToday, 3) }, (on) =>
    on
      .addCase(SET_SEARCH_FORM_DEPATURE_DATE, (state, { payload }) => ({ ...state, departure: payload }))
      .addCase(SET_SEARCH_FORM_RETURN_DATE, (state, { payload }) => ({ ...state, return: payload }))
      .addCase(DAY_HAS_COME, (state, { payload }) => moveToFuture(state, payload)),
  ),
  preferences: createReducer({ passengerAndClass: oneAdult, nonStop: false, refundable: false }, (on) =>
    on
      .addCase(SET_SEARCH_FORM_PASSENGER, (state, { payload }) => ({ ...state, passengerAndClass: payload }))
      .addCase(SET_SEARCH_FORM_NONSTOP, (state, { payload }) => ({ ...state, nonStop: payload }))
      .addCase(SET_SEARCH_FORM_REFUNDABLE, (state, { payload }) => ({ ...state, refundable: payload })),
  ),
  campaign: createReducer({ code: '' }, (on) =>
    on.addCase(SET_SEARCH_FORM_CAMPAIGN_CODE, (_, { payload }) => ({ code: payload })),
  ),
});
