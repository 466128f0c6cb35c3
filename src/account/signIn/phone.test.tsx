import { configureStore } from '@reduxjs/toolkit';
import { fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { device } from '@/platform/device';
import { LoginScreen } from './LoginScreen';

// Native components, which the browser tests never render.

const open = (os: 'android' | 'ios') => {
  jest.replaceProperty(device, 'reportedOs', os);
  const state = {
    SessionTracer: { user: { languageCode: 'tr' } },
    StaticData: { languages: { values: { UserEmailtr: 'E-posta', UserLogInWithAppletr: 'Apple ile Giriş yap' } } },
  };
  render(
    <Provider store={configureStore({ reducer: () => state })}>
      <LoginScreen />
    </Provider>,
  );
};

test.each([
  ['android', 0],
  ['ios', 1],
] as const)('%s shows %i buttons for Apple sign-in', (os, count) => {
  open(os);
  expect(screen.queryAllByText('Apple ile Giriş yap')).toHaveLength(count);
  fireEvent.changeText(screen.getByLabelText(/^E.posta$/), 'a@b.example');
  expect(screen.getByDisplayValue('a@b.example')).toBeOnTheScreen();
});
