import type { Id } from '@/core/reply';
import { post, type SecurityHeaderModel } from '@/core/requests';
import { UPDATE_USER_CURRENCY, UPDATE_USER_LANGUAGE } from '@/core/settings';

export const updateCurrency = (
  { userId, currencyCode }: { readonly userId: Id; readonly currencyCode: string },
  header: SecurityHeaderModel,
) => post(UPDATE_USER_CURRENCY, header, { UserId: userId, CurrencyCode: currencyCode });

export const updateLanguage = (
  { userId, langCode }: { readonly userId: Id; readonly langCode: string },
  header: SecurityHeaderModel,
) => post(UPDATE_USER_LANGUAGE, header, { UserId: userId, LanguageCode: langCode });
