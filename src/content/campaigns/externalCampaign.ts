import { createAction, createReducer } from '@reduxjs/toolkit';
import { askToSignIn } from '@/core/asMember';
import { busily } from '@/core/busy';
import { handleApiError, showUnknownError } from '@/core/errors';
import { latest } from '@/core/latest';
import { navigate } from '@/core/navigation';
import { ask } from '@/core/session';
import type { Step } from '@/core/state';
import { userIsMember } from '@/core/user';
import { LOGOUT } from '@/core/userActions';
import { type ExternalCampaign, getExternalCampaignCode, getExternalCampaigns } from './calls';

interface State {
  /** The member's own code for a campaign. */
  readonly codes: { readonly [id: string]: string | undefined };
  readonly campaigns?: readonly ExternalCampaign[];
  /** The language that the campaigns are in. */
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

const next = latest();
export const fillCampaigns = (): Step<Promise<State['campaigns']>> => async (dispatch, getState) => {
  const isNewest = next();
  const { languageCode, currencyCode, authData } = getState().SessionTracer.user;
  const { clientChannel } = authData;
  const { data, failure } = await dispatch(ask(getExternalCampaigns, { languageCode, currencyCode, clientChannel }));
  if (failure) {
    void dispatch(handleApiError(failure, 'fillCampaigns', undefined, true));
    return [];
  }
  if (isNewest()) dispatch(SET_EXTERNAL_CAMPAIGS({ campaigns: data.campaigns, languageCode }));
  return data.campaigns;
};

export const fillCampaignCode =
  (campaignId: ExternalCampaign['Id']): Step<Promise<void>> =>
  async (dispatch, getState) => {
    const { userId } = getState().SessionTracer.user.authData;
    const reply = await dispatch(
      busily(ask(getExternalCampaignCode, { userId, campaignId }), `fillCampaignCode ${campaignId}`),
    );
    // A code that comes after a sign-out is nobody's any more
    if (!reply || getState().SessionTracer.user.authData.userId !== userId) return;
    if (reply.failure) void dispatch(handleApiError(reply.failure, 'fillCampaignCode'));
    else if (!reply.data.code) void dispatch(showUnknownError());
    else dispatch(SET_EXTERNAL_CAMPAIGN_CODES({ key: campaignId, value: reply.data.code }));
  };

export const onCampaignClick =
  (campaign: ExternalCampaign): Step =>
  (dispatch, getState) => {
    const open = navigate('ExternalCampaigns', { campaignId: campaign.Id });
    dispatch(userIsMember(getState()) ? open : askToSignIn('ErrorCodeCampaignOnlyUsersCanTakeJokerCode', open));
  };
