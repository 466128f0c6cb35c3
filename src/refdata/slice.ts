import { combineReducers, createAction, createReducer } from '@reduxjs/toolkit';
import { languages } from '@/core/dictionary';
import type { ReferenceList } from '@/core/referenceList';
import * as lists from './lists';
import type { AirlineModel, AirportModel, CityModel, CountryModel, CurrencyRate, TaxOfficeModel } from './models';

declare module '@/core/state' {
  interface StaticDataState {
    readonly airports: ReferenceList<AirportModel>;
    /** Maps code + language code, "ISTtr", to a name. */
    readonly localizedAirports: ReferenceList<string>;
    readonly localizedAirportCities: ReferenceList<string>;
    readonly airlines: ReferenceList<AirlineModel>;
    readonly localizedAirlines: ReferenceList<string>;
    readonly countries: ReferenceList<CountryModel>;
    readonly localizedCountries: ReferenceList<string>;
    readonly taxOffices: ReferenceList<TaxOfficeModel>;
    readonly cities: ReferenceList<CityModel>;
    readonly currencyRates: { readonly values: readonly CurrencyRate[] };
    readonly extras: { readonly lastUpdateDate: string };
  }
}

export const SET_CURRENCY_RATES = createAction<readonly CurrencyRate[]>('SET_CURRENCY_RATES');
export const SET_STATIC_DATA_LAST_UPDATE_DATE = createAction<string>('SET_STATIC_DATA_LAST_UPDATE_DATE');

export const StaticData = combineReducers({
  languages,
  airports: lists.airports.reducer,
  localizedAirports: lists.localizedAirports.reducer,
  localizedAirportCities: lists.localizedAirportCities.reducer,
  airlines: lists.airlines.reducer,
  localizedAirlines: lists.localizedAirlines.reducer,
  countries: lists.countries.reducer,
  localizedCountries: lists.localizedCountries.reducer,
  taxOffices: lists.taxOffices.reducer,
  cities: lists.cities.reducer,
  currencyRates: createReducer<{ readonly values: readonly CurrencyRate[] }>({ values: [] }, (on) =>
    on.addCase(SET_CURRENCY_RATES, (_, { payload }) => ({ values: payload })),
  ),
  extras: createReducer({ lastUpdateDate: '' }, (on) =>
    on.addCase(SET_STATIC_DATA_LAST_UPDATE_DATE, (_, { payload }) => ({ lastUpdateDate: payload })),
  ),
});
