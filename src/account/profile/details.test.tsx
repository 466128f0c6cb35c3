import { configureStore } from '@reduxjs/toolkit';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { TextInput } from 'react-native';
import { Provider } from 'react-redux';
import { texts as coreTexts } from '@/core/texts';
import { LoginStatus, UserModel } from '@/core/user';
import { texts } from '../texts';
import { filterNameInput } from './details';
import { ProfileForm } from './ProfileForm';

// Every request fails
jest.mock('@/core/session', () => ({
  ...jest.requireActual('@/core/session'),
  validateAndLogin: () => async () => 'noResponse',
}));

const languages = Object.fromEntries(
  Object.entries({ ...coreTexts, ...texts }).map(([key, [, english]]) => [`${key}en`, english]),
);
const open = (homeAddress: object | null) => {
  const user = UserModel({ languageCode: 'en', loginStatus: LoginStatus.Actual, firstName: 'Ayşe', homeAddress });
  const StaticData = {
    languages: { values: languages },
    countries: { values: {} },
    localizedCountries: { values: {} },
  };
  const state = { SessionTracer: { user, securityHeader: {} }, StaticData, Activity: { isOnline: true } };
  render(
    <Provider store={configureStore({ reducer: () => state })}>
      <ProfileForm />
    </Provider>,
  );
};

test('offers a retry instead of saving if the profile failed to load', async () => {
  open(null);
  fireEvent.press(await screen.findByRole('button', { name: 'Try again' }));
  expect(await screen.findByRole('button', { name: 'Try again' })).toBeOnTheScreen();
  expect(screen.queryByRole('button', { name: 'Save' })).toBeNull();
});
test('offers to save a loaded profile', () => {
  open({});
  expect(screen.getByRole('button', { name: 'Save' })).toBeOnTheScreen();
});

test.each([
  ['Ayşe', 'Ayşe Иван', 'Ayşe Иван'],
  ['Ayşe', 'Ayşe Nur2', 'Ayşe'],
  ['Ayşe', 'A.', 'Ayşe'],
  ['Jean-Piere', 'Jean-Pierre', 'Jean-Pierre'],
  ['JEAN-PIERRE', 'Jean-Pierre', 'Jean-Pierre'],
  ['Jean-Pierre', 'Jean-Pierre-', 'Jean-Pierre'],
  ['Jean-Pierre', 'Jean', 'Jean'],
])('"%s" changed to "%s" becomes "%s"', (old, typed, expected) => {
  expect(filterNameInput(old, typed)).toBe(expected);
});

/** Sends the whole word with each letter, as Android's keyboards do. */
const compose = (field: ReturnType<typeof screen.getByDisplayValue>, word: string) => {
  for (let end = 1; end <= word.length; end += 1) {
    const text = word.slice(0, end);
    act(() => {
      fireEvent(field, 'change', { nativeEvent: { text } });
      fireEvent.changeText(field, text);
    });
    expect(field).toHaveDisplayValue(text);
  }
};
test('keeps a composed name as typed until the field is left, then removes symbols', () => {
  jest.spyOn(TextInput.prototype, 'isFocused').mockReturnValue(true);
  open({});
  const name = screen.getByDisplayValue('Ayşe');
  compose(name, "O'Neill");
  fireEvent(name, 'blur');
  expect(name).toHaveDisplayValue('ONeill');
});
