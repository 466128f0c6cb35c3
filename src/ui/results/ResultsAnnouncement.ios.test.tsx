import { configureStore } from '@reduxjs/toolkit';
import { act, render } from '@testing-library/react-native';
import { AccessibilityInfo } from 'react-native';
import { Provider } from 'react-redux';
import { UserModel } from '@/core/user';
import { ResultsAnnouncement } from './ResultsAnnouncement';

let mockIsFocused = true;
jest.mock('@react-navigation/native', () => ({ useIsFocused: () => mockIsFocused }));

test('announces the number of results after filtering, even if it is the same, but not for further pages', () => {
  jest.useFakeTimers();
  const announce = jest.spyOn(AccessibilityInfo, 'announceForAccessibilityWithOptions');
  const state = {
    SessionTracer: { user: UserModel() },
    StaticData: { languages: { values: { Foundtr: '{0} bulundu' } } },
  };
  const store = configureStore({ reducer: () => state });
  const results = (count: number, searchKey?: object) => (
    <Provider store={store}>
      <ResultsAnnouncement textKey="Found" count={count} searchKey={searchKey} />
    </Provider>
  );
  const [first, second] = [{ sort: 'price' }, { sort: 'time' }];
  const { rerender } = render(results(0));
  const show = (page: ReturnType<typeof results>, isFocused = true) => {
    announce.mockClear();
    mockIsFocused = isFocused;
    rerender(page);
    act(() => void jest.runAllTimers());
    return announce.mock.calls.map(([words]) => words);
  };
  expect(show(results(15, first))).toEqual(['15 bulundu']);
  expect(show(results(30, first))).toEqual([]);
  // The page with the filters covers the results
  expect(show(results(30, second), false)).toEqual([]);
  expect(show(results(15, second))).toEqual(['15 bulundu']);
  expect(show(results(15, { ...second }))).toEqual(['15 bulundu']);
});
