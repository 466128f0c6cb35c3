import { basketRequest } from '@/basket/api';
import { getFare } from '@/basket/prices/fare';
import type { ReserveResult } from '@/basket/reservation';
import { queryApi } from '@/core/session';
import { validateCampaignCode } from '@/criteria/campaignCode';
import { selectSearchForms } from '@/criteria/searchForm';
import { type CampaignCodeCalls, useAppliedCode } from '@/payment/useAppliedCode';
import { applyDiscountWithCampaignCode, removeDiscountWithCampaignCode } from './api';

const calls: Omit<CampaignCodeCalls, 'basket'> = {
  validate: (campaignCode) => (dispatch, getState) => {
    // Validated for the searched passengers
    const { paxes } = selectSearchForms(getState()).flight.preferences.passengerAndClass;
    return dispatch(queryApi(validateCampaignCode, { campaignCode, paxes }));
  },
  discount: { apply: applyDiscountWithCampaignCode, remove: removeDiscountWithCampaignCode },
};
export const useCampaignCode = (reservation: ReserveResult) =>
  useAppliedCode(
    { ...calls, basket: () => basketRequest.flight(reservation.basketId) },
    getFare(reservation.products).currency,
  );
