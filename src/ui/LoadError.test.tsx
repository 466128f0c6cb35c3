import { combineReducers, configureStore } from '@reduxjs/toolkit';
import { act, render } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { Activity, setIsOnline } from '@/core/activity';
import { UserModel } from '@/core/user';
import { LoadError } from './LoadError';

test('retries once when the phone is back online', () => {
  const state = { SessionTracer: { user: UserModel() }, StaticData: { languages: { values: {} } } };
  const { SessionTracer, StaticData } = state;
  const reducer = combineReducers({ Activity, SessionTracer: () => SessionTracer, StaticData: () => StaticData });
  const store = configureStore({ reducer });
  const retry = jest.fn();
  render(
    <Provider store={store}>
      <LoadError onRetry={retry} />
    </Provider>,
  );
  const connect = (isConnected: boolean) => act(() => void store.dispatch(setIsOnline(isConnected)));
  expect(retry).not.toHaveBeenCalled();
  connect(false);
  expect(retry).not.toHaveBeenCalled();
  connect(true);
  connect(true);
  expect(retry).toHaveBeenCalledTimes(1);
});
