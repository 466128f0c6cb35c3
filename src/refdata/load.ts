import dayjs from 'dayjs';
import * as dictionary from '@/core/dictionary';
import { insist } from '@/core/referenceList';
import { get, post, type Reply } from '@/core/requests';
import { API_CALL, type SecurityHeaderModel } from '@/core/session';
import {
  STATIC_DATA_DEFAULT_UPDATE_DATE,
  URL_GET_BILLING_CITIES,
  URL_GET_BILLING_TAX_OFFICES,
  URL_STATIC_DATA_UPDATES,
} from '@/core/settings';
import type { Step } from '@/core/state';
import { write } from '@/core/storage';
import { wait } from '@/core/wait';
import * as currency from './currency';
import * as lists from './lists';
import type * as rows from './models';
import { SET_STATIC_DATA_LAST_UPDATE_DATE } from './slice';

interface Changes {
  readonly Languages?: readonly dictionary.DictionaryRow[];
  readonly Airports?: readonly rows.AirportRow[];
  readonly LocalizedAirports?: readonly rows.LocalizedAirportRow[];
  readonly LocalizedAirportCities?: readonly rows.LocalizedAirportCityRow[];
  readonly Airlines?: readonly rows.AirlineRow[];
  readonly LocalizedAirlines?: readonly rows.LocalizedAirlineRow[];
  readonly Countries?: readonly rows.CountryRow[];
  readonly LocalizedCountries?: readonly rows.LocalizedCountryRow[];
}
/** Goes without a version and a session. */
export const getStaticDataUpdates = (request: { readonly lastUpdateDate: string }) =>
  post(URL_STATIC_DATA_UPDATES, undefined, request, (changes: Changes = {}) => changes, { isBare: true });
export const getTaxOfficeData = () =>
  get(URL_GET_BILLING_TAX_OFFICES, undefined, (taxOffices?: readonly rows.TaxOfficeRow[]) => ({ taxOffices }));
export const getCityData = (_: unknown, header: SecurityHeaderModel) =>
  get(URL_GET_BILLING_CITIES, header, (cities?: readonly rows.CityRow[]) => ({ cities }));

/** Asks for all changes since the same day each time: they are applied to whatever was loaded. */
const updateLists = (): Step<Promise<void>> => async (dispatch) => {
  const { data: changes = {} } = await dispatch(
    API_CALL(getStaticDataUpdates, { lastUpdateDate: STATIC_DATA_DEFAULT_UPDATE_DATE }),
  );
  for (const step of [
    dictionary.update(changes.Languages),
    lists.airports.update(changes.Airports),
    lists.localizedAirports.update(changes.LocalizedAirports),
    lists.localizedAirportCities.update(changes.LocalizedAirportCities),
    lists.airlines.update(changes.Airlines),
    lists.localizedAirlines.update(changes.LocalizedAirlines),
    lists.countries.update(changes.Countries),
    lists.localizedCountries.update(changes.LocalizedCountries),
  ]) {
    await dispatch(step);
    await wait();
  }
  const today = `${dayjs().format('YYYYMMDD')}T0000Z`;
  void write(today, 'STATIC_DATA_LAST_UPDATE_DATE');
  dispatch(SET_STATIC_DATA_LAST_UPDATE_DATE(today));
};
/** Invoices need both lists, and none is built in: without a reply they are asked for again. */
const heard = <Data>({ data, failure }: Reply<Data>) => {
  if (failure === 'silence') throw new Error('No reply');
  return data;
};
const updateTaxOffices = (): Step<Promise<void>> => async (dispatch) => {
  const data = heard(await dispatch(API_CALL(getTaxOfficeData)));
  await dispatch(lists.taxOffices.update(data?.taxOffices));
};
const updateCities = (): Step<Promise<void>> => async (dispatch) => {
  const data = heard(await dispatch(API_CALL(getCityData)));
  await dispatch(lists.cities.update(data?.cities));
};

/** Texts first, since every screen waits for them; the server's changes when all is there. */
export const load =
  (afterDictionary: () => unknown): Step<Promise<void>> =>
  async (dispatch) => {
    await dispatch(dictionary.load());
    await wait();
    await afterDictionary();
    // Not awaited: without a network this takes a minute, and the names are needed before
    const rates = dispatch(currency.load());
    await wait();
    await dispatch(lists.airports.load());
    await dispatch(lists.localizedAirports.load());
    await dispatch(lists.localizedAirportCities.load());
    await dispatch(lists.airlines.load());
    await dispatch(lists.localizedAirlines.load());
    await dispatch(lists.countries.load());
    await dispatch(lists.taxOffices.load());
    await dispatch(lists.cities.load());
    await dispatch(lists.localizedCountries.load());
    await rates;
    void dispatch(insist(updateLists));
    void dispatch(insist(updateTaxOffices));
    void dispatch(insist(updateCities));
  };
