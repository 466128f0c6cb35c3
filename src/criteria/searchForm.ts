import { combineReducers } from '@reduxjs/toolkit';
import { type BusSearchForm, busForm } from './busForm';
import { type FlightSearchForm, flightForm } from './flightForm';
import { type HotelSearchForm, hotelForm } from './hotelForm';

declare module '@/core/state' {
  interface HomeEntryState {
    readonly searchForm: {
      readonly flight: FlightSearchForm;
      readonly bus: BusSearchForm;
      readonly hotel: HotelSearchForm;
    };
  }
}

export const searchForm = combineReducers({ flight: flightForm, bus: busForm, hotel: hotelForm });
