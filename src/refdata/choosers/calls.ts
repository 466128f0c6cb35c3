import { BaseRequest, BaseResponse, PostRequest, type SecurityHeaderModel } from '@/core/requests';
import { UPDATE_USER_CURRENCY, UPDATE_USER_LANGUAGE } from '@/core/settings';

class UpdateCurrencyRequest extends BaseRequest {
  readonly UserId: number;
  readonly CurrencyCode: string;
  constructor(userId: number, currencyCode: string, header: SecurityHeaderModel) {
    super(header);
    this.UserId = userId;
    this.CurrencyCode = currencyCode;
  }
}
export class UpdateCurrencyResponse extends BaseResponse {}
export const updateCurrency = async (
  { userId, currencyCode }: { readonly userId: number; readonly currencyCode: string },
  header: SecurityHeaderModel,
) => {
  const request = new UpdateCurrencyRequest(userId, currencyCode, header);
  return new UpdateCurrencyResponse(await PostRequest(UPDATE_USER_CURRENCY, request));
};

class UpdateLanguageRequest extends BaseRequest {
  readonly UserId: number;
  readonly LanguageCode: string;
  constructor(userId: number, languageCode: string, header: SecurityHeaderModel) {
    super(header);
    this.UserId = userId;
    this.LanguageCode = languageCode;
  }
}
export class UpdateLanguageResponse extends BaseResponse {}
export const updateLanguage = async (
  { userId, langCode }: { readonly userId: number; readonly langCode: string },
  header: SecurityHeaderModel,
) => {
  const request = new UpdateLanguageRequest(userId, langCode, header);
  return new UpdateLanguageResponse(await PostRequest(UPDATE_USER_LANGUAGE, request));
};
