import { createSelector } from '@reduxjs/toolkit';
import { type RootState, type Step, useSelector } from '@/core/state';
import { COUNTRY_CODE_TR, userLanguage } from '@/core/user';

export interface CountryItem {
  /** The calling code with its plus sign. */
  readonly zipCode: string;
  readonly name?: string;
  readonly code: string;
  /** The place in the sorted list: what a picker marks as chosen. */
  readonly index: number;
}

/** By the letters' codes, as every list of the client; what has no name comes last. */
const sorted = <Item extends { readonly name?: string }>(items: readonly Item[]) =>
  [...items]
    .sort(({ name: a = '\uffff' }, { name: b = '\uffff' }) => (a < b ? -1 : a > b ? 1 : 0))
    .map((item, index) => ({ ...item, index }));

const sortedCountries = createSelector(
  ({ StaticData }: RootState) => StaticData.countries.values,
  ({ StaticData }: RootState) => StaticData.localizedCountries.values,
  userLanguage,
  (countries, names, languageCode): readonly CountryItem[] =>
    sorted(
      Object.values(countries).flatMap(({ CountryCode: code, PhonePrefix: zipCode }) =>
        zipCode ? [{ zipCode, name: names[code + languageCode], code }] : [],
      ),
    ),
);
const sortedTaxOffices = createSelector(
  ({ StaticData }: RootState) => StaticData.taxOffices.values,
  (offices) =>
    sorted(
      Object.values(offices)
        .filter(({ Code }) => Code)
        .map(({ Code: code, City: city, Id: id, Name: name, UyumSoftId: uyumSoftId }) => ({
          code,
          city,
          id,
          name,
          uyumSoftId,
        })),
    ),
);
const sortedCities = createSelector(
  ({ StaticData }: RootState) => StaticData.cities.values,
  (cities) =>
    sorted(
      Object.values(cities)
        .filter(({ Code }) => Code)
        .map(({ Code: code, Id: id, Name: name, UyumSoftId: uyumSoftId }) => ({ code, id, name, uyumSoftId })),
    ),
);

/** The countries that can be called, for pickers of phone codes and nationalities. */
export const getSortedCountries = (): Step<readonly CountryItem[]> => (_, getState) => sortedCountries(getState());
export const getSortedTaxOffices = (): Step<ReturnType<typeof sortedTaxOffices>> => (_, getState) =>
  sortedTaxOffices(getState());
export const getSortedCities = (): Step<ReturnType<typeof sortedCities>> => (_, getState) => sortedCities(getState());

export const useCountries = () => useSelector(sortedCountries);
export const useTaxOffices = () => useSelector(sortedTaxOffices);
export const useCities = () => useSelector(sortedCities);

/** Where most people live who share a calling code. */
const largest: { readonly [zipCode: string]: string } = {
  ...{ '+1': 'US', '+7': 'RU', '+39': 'IT', '+44': 'GB', '+47': 'NO', '+61': 'AU', '+64': 'NZ' },
  ...{ '+90': COUNTRY_CODE_TR, '+212': 'MA', '+262': 'RE', '+358': 'FI', '+590': 'GP', '+599': 'CW' },
};
/** The country of a code; for a bare calling code the largest that has it, else Türkiye. */
export const countryInForce = (countries: readonly CountryItem[], code?: string, zipCode = '') =>
  countries.find((country) => country.code === code) ??
  countries.find((country) => country.code === largest[zipCode]) ??
  countries.find((country) => country.zipCode === zipCode) ??
  countries.find((country) => country.code === COUNTRY_CODE_TR);

/** A country's calling code. */
export const callingCode =
  (code: string): Step<string | undefined> =>
  (_, getState) =>
    getState().StaticData.countries.values[code]?.PhonePrefix;

/** The country of that code, else the one that the phone seems to be in. */
export const getCountryWithCountryCode =
  (code?: string | null): Step<CountryItem | Record<string, never>> =>
  (_, getState) => {
    if (!code) return {};
    const find = (wanted: string) => sortedCountries(getState()).find((item) => item.code === wanted.toUpperCase());
    return find(code) ?? find(getState().SessionTracer.user.phoneCountry.countryCode) ?? {};
  };

export const getAirline =
  (code: string): Step<string | undefined> =>
  (_, getState) =>
    getState().StaticData.localizedAirlines.values[code + getState().SessionTracer.user.languageCode];
