import { list, record, string, type ValueOf, withDefault } from '@/core/reply';
import { post } from '@/core/requests';
import { URL_STATIC_CONTENT } from '@/core/settings';

const ContentGroupValue = record({ Value: string });
const ContentGroupKey = record({ Key: withDefault(string, ''), ContentGroupValues: list(ContentGroupValue) });
const ContentPart = record({ PropertyName: string, ContentGroupKeys: withDefault(list(ContentGroupKey), []) });
export type ContentPart = ValueOf<typeof ContentPart>;
/** A page of texts. */
export const StaticContent = record({ ContentParts: withDefault(list(ContentPart), []) });

const parse = (body: unknown) => {
  const { ContentParts: parts = [] } = StaticContent(body) ?? {};
  return {
    /** The first value of a key in a part of the page. */
    contentOf: (part: string, key: string) =>
      parts.find(({ PropertyName }) => PropertyName === part)?.ContentGroupKeys.find(({ Key }) => Key === key)
        ?.ContentGroupValues?.[0]?.Value,
  };
};

/** Loads a page of texts from the server; needs no session. */
export const getStaticContent = (languageCode: string, pageName: string) =>
  post(URL_STATIC_CONTENT, undefined, { languageCode, pageName }, parse);
