import { basketCall } from '@/basket/calls';
import { API_CALL } from '@/core/session';
import { validateCampaignCode } from '@/criteria/campaignCode';
import { selectForm } from '@/criteria/searchForm';
import { type CodeCalls, useCode } from '@/payment/useCode';
import type { Money } from '@/refdata/money';
import { wayOn } from './allocate';
import { applyDiscountWithCampaignCode, removeDiscountWithCampaignCode } from './calls';

const calls: Omit<CodeCalls, 'basket'> = {
  validate: (campaignCode) => (dispatch, getState) => {
    // The code is for those who were searched for
    const { paxes } = selectForm(getState()).flight.preferences.passengerAndClass;
    return dispatch(API_CALL(validateCampaignCode, { campaignCode, paxes }));
  },
  apply: (campaignCode) => API_CALL(applyDiscountWithCampaignCode, { campaignCode }),
  remove: () => API_CALL(removeDiscountWithCampaignCode, {}),
  wayOn: (failure) => wayOn(failure),
};
/** The code of a reservation. */
export const useCampaignCode = (
  basketId: number | string,
  currency: string,
  convert: (money: Money) => Money | undefined,
) => useCode({ ...calls, basket: () => basketCall.flight(basketId) }, currency, convert);
