import { createSelector } from '@reduxjs/toolkit';
import { type RootState, type Thunk, useSelector } from '@/core/state';
import { COUNTRY_CODE_TR, userLanguage } from '@/core/user';

export interface CountryItem {
  /** With a plus sign: "+90". */
  readonly zipCode: string;
  readonly name?: string;
  readonly code: string;
  /** Index in the sorted list, used to mark the selected item. */
  readonly index: number;
}

/** Sorts by code unit, like all lists; unnamed items come last. */
const sortByName = <Item extends { readonly name?: string }>(items: readonly Item[]) =>
  [...items]
    .sort(({ name: a = '\uffff' }, { name: b = '\uffff' }) => (a < b ? -1 : a > b ? 1 : 0))
    .map((item, index) => ({ ...item, index }));

const selectSortedCountries = createSelector(
  ({ StaticData }: RootState) => StaticData.countries.values,
  ({ StaticData }: RootState) => StaticData.localizedCountries.values,
  userLanguage,
  (countries, names, languageCode): readonly CountryItem[] =>
    sortByName(
      Object.values(countries).flatMap(({ CountryCode: code, PhonePrefix: zipCode }) =>
        zipCode ? [{ zipCode, name: names[code + languageCode], code }] : [],
      ),
    ),
);
const selectSortedTaxOffices = createSelector(
  ({ StaticData }: RootState) => StaticData.taxOffices.values,
  (offices) =>
    sortByName(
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
const selectSortedCities = createSelector(
  ({ StaticData }: RootState) => StaticData.cities.values,
  (cities) =>
    sortByName(
      Object.values(cities)
        .filter(({ Code }) => Code)
        .map(({ Code: code, Id: id, Name: name, UyumSoftId: uyumSoftId }) => ({ code, id, name, uyumSoftId })),
    ),
);

/** Countries with a calling code, for phone and nationality pickers. */
export const getSortedCountries = (): Thunk<readonly CountryItem[]> => (_, getState) =>
  selectSortedCountries(getState());
export const getSortedTaxOffices = (): Thunk<ReturnType<typeof selectSortedTaxOffices>> => (_, getState) =>
  selectSortedTaxOffices(getState());
export const getSortedCities = (): Thunk<ReturnType<typeof selectSortedCities>> => (_, getState) =>
  selectSortedCities(getState());

export const useCountries = () => useSelector(selectSortedCountries);
export const useTaxOffices = () => useSelector(selectSortedTaxOffices);
export const useCities = () => useSelector(selectSortedCities);

/** The main country of a calling code. */
const mainCountries: { readonly [zipCode: string]: string } = {
  ...{ '+1': 'US', '+7': 'RU', '+39': 'IT', '+44': 'GB', '+47': 'NO', '+61': 'AU', '+64': 'NZ' },
  ...{ '+90': COUNTRY_CODE_TR, '+212': 'MA', '+262': 'RE', '+358': 'FI', '+590': 'GP', '+599': 'CW' },
};
/** The country of a code, or the main one of a calling code, or else Türkiye. */
export const resolveCountry = (countries: readonly CountryItem[], code?: string, zipCode = '') =>
  countries.find((country) => country.code === code) ??
  countries.find((country) => country.code === mainCountries[zipCode]) ??
  countries.find((country) => country.zipCode === zipCode) ??
  countries.find((country) => country.code === COUNTRY_CODE_TR);

/** Türkiye's code is known before the countries have loaded, since it decides whether an ID number is required. */
const selectCallingCode = ({ StaticData }: RootState, code: string): string | undefined =>
  StaticData.countries.values[code]?.PhonePrefix ?? (code === COUNTRY_CODE_TR ? '+90' : undefined);
export const getCallingCode =
  (code: string): Thunk<string | undefined> =>
  (_, getState) =>
    selectCallingCode(getState(), code);
export const useCallingCode = (code: string) => useSelector((state) => selectCallingCode(state, code));

/** Falls back to the phone's country, by its IP address. */
export const getCountryWithCountryCode =
  (code?: string | null): Thunk<CountryItem | Record<string, never>> =>
  (_, getState) => {
    if (!code) return {};
    const find = (wanted: string) =>
      selectSortedCountries(getState()).find((item) => item.code === wanted.toUpperCase());
    return find(code) ?? find(getState().SessionTracer.user.phoneCountry.countryCode) ?? {};
  };

export const getAirline =
  (code: string): Thunk<string | undefined> =>
  (_, getState) =>
    getState().StaticData.localizedAirlines.values[code + getState().SessionTracer.user.languageCode];
