import type { Id } from '@/core/reply';
import { post, type SecurityHeaderModel } from '@/core/requests';
import { URL_FLIGHT_CAMPAIGNS, URL_GET_EXTERNAL_CAMPAIGN_CODE, URL_GET_EXTERNAL_CAMPAIGNS } from '@/core/settings';

/** A partner campaign in the API's format. */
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
interface CampaignListArgs {
  readonly clientChannel: number;
  readonly languageCode: string;
  readonly currencyCode: string;
}
export const getExternalCampaigns = (
  { clientChannel, languageCode, currencyCode }: CampaignListArgs,
  header: SecurityHeaderModel,
) =>
  post(
    URL_GET_EXTERNAL_CAMPAIGNS,
    header,
    { clientChannel, languageCode, currencyCode },
    // Skip campaigns without data
    (body?: { readonly Campaigns?: readonly Partial<ExternalCampaign>[] }) => ({
      campaigns: body?.Campaigns?.filter((one): one is ExternalCampaign => !!one.Data),
    }),
  );

interface CampaignCodeArgs {
  readonly userId: Id;
  readonly campaignId: ExternalCampaign['Id'];
}
export const getExternalCampaignCode = ({ userId, campaignId }: CampaignCodeArgs, header: SecurityHeaderModel) =>
  post(URL_GET_EXTERNAL_CAMPAIGN_CODE, header, { userId, campaignId }, (body?: { readonly Code?: string }) => ({
    code: body?.Code,
  }));

/** An airline's campaign in the API's format. */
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
  /** "false" if the campaign has a code. */
  readonly CampaignCodeNotExists?: string;
}
/** Needs no session. */
export const getFlightCampaigns = ({ langCode }: { readonly langCode: string }) =>
  post(
    URL_FLIGHT_CAMPAIGNS,
    undefined,
    { langCode },
    ({ CampaignContents = [] }: { readonly CampaignContents?: readonly FlightCampaign[] }) => CampaignContents,
    { needsBody: true },
  );
