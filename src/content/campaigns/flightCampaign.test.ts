import type { UnknownAction } from '@reduxjs/toolkit';
import type { Dispatch, Step } from '@/core/state';
import { startClient, testApi } from '@/core/testBed';

const api = testApi();
afterEach(() => api.settled());

test.each([
  ['an answer without campaigns has none', { body: {} }, []],
  ['one that says nothing isn’t one', { body: '' }, null],
])('%s; nobody waits for more', async (_, answer, campaigns) => {
  const { dispatch, getState } = startClient();
  const { fillFlightCampaigns, SET_FLIGHT_CAMPAIGNS }: typeof import('./flightCampaign') = require('./flightCampaign');
  api.answers.Campaigns = answer;
  const set: unknown[] = [];
  const hear = (action: UnknownAction | Step<unknown>) => {
    if (typeof action === 'function') return dispatch(action);
    if (SET_FLIGHT_CAMPAIGNS.match(action)) set.push(action.payload);
    return action;
  };
  await fillFlightCampaigns()(hear as Dispatch, getState, undefined);
  expect(set).toEqual([campaigns]);
});
