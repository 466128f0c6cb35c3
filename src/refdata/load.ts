import dayjs from 'dayjs';
import * as dictionary from '@/core/dictionary';
import { retryUntilDone } from '@/core/referenceList';
import { list, record } from '@/core/reply';
import { get, post, type Reply } from '@/core/requests';
import { queryApi, type SecurityHeaderModel } from '@/core/session';
import {
  STATIC_DATA_DEFAULT_UPDATE_DATE,
  URL_GET_BILLING_CITIES,
  URL_GET_BILLING_TAX_OFFICES,
  URL_STATIC_DATA_UPDATES,
} from '@/core/settings';
import type { Thunk } from '@/core/state';
import { write } from '@/core/storage';
import { wait } from '@/core/wait';
import * as currency from './currency';
import * as lists from './lists';
import * as rows from './models';
import { SET_STATIC_DATA_LAST_UPDATE_DATE } from './slice';

const StaticDataUpdates = record({
  Languages: list(dictionary.DictionaryRow),
  Airports: list(rows.AirportRow),
  LocalizedAirports: list(rows.LocalizedAirportRow),
  LocalizedAirportCities: list(rows.LocalizedAirportCityRow),
  Airlines: list(rows.AirlineRow),
  LocalizedAirlines: list(rows.LocalizedAirlineRow),
  Countries: list(rows.CountryRow),
  LocalizedCountries: list(rows.LocalizedCountryRow),
});
/** Sent without app version and session. */
export const getStaticDataUpdates = (request: { readonly lastUpdateDate: string }) =>
  post(URL_STATIC_DATA_UPDATES, undefined, request, StaticDataUpdates, { isUnversioned: true });
export const getTaxOfficeData = () => get(URL_GET_BILLING_TAX_OFFICES, undefined, list(rows.TaxOfficeModel));
export const getCityData = (_: unknown, header: SecurityHeaderModel) =>
  get(URL_GET_BILLING_CITIES, header, list(rows.CityModel));

/** Always requests all changes since a fixed date, whatever was loaded. */
const updateLists = (): Thunk<Promise<void>> => async (dispatch) => {
  const { data: changes = {} } = await dispatch(
    queryApi(getStaticDataUpdates, { lastUpdateDate: STATIC_DATA_DEFAULT_UPDATE_DATE }),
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
/** Tax offices and cities aren't built in, so a lost reply is retried. */
const requireReply = <Data>({ data, failure }: Reply<Data>) => {
  if (failure === 'noResponse') throw new Error('No reply');
  return data;
};
const updateTaxOffices = (): Thunk<Promise<void>> => async (dispatch) => {
  const data = requireReply(await dispatch(queryApi(getTaxOfficeData)));
  await dispatch(lists.taxOffices.update(data));
};
const updateCities = (): Thunk<Promise<void>> => async (dispatch) => {
  const data = requireReply(await dispatch(queryApi(getCityData)));
  await dispatch(lists.cities.update(data));
};

/** Loads texts first, since every screen needs them, and the server's changes last. */
export const load =
  (afterDictionary: () => unknown): Thunk<Promise<void>> =>
  async (dispatch) => {
    await dispatch(dictionary.load());
    await wait();
    await afterDictionary();
    // Not awaited here: offline it takes a minute, and the names are needed earlier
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
    dispatch(currency.refreshExchangeRatesOnReturn());
    void dispatch(retryUntilDone(updateLists));
    void dispatch(retryUntilDone(updateTaxOffices));
    void dispatch(retryUntilDone(updateCities));
  };
