/*
 * Combines the flight, bus and hotel forms into one reducer and gives typed access to their state.
 * `combineReducers` passes each action to all three, which lets one action update several forms.
 */
import { combineReducers } from '@reduxjs/toolkit';
import { type RootState, useSelector } from '@/core/state';
import { type BusSearchForm, busForm } from './busForm';
import { type FlightSearchForm, flightForm } from './flightForm';
import { type HotelSearchForm, hotelForm } from './hotelForm';

interface SearchForms {
  readonly flight: FlightSearchForm;
  readonly bus: BusSearchForm;
  readonly hotel: HotelSearchForm;
}
/**
 * `selectSearchForms` reads this field under `Home.base.homeEntry`, so the reducer must be mounted
 * there.
 */
declare module '@/core/state' {
  interface HomeEntryState {
    readonly searchForm: SearchForms;
  }
}

export const searchForm = combineReducers({ flight: flightForm, bus: busForm, hotel: hotelForm });

export const selectSearchForms = ({ Home }: RootState) => Home.base.homeEntry.searchForm;
export const useSearchForm = <Part>(part: (forms: SearchForms) => Part) =>
  useSelector((state) => part(selectSearchForms(state)));
