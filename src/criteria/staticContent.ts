import { list, record, string, type ValueOf, withDefault } from '@/core/reply';
import { post, type Reply } from '@/core/requests';
import { URL_STATIC_CONTENT } from '@/core/settings';
import { LANGUAGE_CODE_DE, LANGUAGE_CODE_EN } from '@/core/user';

const ContentGroupValue = record({ Value: string });
const ContentGroupKey = record({ Key: withDefault(string, ''), ContentGroupValues: list(ContentGroupValue) });
const ContentPart = record({ PropertyName: string, ContentGroupKeys: withDefault(list(ContentGroupKey), []) });
export type ContentPart = ValueOf<typeof ContentPart>;
/** A page of texts. */
export const StaticContent = record({ ContentParts: withDefault(list(ContentPart), []) });

/** Loads a page of texts; needs no session. In English if the server has no German page. */
export const loadStaticPage = async <Page>(
  languageCode: string,
  pageName: string,
  parse: (body: unknown) => Page | undefined,
): Promise<Reply<Page | undefined>> => {
  const load = (language: string) => post(URL_STATIC_CONTENT, undefined, { languageCode: language, pageName }, parse);
  const reply = await load(languageCode);
  const isMissing = !reply.data && reply.failure !== 'noResponse' && languageCode === LANGUAGE_CODE_DE;
  return isMissing ? load(LANGUAGE_CODE_EN) : reply;
};

/** The first value of a key in a part of a page. */
export const getStaticText = (languageCode: string, pageName: string, part: string, key: string) =>
  loadStaticPage(
    languageCode,
    pageName,
    (body) =>
      StaticContent(body)
        ?.ContentParts.find(({ PropertyName }) => PropertyName === part)
        ?.ContentGroupKeys.find(({ Key }) => Key === key)?.ContentGroupValues?.[0]?.Value,
  );
