import { configureStore } from '@reduxjs/toolkit';
import { act, render } from '@testing-library/react-native';
import { AccessibilityInfo } from 'react-native';
import { Provider } from 'react-redux';
import { UserModel } from '@/core/user';
import { ResultsAnnouncement } from './ResultsAnnouncement';

test('announces the number of results for new filters, even if it is the same, but not for further pages', () => {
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
  const pages = [results(15, first), results(30, first), results(30, second), results(30, { ...second })];
  for (const page of pages) {
    rerender(page);
    act(() => void jest.runAllTimers());
  }
  expect(announce.mock.calls.map(([words]) => words)).toEqual(['15 bulundu', '30 bulundu', '30 bulundu']);
});
