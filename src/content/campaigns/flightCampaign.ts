import { createAction, createReducer } from '@reduxjs/toolkit';
import { handleApiError } from '@/core/errors';
import { latest } from '@/core/latest';
import { API_CALL } from '@/core/session';
import type { Step } from '@/core/state';
import { type FlightCampaign, getFlightCampaigns } from './calls';

type Campaigns = readonly FlightCampaign[] | null | undefined;
interface State {
  /** None until they have loaded; null when they didn't come. */
  readonly flightCampaigns?: Campaigns;
}
declare module '@/core/state' {
  interface HomeState {
    readonly flightCampaign: State;
  }
}
export const SET_FLIGHT_CAMPAIGNS = createAction<Campaigns>('SET_FLIGHT_CAMPAIGNS');
export const setFlightCampaigns = SET_FLIGHT_CAMPAIGNS;
export const flightCampaign = createReducer<State>({}, (on) =>
  on.addCase(SET_FLIGHT_CAMPAIGNS, (_, { payload }) => ({ flightCampaigns: payload })),
);

const next = latest({ isForAll: true });
/** The campaigns in the traveller's language. */
export const fillFlightCampaigns = (): Step<Promise<void>> => async (dispatch, getState) => {
  const isNewest = next();
  const { languageCode: langCode } = getState().SessionTracer.user;
  const { failure, data } = await dispatch(API_CALL(getFlightCampaigns, { langCode }));
  if (failure) void dispatch(handleApiError(failure, 'fillFlightCampaigns', undefined, true));
  if (isNewest()) dispatch(setFlightCampaigns(data ?? null));
};
