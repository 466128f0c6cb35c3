/*
 * Checks that a component using `useText` draws again only when a text it has read changes. Each
 * `set` dispatches a new dictionary into a small store, and `drawn` counts the renders.
 */
import { combineReducers, configureStore } from '@reduxjs/toolkit';
import { act, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { Provider } from 'react-redux';
import { createDictionary, languages, SET_STATIC_DATA_LANGUAGES, useText } from './dictionary';

const drawn = jest.fn();
function Screen() {
  const text = useText();
  drawn();
  return <Text>{text('Yes')}</Text>;
}

test('re-renders when a text in use changes, but not for other texts', () => {
  const store = configureStore({
    reducer: {
      StaticData: combineReducers({ languages }),
      SessionTracer: () => ({ user: { languageCode: 'en' } }),
    },
    middleware: (all) => all({ immutableCheck: false, serializableCheck: false }),
  });
  // Without `no` the spread adds nothing, so the first dictionary holds `Yes` alone.
  const set = (yes: string, no?: string) =>
    store.dispatch(
      SET_STATIC_DATA_LANGUAGES(
        createDictionary({ Yes: ['Evet', yes, 'Ja'], ...(no && { No: ['Hayır', no, 'Nein'] }) }),
      ),
    );
  set('Yes');
  render(
    <Provider store={store}>
      <Screen />
    </Provider>,
  );
  // The dictionary is a new object here, but the English `Yes` is unchanged, so the count must
  // stay at the first render's 1.
  act(() => void set('Yes', 'No'));
  expect(drawn).toHaveBeenCalledTimes(1);
  act(() => void set('Sure', 'No'));
  expect(screen.getByText('Sure')).toBeOnTheScreen();
});
