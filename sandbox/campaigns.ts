import { type Call, publicRoute, type RouteHandlers, throwApiError } from './api';
import { type CodeForm, checkCode } from './campaignCodes';
import { discountPage, flightCampaigns, partnerCampaigns } from './content/campaigns';
import { contact } from './content/contact';
import { inLanguage } from './content/language';
import { seededRandom } from './seededRandom';

/** Pages of the agency's CMS: part → key → value. */
const contents: Readonly<
  Record<string, (language?: string) => Readonly<Record<string, Readonly<Record<string, string>>>>>
> = {
  Contact: (language) => {
    const { formTitle, title, address, telephone, email, fax, prompt, subjects, other } = inLanguage(contact, language);
    const listed = subjects.map((subject, place) => [`SubjectContent-${place + 1}`, subject] as const);
    return {
      Info: { Heading1: formTitle, Title: title, Address: address, Telephone: telephone, Email: email, Fax: fax },
      Subjects: { PleaseChooseSubject: prompt, ...Object.fromEntries(listed), OtherSubjectContent: other },
    };
  },
  DiscountPage: (language) => ({ 'indirimli-ucak-bileti': { Paragraph: inLanguage(discountPage, language) } }),
};

/** Turkish local time, some days from today. */
const dayFromToday = (days: number, time: string) =>
  `${new Date(Date.now() + 3 * 3_600_000 + days * 86_400_000).toISOString().slice(0, 10)}T${time}`;
const letters = 'ABCDEFGHJKLMNPQRSTUVWXYZ23456789';

const campaigns: RouteHandlers = {
  'POST /v1/meta/flight/Campaigns': publicRoute(({ body, headers }: Call<{ langCode?: string }>) => ({
    body: {
      CampaignContents: flightCampaigns.map(({ begins, ends, code, texts }, index) => {
        const { brand, title, description, advantage, main } = inLanguage(texts, body.langCode);
        return {
          BeginDate: dayFromToday(begins, '00:00:00'),
          EndDate: dayFromToday(ends, '23:59:00'),
          BrandName: brand,
          MetaTitle: title,
          MetaDescription: description,
          MainText: main,
          AdvantageText: advantage,
          ThumbnailImageUrl: `http://${headers.host}/images/scenes/city/campaign${index}.png`,
          CampaignCodeNotExists: `${!code}`,
        };
      }),
    },
  })),
  'POST /api/v1/meta/campaign/getExternalCampaigns': ({ body, headers }: Call<{ languageCode?: string }>) => ({
    body: {
      Campaigns: partnerCampaigns.map(({ id, texts }, index) => {
        const { title, content, button, menu } = inLanguage(texts, body.languageCode);
        const ImgUrl = index ? '' : `http://${headers.host}/images/scenes/city/partner${id}.png`;
        return { Id: id, Data: { ImgUrl, Title: title, Content: content, ButtonText: button, MenuText: menu } };
      }),
    },
  }),
  // Members always get the same code
  'POST /api/v1/meta/campaign/getExternalCampaignCode': ({ body, traveller }: Call<{ campaignId?: number }>) => {
    const campaign = partnerCampaigns.find(({ id }) => id === body.campaignId);
    const next = seededRandom('partner code', body.campaignId ?? 0, traveller.id);
    const own = Array.from({ length: 6 }, () => letters[Math.floor(next() * letters.length)]).join('');
    return { body: { Code: `${campaign?.prefix ?? throwApiError('ErrorCodeAll', 'InputInvalidError')}-${own}` } };
  },
  'POST /api/v1/meta/static/content': publicRoute(({ body }: Call<{ languageCode?: string; pageName?: string }>) => {
    const parts =
      contents[body.pageName ?? '']?.(body.languageCode) ?? throwApiError('ErrorCodeAll', 'InputInvalidError');
    const ContentParts = Object.entries(parts).map(([PropertyName, keys]) => ({
      PropertyName,
      ContentGroupKeys: Object.entries(keys).map(([Key, Value]) => ({ Key, ContentGroupValues: [{ Value }] })),
    }));
    return { body: { ContentParts } };
  }),
  'POST /v1/flight/campaign/validatecampaigncode': (call: Call<CodeForm>) => {
    checkCode(call, call.body);
    return {};
  },
};
export default campaigns;
