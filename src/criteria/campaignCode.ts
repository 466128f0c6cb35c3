import { BaseRequest, BaseResponse, PostRequest, type SecurityHeaderModel } from '@/core/requests';
import { URL_VALIDATE_CAMPAIGN_CODE } from '@/core/settings';
import type { PassengerAndClass } from './flightForm';

interface Arguments {
  readonly campaignCode?: string;
  readonly paxes: PassengerAndClass['paxes'];
}
class ValidateCampaignCodeRequest extends BaseRequest {
  readonly CampaignCode: string;
  readonly CampaignPaxTypes: readonly { readonly PaxType: string; readonly Count: number }[];
  constructor({ campaignCode = '', paxes }: Arguments, header: SecurityHeaderModel) {
    super(header);
    this.CampaignCode = campaignCode;
    // Objects hold number keys in rising order
    this.CampaignPaxTypes = Object.entries(paxes).map(([PaxType, Count]) => ({ PaxType, Count }));
  }
}
/** Whether the code may be used for these passengers: no error means yes. */
export const validateCampaignCode = async (args: Arguments, header: SecurityHeaderModel) =>
  new BaseResponse(await PostRequest(URL_VALIDATE_CAMPAIGN_CODE, new ValidateCampaignCodeRequest(args, header)));
