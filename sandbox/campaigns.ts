import { type Area, type Call, open, refuse } from './api';
import { discountPage } from './content/campaigns';
import { inLanguage } from './content/language';

const verifyFirst = {
  tr: 'Bu kodu kullanmak için telefon numaranı doğrulamalısın.',
  en: 'To use this code, please verify your phone number.',
  de: 'Um diesen Code zu nutzen, bestätigen Sie bitte Ihre Telefonnummer.',
};

/** Codes for flights: what they take off, and what they ask for. */
export const codes: Readonly<
  Record<string, { percent: number; children?: boolean; phone?: boolean; ended?: boolean }>
> = {
  LORMO10: { percent: 10 },
  AILE15: { percent: 15, children: true },
  TELEFON20: { percent: 20, phone: true },
  BAHAR: { percent: 25, ended: true },
};

interface Asked {
  readonly CampaignCode?: string;
  readonly CampaignPaxTypes?: readonly { readonly PaxType: string; readonly Count: number }[];
}
/** Pages of the agency's content system: part → key → value. */
const contents: Readonly<
  Record<string, (language?: string) => Readonly<Record<string, Readonly<Record<string, string>>>>>
> = {
  DiscountPage: (language) => ({ 'indirimli-ucak-bileti': { Paragraph: inLanguage(discountPage, language) } }),
};

const campaigns: Area = {
  'POST /api/v1/meta/static/content': open(({ body }: Call<{ languageCode?: string; pageName?: string }>) => {
    const parts = contents[body.pageName ?? '']?.(body.languageCode) ?? refuse('ErrorCodeAll', 'InputInvalidError');
    const ContentParts = Object.entries(parts).map(([PropertyName, keys]) => ({
      PropertyName,
      ContentGroupKeys: Object.entries(keys).map(([Key, Value]) => ({ Key, ContentGroupValues: [{ Value }] })),
    }));
    return { body: { ContentParts } };
  }),
  'POST /v1/flight/campaign/validatecampaigncode': ({ body, session }: Call<Asked>) => {
    if (!session.traveller) refuse('ErrorCodeCampaign', 'OnlyUsersCanUseCampaigns');
    const code = codes[(body.CampaignCode ?? '').trim().toUpperCase()];
    if (!code || code.ended) return refuse('ErrorCodeCampaign', 'CampaignIsNotActiveForCurrentDate');
    if (code.children && !body.CampaignPaxTypes?.some(({ PaxType }) => PaxType === '1'))
      refuse('ErrorCodeCampaign', 'CampaignPaxTypesNotApplicable');
    if (code.phone && !session.traveller.UserDetail.IsPhoneNumberVerified)
      refuse('ErrorCodeCampaign', 'PhoneNumberIsNotVerifiedForCampaign', inLanguage(verifyFirst, session.language));
    return {};
  },
};
export default campaigns;
