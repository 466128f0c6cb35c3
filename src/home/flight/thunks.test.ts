/*
 * Runs startFlightScene on a small store to show that two quick presses validate a campaign code
 * once, with the busy indicator on until the answer comes. The validator returns a promise that
 * the test settles by hand, so the state can be examined while the call is still open.
 */
import { combineReducers, configureStore } from '@reduxjs/toolkit';
import { Activity } from '@/core/activity';
import type { Reply } from '@/core/requests';
import type { Dispatch } from '@/core/state';
import { LoginStatus, UserModel } from '@/core/user';
import { validateCampaignCode } from '@/criteria/campaignCode';
import { flightForm, setCampaignCode } from '@/criteria/flightForm';
import { flightSearchCriteria } from '@/criteria/flightSearch';
import { startFlightScene } from './thunks';

jest.mock('../isSearchFormOpen', () => ({ isSearchFormOpen: () => true }));
jest.mock('@/criteria/campaignCode', () => ({ validateCampaignCode: jest.fn() }));
// Calls the given function directly, so the mocked validator is reached without a session.
jest.mock('@/core/session', () => ({
  queryApi: (call: (args: unknown) => unknown, args: unknown) => () => call(args),
}));

const noNames = { values: {} };

test('checks a campaign code once and blocks the screen meanwhile', async () => {
  // The promise's executor runs at once and puts its resolver here, so respond is ready before the
  // first press.
  let respond: (reply: Reply) => void = () => {};
  jest.mocked(validateCampaignCode).mockReturnValue(new Promise((done) => (respond = done)));
  const store = configureStore({
    reducer: combineReducers({
      Activity,
      StaticData: () => ({
        localizedAirlines: noNames,
        localizedAirports: noNames,
        airports: noNames,
        localizedAirportCities: noNames,
      }),
      // The user must count as a member, or the check would ask for sign-in and never reach the
      // validator.
      SessionTracer: () => ({ user: UserModel({ loginStatus: LoginStatus.Actual }) }),
      Home: combineReducers({
        base: combineReducers({ homeEntry: combineReducers({ searchForm: combineReducers({ flight: flightForm }) }) }),
      }),
      Flight: combineReducers({ search: combineReducers({ searchCriteria: flightSearchCriteria }) }),
    }),
  });
  const dispatch = store.dispatch as unknown as Dispatch;
  dispatch(setCampaignCode('LORMO10'));
  // Neither press is awaited yet: each runs up to its first wait, so the indicator can be read
  // right after.
  const presses = [dispatch(startFlightScene(true)), dispatch(startFlightScene(true))];
  expect(store.getState().Activity.showIndicator).toBe(true);
  respond({ data: {} });
  await Promise.all(presses);
  expect(validateCampaignCode).toHaveBeenCalledTimes(1);
  expect(store.getState().Activity.showIndicator).toBe(false);
  // The criteria are stored last, so finding the code here shows that a press passed all the
  // checks before.
  expect(store.getState().Flight.search.searchCriteria?.campaign.code).toBe('LORMO10');
});
