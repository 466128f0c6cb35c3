import { post, type SecurityHeaderModel } from '@/core/requests';
import { URL_VALIDATE_CAMPAIGN_CODE } from '@/core/settings';
import type { PassengerAndClass } from './flightForm';

interface Arguments {
  readonly campaignCode: string;
  readonly paxes: PassengerAndClass['paxes'];
}
/** Succeeds if the code is valid for these passengers. */
export const validateCampaignCode = ({ campaignCode, paxes }: Arguments, header: SecurityHeaderModel) =>
  post(URL_VALIDATE_CAMPAIGN_CODE, header, {
    CampaignCode: campaignCode,
    // Integer keys come in ascending order
    CampaignPaxTypes: Object.entries(paxes).map(([PaxType, Count]) => ({ PaxType, Count })),
  });
