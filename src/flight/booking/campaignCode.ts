import { basketCall } from '@/basket/calls';
import type { ReserveResult } from '@/basket/reservation';
import { ask } from '@/core/session';
import { validateCampaignCode } from '@/criteria/campaignCode';
import { selectForm } from '@/criteria/searchForm';
import { type CodeCalls, useCode } from '@/payment/useCode';
import { applyDiscountWithCampaignCode, removeDiscountWithCampaignCode } from './calls';
import { fareOf } from './purchase';

const calls: Omit<CodeCalls, 'basket'> = {
  validate: (campaignCode) => (dispatch, getState) => {
    // The code is for those who were searched for
    const { paxes } = selectForm(getState()).flight.preferences.passengerAndClass;
    return dispatch(ask(validateCampaignCode, { campaignCode, paxes }));
  },
  discount: { apply: applyDiscountWithCampaignCode, remove: removeDiscountWithCampaignCode },
};
/** The code of a reservation. */
export const useCampaignCode = (reservation: ReserveResult) =>
  useCode({ ...calls, basket: () => basketCall.flight(reservation.basketId) }, fareOf(reservation).currency);
