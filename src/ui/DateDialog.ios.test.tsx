/*
 * Renders the iOS dialog with a constant store and presses its button without touching the wheel.
 * The single date that arrives must therefore come from the button, and the dialog must be
 * dismissed exactly once.
 */
import { configureStore } from '@reduxjs/toolkit';
import { fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { DateDialog } from './DateDialog';

test('the button accepts the date that the wheel shows initially', () => {
  // The key is the one that the dialog looks up, followed by the language code.
  const values = { MasterOkayTamamUppercaseen: 'OK' };
  const state = { SessionTracer: { user: { languageCode: 'en' } }, StaticData: { languages: { values } } };
  const chosen: Date[] = [];
  const dismiss = jest.fn();
  const birthDate = new Date('1990-01-01');
  const range = { minDate: new Date('1900-01-01'), maxDate: new Date('2020-01-01') };
  render(
    <Provider store={configureStore({ reducer: () => state })}>
      <DateDialog
        {...range}
        value={birthDate}
        languageCode="en"
        onDateChange={(date) => chosen.push(date)}
        dismiss={dismiss}
      />
    </Provider>,
  );
  fireEvent.press(screen.getByRole('button', { name: 'OK' }));
  expect(chosen).toEqual([birthDate]);
  expect(dismiss).toHaveBeenCalledTimes(1);
});
