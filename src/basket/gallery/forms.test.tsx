import { configureStore } from '@reduxjs/toolkit';
import { act, fireEvent, render, screen, within } from '@testing-library/react-native';
import { Alert } from 'react-native';
import { Provider } from 'react-redux';
import { errorTexts } from '@/core/errorTexts';
import { texts as coreTexts } from '@/core/texts';
import { UserModel } from '@/core/user';
import { device } from '@/platform/device';
import { texts } from '../texts';
import { FlightForms } from './Forms';

// No server here
jest.mock('@/core/useMemberDetails', () => ({ useMemberDetails: () => {} }));

const languages = Object.fromEntries(
  Object.entries({ ...coreTexts, ...errorTexts, ...texts }).map(([key, [, english]]) => [`${key}en`, english]),
);
const kerem = {
  Type: 0,
  Gender: 0,
  FirstName: 'Kerem Ali',
  LastName: 'Demir',
  BirthDate: '1986-09-02T00:00:00',
  CitizenNo: '10000000078',
  Nationality: 'TR',
  PassportNo: 'U10987654',
  PassportValidDate: '2026-09-04T00:00:00',
};
const user = UserModel({
  languageCode: 'en',
  loginStatus: 2,
  firstName: 'Ayşe',
  lastName: 'Kaya',
  citizenNo: '10000000146',
  birthDate: '1988-04-12T00:00:00',
  nationality: 'TR',
  phoneNumber: '+49-15112345678',
});
const state = {
  SessionTracer: { user },
  StaticData: {
    languages: { values: languages },
    countries: {
      values: { TR: { CountryCode: 'TR', PhonePrefix: '+90' }, DE: { CountryCode: 'DE', PhonePrefix: '+49' } },
    },
    localizedCountries: { values: { TRen: 'Turkey', DEen: 'Germany' } },
  },
  Flight: { passengers: { history: { passengers: [kerem], contacts: [] } } },
};
const open = (start = state) => {
  const store = configureStore({
    reducer: (now: typeof state = start, { type, account = user }: { type: string; account?: UserModel }) =>
      type === 'signedIn' ? { ...state, SessionTracer: { user: account } } : now,
    middleware: (all) => all({ immutableCheck: false }),
  });
  render(
    <Provider store={store}>
      <FlightForms />
    </Provider>,
  );
  return store;
};
const press = (name: string | RegExp) => fireEvent.press(screen.getByRole('button', { name }));

afterEach(() => jest.restoreAllMocks());

test.each(['android', 'ios'] as const)('%s: fills in an earlier traveller and rejects an expired passport', (os) => {
  jest.useFakeTimers({ now: new Date('2026-12-24T12:00:00Z') });
  jest.replaceProperty(device, 'reportedOs', os);
  const alert = jest.spyOn(Alert, 'alert').mockImplementation((...given) => given[3]?.onDismiss?.());
  open();
  const [first, second] = screen.getAllByTestId(/^Passenger \d \(adult/);
  fireEvent.changeText(within(first!).getByLabelText('Passport no.'), 'U-1 2');
  expect(screen.getByDisplayValue('U12')).toBeOnTheScreen();
  const selectDay = (day: string) =>
    fireEvent(screen.UNSAFE_getByType('DateTimePicker' as never), 'valueChange', {}, new Date(day));
  fireEvent.press(within(first!).getByRole('button', { name: /^Passport valid until/ }));
  selectDay('2030-01-31');
  expect(within(first!).getByText('31.01.2030')).toBeOnTheScreen();
  // The iOS wheel stays open; the Android dialog closes on select
  expect(screen.UNSAFE_queryAllByType('DateTimePicker' as never)).toHaveLength(os === 'ios' ? 1 : 0);

  fireEvent.press(within(second!).getByRole('button', { name: /your previous passengers/ }));
  press(/U10987654/);
  expect(within(second!).getByDisplayValue('KeremAli')).toBeOnTheScreen();
  press('OK');
  act(() => void jest.runOnlyPendingTimers());
  act(() => void jest.runOnlyPendingTimers());
  const message = languages.ErrorCodeBookingFillPassportValidDateen!;
  expect(within(second!).getByText(message)).toBeOnTheScreen();
  expect(alert.mock.calls.map(([, text]) => text)).toEqual([message]);
});

test.each([
  ['the member’s', 'ayşe', ['ayşe', 'Kaya', '10000000146']],
  ['different', 'Fatma', ['Fatma', '', '']],
])('signing in fills untouched fields if the typed name is %s', (_, typed, expected) => {
  const store = open({ ...state, SessionTracer: { user: UserModel({ languageCode: 'en' }) } });
  const [first] = screen.getAllByTestId(/^Passenger \d \(adult/);
  const field = (name: string) => within(first!).getByLabelText(name).props.value;
  fireEvent.changeText(within(first!).getByLabelText('First name'), typed);
  const phone = screen.getByLabelText('Mobile phone');
  fireEvent.changeText(phone, '+90 532 123 45 67');
  const email = screen.getByLabelText(/^E.mail/);
  fireEvent.changeText(email, 'fatma@example.com');
  act(() => void store.dispatch({ type: 'signedIn' }));
  expect([field('First name'), field('Surname'), field('Turkish ID number')]).toEqual(expected);
  expect(phone).toHaveProp('value', '5321234567');
  expect(email).toHaveProp('value', 'fatma@example.com');
  expect(screen.getByRole('button', { name: /\+90$/ })).toBeOnTheScreen();
});

test('keeps the nationality of travellers with an ID number when a German signs in', () => {
  const store = open({ ...state, SessionTracer: { user: UserModel({ languageCode: 'en' }) } });
  const [first, second] = screen.getAllByTestId(/^Passenger \d \(adult/);
  fireEvent.changeText(within(second!).getByLabelText('Turkish ID number'), '10000000078');
  act(() => void store.dispatch({ type: 'signedIn', account: { ...user, citizenNo: '', nationality: 'DE' } }));
  expect(within(first!).queryByLabelText('Turkish ID number')).toBeNull();
  expect(within(second!).getByLabelText('Turkish ID number')).toHaveProp('value', '10000000078');
});

test('keeps a calling code that was entered before the member’s details arrive', () => {
  const store = open({ ...state, SessionTracer: { user: UserModel({ languageCode: 'en' }) } });
  fireEvent.changeText(screen.getByLabelText('Mobile phone'), '+49');
  act(() => void store.dispatch({ type: 'signedIn', account: { ...user, phoneNumber: '' } }));
  expect(screen.getByRole('button', { name: /\+49$/ })).toBeOnTheScreen();
});

test('requires the ID number of Turkish citizens before the countries have loaded', () => {
  jest.spyOn(Alert, 'alert').mockImplementation();
  const countries = { values: {} as typeof state.StaticData.countries.values };
  open({ ...state, StaticData: { ...state.StaticData, countries } });
  const [, second] = screen.getAllByTestId(/^Passenger \d \(adult/);
  press('OK');
  expect(within(second!).getByLabelText('Turkish ID number')).toBeOnTheScreen();
  expect(within(second!).getByText(languages.ErrorCodeCitizenNoMandatoryForTurkishCitizensen!)).toBeOnTheScreen();
});
