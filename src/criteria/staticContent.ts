import { BaseRequest, BaseResponse, type ExchangeResult, PostRequest } from '@/core/requests';
import { URL_STATIC_CONTENT } from '@/core/settings';

class StaticContentRequest extends BaseRequest {
  readonly languageCode: string;
  readonly pageName: string;
  constructor(languageCode: string, pageName: string) {
    super();
    this.languageCode = languageCode;
    this.pageName = pageName;
  }
}
interface ContentPart {
  readonly PropertyName?: string;
  readonly ContentGroupKeys?: readonly {
    readonly Key?: string;
    readonly ContentGroupValues?: readonly { readonly Value?: string }[];
  }[];
}
export class StaticContentResponse extends BaseResponse {
  readonly parts: readonly ContentPart[];
  constructor(result: ExchangeResult<{ readonly ContentParts?: readonly ContentPart[] }>) {
    super(result);
    this.parts = result.body?.ContentParts ?? [];
  }
  /** The first value of a key in a part of the page. */
  readonly contentOf = (part: string, key: string) =>
    this.parts.find(({ PropertyName }) => PropertyName === part)?.ContentGroupKeys?.find(({ Key }) => Key === key)
      ?.ContentGroupValues?.[0]?.Value;
}
/** A page of texts that the agency keeps on its server; goes without a session. */
export const getStaticContent = async (languageCode: string, pageName: string) =>
  new StaticContentResponse(await PostRequest(URL_STATIC_CONTENT, new StaticContentRequest(languageCode, pageName)));
