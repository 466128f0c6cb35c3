import { betterEnglish } from './betterEnglish';

/** Updates to the client's texts: 1 adds, 2 changes, 3 removes. Keys end in the language code. */
export const textUpdates: readonly { Key: string; Value: string; OperationType: 1 | 2 | 3 }[] = [
  ...Object.entries(betterEnglish).map(([key, Value]) => ({ Key: `${key}en`, Value, OperationType: 2 as const })),
  { Key: 'MetadataTitleFaqtr', Value: 'Uçak biletleri ile ilgili sıkça sorulan sorular', OperationType: 2 },
  { Key: 'UserSendInvitationstr', Value: 'Davetiye gönder', OperationType: 2 },
  { Key: 'UserConvertCCPointsButtonInMastertr', Value: 'Kredi kartı puanlarımı çevir', OperationType: 2 },
  { Key: 'MasterFrequentlyAskedQuestionstr', Value: 'Sıkça sorulan sorular', OperationType: 2 },
  { Key: 'MetadataTitleAboutUstr', Value: 'Hakkımızdaki tüm bilgiler', OperationType: 2 },
  { Key: 'FlightCampaignCodeValidationtr', Value: 'İndirim kupon kodu', OperationType: 2 },
  { Key: 'BaseCurrency_SARtr', Value: 'Suudi riyali', OperationType: 2 },
  { Key: 'MasterOpenMessagetr', Value: 'Git', OperationType: 2 },
  { Key: 'UserLogInWithAppletr', Value: 'Apple ile giriş yap', OperationType: 2 },
  { Key: 'MetadataApplyVisatr', Value: 'Vize işlemleri', OperationType: 2 },
  { Key: 'MetadataApplyVisaen', Value: 'Visa services', OperationType: 2 },
  { Key: 'MetadataApplyVisade', Value: 'Visum und Einreise', OperationType: 2 },
  {
    Key: 'SuccessCodeContactFormSenttr',
    Value: 'Mesajın bize ulaştı. 24 saat içinde sana döneceğiz.',
    OperationType: 2,
  },
  {
    Key: 'SuccessCodeContactFormSenten',
    Value: 'We’ve got your message and will answer within 24 hours.',
    OperationType: 2,
  },
  {
    Key: 'SuccessCodeContactFormSentde',
    Value: 'Ihre Nachricht ist angekommen. Wir antworten innerhalb von 24 Stunden.',
    OperationType: 2,
  },
  { Key: 'CampaignTexts4tr', Value: 'Bayrama özel kart indirimini kullan', OperationType: 1 },
  { Key: 'CampaignTexts4en', Value: 'Use your card’s holiday discount', OperationType: 1 },
  { Key: 'CampaignTexts4de', Value: 'Feiertagsrabatt Ihrer Karte nutzen', OperationType: 1 },
  // Obsolete: no service returns this error any more
  { Key: 'ErrorCodeStoredCardPaymenttesttr', Value: '', OperationType: 3 },
  { Key: 'ErrorCodeStoredCardPaymenttesten', Value: '', OperationType: 3 },
  { Key: 'ErrorCodeStoredCardPaymenttestde', Value: '', OperationType: 3 },
];
