import { post } from '@/core/requests';
import { URL_STATIC_CONTENT } from '@/core/settings';

interface Content {
  readonly ContentParts?: readonly {
    readonly PropertyName?: string;
    readonly ContentGroupKeys?: readonly {
      readonly Key?: string;
      readonly ContentGroupValues?: readonly { readonly Value?: string }[];
    }[];
  }[];
}
const parse = ({ ContentParts: parts = [] }: Content = {}) => ({
  /** The first value of a key in a part of the page. */
  contentOf: (part: string, key: string) =>
    parts.find(({ PropertyName }) => PropertyName === part)?.ContentGroupKeys?.find(({ Key }) => Key === key)
      ?.ContentGroupValues?.[0]?.Value,
});

/** Loads a page of texts from the server; needs no session. */
export const getStaticContent = (languageCode: string, pageName: string) =>
  post(URL_STATIC_CONTENT, undefined, { languageCode, pageName }, parse);
