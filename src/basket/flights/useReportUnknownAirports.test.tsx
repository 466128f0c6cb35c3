/*
 * Checks the order of events for the hook: silence while the airport list is empty, one report
 * once it is filled, and no second report after another render. A small store switches between the
 * two states, and the flight goes from a listed airport to an unlisted one.
 */
import { configureStore } from '@reduxjs/toolkit';
import { act, renderHook } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { Provider } from 'react-redux';
import { handleUIErrors } from '@/core/errors';
import { createSampleLeg } from '../sampleReply';
import { useReportUnknownAirports } from './useReportUnknownAirports';

// The hook dispatches what this returns, so the mock has to give a plain action; the store rejects
// undefined.
jest.mock('@/core/errors', () => ({ handleUIErrors: jest.fn(() => ({ type: 'reported' })) }));

test('reports an unknown airport once, and only after the list has loaded', () => {
  const names = { values: {} };
  const lists = { localizedAirlines: names, localizedAirports: names, localizedAirportCities: names };
  const getState = (isFilled: boolean) => ({
    SessionTracer: { user: { languageCode: 'en' } },
    StaticData: { ...lists, airports: { isFilled, values: isFilled ? { IST: { CityCode: 'IST' } } : {} } },
  });
  const store = configureStore({
    reducer: (state = getState(false), { type }: { type: string }) => (type === 'loaded' ? getState(true) : state),
  });
  const wrapper = ({ children }: { readonly children: ReactNode }) => <Provider store={store}>{children}</Provider>;
  const { Segments } = createSampleLeg('TK IST 08:00 QQQ 09:00', 1);
  const { rerender } = renderHook(() => useReportUnknownAirports(Segments as never), { wrapper });
  expect(handleUIErrors).not.toHaveBeenCalled();
  act(() => void store.dispatch({ type: 'loaded' }));
  // The text of the missing airports is unchanged here, so this render must not add a call.
  rerender({});
  expect(jest.mocked(handleUIErrors).mock.calls).toEqual([
    [{ message: expect.stringContaining('QQQ') }, undefined, true],
  ]);
});
