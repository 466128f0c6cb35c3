import * as settings from '@/core/settings';
import { device } from '@/platform/device';

const chatUrls: Record<typeof device.reportedOs, { readonly [langCode: string]: string }> = {
  ios: { tr: settings.URL_LIVE_CHAT_IOS_TR, en: settings.URL_LIVE_CHAT_IOS_EN, de: settings.URL_LIVE_CHAT_IOS_DE },
  android: {
    tr: settings.URL_LIVE_CHAT_ANDROID_TR,
    en: settings.URL_LIVE_CHAT_ANDROID_EN,
    de: settings.URL_LIVE_CHAT_ANDROID_DE,
  },
};
export const getChatUrl = (langCode = '') => chatUrls[device.reportedOs][langCode] ?? chatUrls[device.reportedOs].tr;
