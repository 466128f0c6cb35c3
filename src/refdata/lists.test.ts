import { configureStore } from '@reduxjs/toolkit';
import type { Dispatch, RootState } from '@/core/state';
import { write } from '@/core/storage';
import { UserModel } from '@/core/user';
import { airports, countries, localizedAirports, localizedCountries, taxOffices } from './lists';
import type { TaxOfficeModel } from './models';
import { getCountryWithCountryCode, getSortedCountries, getSortedTaxOffices } from './pickers';
import { StaticData } from './slice';

const mockStored = new Map<string, unknown>();
jest.mock('@/platform/storage', () => ({
  get: async (key: string) => mockStored.get(key),
  set: async (key: string, value: unknown) => mockStored.set(key, JSON.parse(JSON.stringify(value))),
}));

const start = (user: Partial<UserModel> = {}) => {
  const store = configureStore({
    reducer: { StaticData, SessionTracer: (state = { user: UserModel(user) }) => state },
    middleware: (all) => all({ immutableCheck: false, serializableCheck: false }),
  });
  return {
    dispatch: store.dispatch as unknown as Dispatch,
    lists: () => (store.getState() as unknown as RootState).StaticData,
  };
};
const office = (Code: string, Name: string): TaxOfficeModel => ({ Id: 1, Code, Name, City: 'İzmir', UyumSoftId: 7 });

beforeEach(() => mockStored.clear());

test('loads the built-in lists without storing them, but prefers a stored list', async () => {
  const first = start();
  await first.dispatch(airports.load());
  await first.dispatch(localizedAirports.load());
  const { SAW } = first.lists().airports.values;
  expect(SAW).toMatchObject({ CityCode: 'IST', CountryCode: 'TR', TimeZone: 'Europe/Istanbul' });
  expect(first.lists().localizedAirports.values.SAWtr).toBe('Sabiha Gökçen');
  expect(mockStored.size).toBe(0);

  await write({ QQQ: { AirportCode: 'QQQ' } }, 'STATIC_DATA_AIRPORTS');
  const second = start();
  await second.dispatch(airports.load());
  expect(Object.keys(second.lists().airports.values)).toEqual(['QQQ']);
});

test.each([
  [[1, null, 'xy', ['QQQtr', 'Yeni']], 'Yeni'],
  ['QQQtr', undefined],
  [{}, undefined],
])('tolerates a corrupt list: %j', async (stored, name) => {
  await write(stored, 'STATIC_DATA_LOCALIZED_AIRPORTS');
  const { dispatch, lists } = start();
  await dispatch(localizedAirports.load());
  const { SAWtr, QQQtr } = lists().localizedAirports.values;
  expect([SAWtr, QQQtr]).toEqual(['Sabiha Gökçen', name]);
});

test('applies updates from the server, with language codes in either case', async () => {
  const { dispatch, lists } = start();
  await dispatch(localizedAirports.load());
  const row = { AirportCode: 'ADA', AirportName: 'Eski', OperationType: 2 };
  await dispatch(
    localizedAirports.update([
      { ...row, LanguageCode: 'TR' },
      { ...row, LanguageCode: 'tr', AirportName: 'Yeni' },
      { ...row, LanguageCode: 'EN', OperationType: 3 },
      { ...row, AirportCode: 'QQQ', LanguageCode: 'DE' },
    ]),
  );
  const { ADAtr, ADAen, ADATR, QQQde } = lists().localizedAirports.values;
  expect([ADAtr, ADAen, ADATR, QQQde]).toEqual(['Yeni', undefined, undefined, 'Eski']);
  const next = start();
  await next.dispatch(localizedAirports.load());
  expect(next.lists().localizedAirports.values).toEqual(lists().localizedAirports.values);
});

test('stores all tax offices, whatever their operation type', async () => {
  const first = start();
  await first.dispatch(taxOffices.load());
  expect(first.lists().taxOffices).toEqual({ isFilled: true, values: {} });
  const rows = [office('35', 'Konak'), { ...office('06', 'Çankaya'), OperationType: 3 }, office('', 'Yok')];
  await first.dispatch(taxOffices.update(rows));
  const second = start();
  await second.dispatch(taxOffices.load());
  expect(second.dispatch(getSortedTaxOffices())).toEqual([
    { code: '35', city: 'İzmir', id: 1, name: 'Konak', uyumSoftId: 7, index: 0 },
    { code: '06', city: 'İzmir', id: 1, name: 'Çankaya', uyumSoftId: 7, index: 1 },
  ]);
});

test('lists countries with a calling code, sorted by name; unnamed ones come last', async () => {
  const { dispatch } = start({ languageCode: 'de' });
  const prefixes = { TR: '+90', XX: '+1', AQ: undefined, AT: '+43', DE: '+49' };
  const values = Object.entries(prefixes).map(([CountryCode, PhonePrefix]) => [
    CountryCode,
    { CountryCode, PhonePrefix, ContinentCode: '' },
  ]);
  dispatch(countries.set(Object.fromEntries(values)));
  await dispatch(localizedCountries.load());
  const items = dispatch(getSortedCountries());
  expect(items.map(({ name }) => name)).toEqual(['Deutschland', 'Türkei', 'Österreich', undefined]);
  expect(items[1]).toEqual({ zipCode: '+90', name: 'Türkei', code: 'TR', index: 1 });
  expect(dispatch(getCountryWithCountryCode('at'))).toBe(items[2]);
  expect(dispatch(getCountryWithCountryCode('AQ'))).toBe(items[1]);
  expect(dispatch(getCountryWithCountryCode(''))).toEqual({});
});
