import { configureStore } from '@reduxjs/toolkit';
import { fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { Provider } from 'react-redux';
import { UserModel } from '@/core/user';
import { NameField, PassportNoField } from './TravellerFields';

const hint = 'Latin letters, please';
const state = {
  SessionTracer: { user: UserModel({ languageCode: 'en' }) },
  StaticData: { languages: { values: { FlightLatinLettersen: hint } } },
};
const open = (Field: typeof NameField) => {
  function Form() {
    const [value, setValue] = useState('');
    return <Field accessibilityLabel="Field" value={value} onChange={setValue} />;
  }
  render(
    <Provider store={configureStore({ reducer: () => state })}>
      <Form />
    </Provider>,
  );
  const type = (key: string) => {
    const field = screen.getByLabelText('Field');
    fireEvent.changeText(field, field.props.value + key);
    return [screen.getByLabelText('Field').props.value, !!screen.queryByText(hint)];
  };
  return (text: string) => [...text].map(type).at(-1);
};

test('asks for Latin letters until the passport number has some', () => {
  const type = open(PassportNoField);
  expect(type('12')).toEqual(['12', false]);
  expect(type('Σ34')).toEqual(['1234', true]);
  expect(type('C')).toEqual(['1234C', false]);
});
test('asks for Latin letters in a name, but accepts others', () => {
  expect(open(NameField)('Иванов')).toEqual(['Иванов', true]);
});
