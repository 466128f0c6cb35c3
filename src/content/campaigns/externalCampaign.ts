import { createAction, createReducer } from '@reduxjs/toolkit';
import { withBusyOverlay } from '@/core/busyOverlay';
import { handleApiError, showUnknownError } from '@/core/errors';
import { navigate } from '@/core/navigation';
import { isSameId } from '@/core/reply';
import { createRequestGuard } from '@/core/requestGuard';
import { askToSignIn } from '@/core/requireSignIn';
import { queryApi } from '@/core/session';
import type { Thunk } from '@/core/state';
import { userIsMember } from '@/core/user';
import { LOGOUT } from '@/core/userActions';
import { type ExternalCampaign, getExternalCampaignCode, getExternalCampaigns } from './api';

interface State {
  /** The member's codes by campaign id. */
  readonly codes: { readonly [id: string]: string | undefined };
  readonly campaigns?: readonly ExternalCampaign[];
  /** Language of the loaded campaigns. */
  readonly languageCode?: string;
}
declare module '@/core/state' {
  interface HomeState {
    readonly externalCampaign: State;
  }
}
export const SET_EXTERNAL_CAMPAIGS = createAction<Omit<State, 'codes'>>('SET_EXTERNAL_CAMPAIGS');
export const SET_EXTERNAL_CAMPAIGN_CODES = createAction<{
  readonly key: ExternalCampaign['Id'];
  readonly value?: string;
}>('SET_EXTERNAL_CAMPAIGN_CODES');

export const externalCampaign = createReducer<State>({ codes: {}, campaigns: [] }, (on) =>
  on
    .addCase(SET_EXTERNAL_CAMPAIGS, (state, { payload }) => ({ ...state, ...payload }))
    .addCase(SET_EXTERNAL_CAMPAIGN_CODES, (state, { payload: { key, value } }) => ({
      ...state,
      codes: { ...state.codes, [key]: value },
    }))
    .addCase(LOGOUT.type, (state) => ({ ...state, codes: {} })),
);

const startCampaignsRequest = createRequestGuard();
export const fillCampaigns = (): Thunk<Promise<void>> => async (dispatch, getState) => {
  const isNewest = startCampaignsRequest();
  const { languageCode, currencyCode, authData } = getState().SessionTracer.user;
  const { clientChannel } = authData;
  const { data, failure } = await dispatch(
    queryApi(getExternalCampaigns, { languageCode, currencyCode, clientChannel }),
  );
  if (failure) void dispatch(handleApiError(failure, 'fillCampaigns', undefined, true));
  else if (isNewest()) dispatch(SET_EXTERNAL_CAMPAIGS({ campaigns: data.campaigns, languageCode }));
};

export const fillCampaignCode =
  (campaignId: ExternalCampaign['Id']): Thunk<Promise<void>> =>
  async (dispatch, getState) => {
    const { userId } = getState().SessionTracer.user.authData;
    const reply = await dispatch(
      withBusyOverlay(queryApi(getExternalCampaignCode, { userId, campaignId }), `fillCampaignCode ${campaignId}`),
    );
    // Drop the code if the user has signed out meanwhile
    if (!reply || !isSameId(getState().SessionTracer.user.authData.userId, userId)) return;
    if (reply.failure) void dispatch(handleApiError(reply.failure, 'fillCampaignCode'));
    else if (!reply.data.code) void dispatch(showUnknownError());
    else dispatch(SET_EXTERNAL_CAMPAIGN_CODES({ key: campaignId, value: reply.data.code }));
  };

export const onCampaignClick =
  (campaign: ExternalCampaign): Thunk =>
  (dispatch, getState) => {
    const open = navigate('ExternalCampaigns', { campaignId: campaign.Id });
    dispatch(userIsMember(getState()) ? open : askToSignIn('ErrorCodeCampaignOnlyUsersCanTakeJokerCode', open));
  };
