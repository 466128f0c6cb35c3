import { createAction, createReducer } from '@reduxjs/toolkit';
import { handleApiError } from '@/core/errors';
import { createRequestGuard } from '@/core/requestGuard';
import { queryApi } from '@/core/session';
import type { Thunk } from '@/core/state';
import { type FlightCampaign, getFlightCampaigns } from './api';

type Campaigns = readonly FlightCampaign[] | null | undefined;
interface State {
  /** Undefined while loading; null if loading failed. */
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

const startCampaignsRequest = createRequestGuard({ isForAll: true });
/** Fetches campaigns in the user's language. */
export const fillFlightCampaigns = (): Thunk<Promise<void>> => async (dispatch, getState) => {
  const isNewest = startCampaignsRequest();
  const { languageCode: langCode } = getState().SessionTracer.user;
  const { failure, data } = await dispatch(queryApi(getFlightCampaigns, { langCode }));
  if (failure) void dispatch(handleApiError(failure, 'fillFlightCampaigns', undefined, true));
  if (isNewest()) dispatch(setFlightCampaigns(data ?? null));
};
