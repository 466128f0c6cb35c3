import { combineReducers, configureStore } from '@reduxjs/toolkit';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { UserModel } from '@/core/user';
import { busForm, SET_BUS_SEARCH_FORM_DEPATURE_DATE } from '@/criteria/busForm';
import { texts } from '../texts';
import { BusSearchTab } from './BusSearchTab';

const values = Object.fromEntries(Object.entries(texts).map(([key, [, english]]) => [`${key}en`, english]));

test('updates the date chips after midnight', () => {
  jest.useFakeTimers({ now: new Date('2026-12-24T20:00:00') });
  const store = configureStore({
    reducer: combineReducers({
      StaticData: () => ({ languages: { values } }),
      SessionTracer: () => ({ user: UserModel({ languageCode: 'en' }) }),
      Home: combineReducers({
        base: combineReducers({ homeEntry: combineReducers({ searchForm: combineReducers({ bus: busForm }) }) }),
      }),
    }),
  });
  store.dispatch(SET_BUS_SEARCH_FORM_DEPATURE_DATE('2026-12-25'));
  render(
    <Provider store={store}>
      <BusSearchTab />
    </Provider>,
  );
  const chip = (name: string) => screen.getByRole('radio', { name });
  expect(chip('Tomorrow')).toBeChecked();
  act(() => jest.advanceTimersByTime(14 * 3_600_000));
  expect(chip('Today')).toBeChecked();
  fireEvent.press(chip('Tomorrow'));
  expect(store.getState().Home.base.homeEntry.searchForm.bus.date.departure).toBe('2026-12-26');
  expect(chip('Tomorrow')).toBeChecked();
});
