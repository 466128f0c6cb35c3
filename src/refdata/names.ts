import { createSelector } from '@reduxjs/toolkit';
import { type RootState, useSelector } from '@/core/state';
import { userLanguage } from '@/core/user';

/** Names of airlines, airports and their cities in the user's language. */
export interface Names {
  /** Falls back to the code. */
  readonly airline: (code: string) => string;
  readonly airport: (code: string) => string;
  /** The city that an airport serves; undefined for unknown airports. */
  readonly city: (airportCode: string) => string | undefined;
}

export const selectNames = createSelector(
  ({ StaticData }: RootState) => StaticData.localizedAirlines.values,
  ({ StaticData }: RootState) => StaticData.localizedAirports.values,
  ({ StaticData }: RootState) => StaticData.airports.values,
  ({ StaticData }: RootState) => StaticData.localizedAirportCities.values,
  userLanguage,
  (airlines, localizedAirports, airports, cities, language): Names => ({
    airline: (code) => airlines[code + language] ?? code,
    airport: (code) => localizedAirports[code + language] ?? code,
    city: (code) => {
      const airport = airports[code.toUpperCase()];
      return airport && (cities[airport.CityCode + language] ?? code);
    },
  }),
);
export const useNames = () => useSelector(selectNames);
