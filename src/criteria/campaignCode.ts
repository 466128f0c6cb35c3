import { post, type SecurityHeaderModel } from '@/core/requests';
import { URL_VALIDATE_CAMPAIGN_CODE } from '@/core/settings';
import type { PassengerAndClass } from './flightForm';

interface Arguments {
  readonly campaignCode?: string;
  readonly paxes: PassengerAndClass['paxes'];
}
/** Whether the code may be used for these passengers: no error means yes. */
export const validateCampaignCode = ({ campaignCode = '', paxes }: Arguments, header: SecurityHeaderModel) =>
  post(URL_VALIDATE_CAMPAIGN_CODE, header, {
    CampaignCode: campaignCode,
    // Objects hold number keys in rising order
    CampaignPaxTypes: Object.entries(paxes).map(([PaxType, Count]) => ({ PaxType, Count })),
  });
