import { BaseRequest, BaseResponse, type ExchangeResult, PostRequest, type SecurityHeaderModel } from '@/core/requests';
import { URL_FLIGHT_CAMPAIGNS, URL_GET_EXTERNAL_CAMPAIGN_CODE, URL_GET_EXTERNAL_CAMPAIGNS } from '@/core/settings';

/** An offer of another firm, as the server sends it. */
export interface ExternalCampaign {
  readonly Id: string | number;
  readonly Data: {
    readonly ImgUrl?: string;
    readonly Title?: string;
    readonly Content?: string;
    readonly ButtonText?: string;
    readonly MenuText?: string;
  };
}
interface ListArguments {
  readonly clientChannel: number;
  readonly languageCode: string;
  readonly currencyCode: string;
}
class GetExternalCampaignsRequest extends BaseRequest {
  readonly clientChannel: number;
  readonly languageCode: string;
  readonly currencyCode: string;
  constructor({ clientChannel, languageCode, currencyCode }: ListArguments, header: SecurityHeaderModel) {
    super(header);
    this.clientChannel = clientChannel;
    this.languageCode = languageCode;
    this.currencyCode = currencyCode;
  }
}
export class GetExternalCampaignsResponse extends BaseResponse {
  readonly campaigns?: readonly ExternalCampaign[];
  constructor(result: ExchangeResult<{ readonly Campaigns?: readonly ExternalCampaign[] }>) {
    super(result);
    this.campaigns = result.body?.Campaigns;
  }
}
export const getExternalCampaigns = async (args: ListArguments, header: SecurityHeaderModel) => {
  const request = new GetExternalCampaignsRequest(args, header);
  return new GetExternalCampaignsResponse(await PostRequest(URL_GET_EXTERNAL_CAMPAIGNS, request));
};

interface CodeArguments {
  readonly userId: number;
  readonly campaignId: ExternalCampaign['Id'];
}
class GetExternalCampaignCodeRequest extends BaseRequest {
  readonly userId: number;
  readonly campaignId: ExternalCampaign['Id'];
  constructor({ userId, campaignId }: CodeArguments, header: SecurityHeaderModel) {
    super(header);
    this.userId = userId;
    this.campaignId = campaignId;
  }
}
export class GetExternalCampaignCodeResponse extends BaseResponse {
  readonly code?: string;
  constructor(result: ExchangeResult<{ readonly Code?: string }>) {
    super(result);
    this.code = result.body?.Code;
  }
}
export const getExternalCampaignCode = async (args: CodeArguments, header: SecurityHeaderModel) => {
  const request = new GetExternalCampaignCodeRequest(args, header);
  return new GetExternalCampaignCodeResponse(await PostRequest(URL_GET_EXTERNAL_CAMPAIGN_CODE, request));
};

/** An offer with a running period, as the server sends it. */
export interface FlightCampaign {
  readonly BeginDate?: string;
  readonly EndDate?: string;
  readonly BrandName?: string;
  readonly MetaTitle?: string;
  readonly MetaDescription?: string;
  /** HTML. */
  readonly MainText?: string;
  readonly AdvantageText?: string;
  readonly ThumbnailImageUrl?: string;
  /** "false" when there is a code to use. */
  readonly CampaignCodeNotExists?: string;
}
/** It goes without a session. */
class GetFlightCampaignsRequest extends BaseRequest {
  readonly langCode: string;
  constructor(langCode: string) {
    super();
    this.langCode = langCode;
  }
}
export class GetFlightCampaignsResponse extends BaseResponse {
  readonly campaigns?: readonly FlightCampaign[];
  constructor(result: ExchangeResult<{ readonly CampaignContents?: readonly FlightCampaign[] }>) {
    super(result);
    this.campaigns = result.body?.CampaignContents;
  }
}
export const getFlightCampaigns = async ({ langCode }: { readonly langCode: string }) =>
  new GetFlightCampaignsResponse(await PostRequest(URL_FLIGHT_CAMPAIGNS, new GetFlightCampaignsRequest(langCode)));
