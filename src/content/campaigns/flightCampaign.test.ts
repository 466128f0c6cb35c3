import type { UnknownAction } from '@reduxjs/toolkit';
import type { Dispatch, Thunk } from '@/core/state';
import { createTestApi, startClient } from '@/core/testBed';

const api = createTestApi();
afterEach(() => api.waitForRequests());

test.each([
  ['an empty list without campaigns', { body: {} }, []],
  ['null for an empty response', { body: '' }, null],
])('stores the result once: %s', async (_, answer, campaigns) => {
  const { dispatch, getState } = startClient();
  const { fillFlightCampaigns, SET_FLIGHT_CAMPAIGNS }: typeof import('./flightCampaign') = require('./flightCampaign');
  api.answers.Campaigns = answer;
  const set: unknown[] = [];
  const hear = (action: UnknownAction | Thunk<unknown>) => {
    if (typeof action === 'function') return dispatch(action);
    if (SET_FLIGHT_CAMPAIGNS.match(action)) set.push(action.payload);
    return action;
  };
  await fillFlightCampaigns()(hear as Dispatch, getState, undefined);
  expect(set).toEqual([campaigns]);
});
