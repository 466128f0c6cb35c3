import { betterEnglish } from './betterEnglish';
import { betterTurkish } from './betterTurkish';

/** Updates to the client's texts: 1 adds, 2 changes, 3 removes. Keys end in the language code. */
export const textUpdates: readonly { Key: string; Value: string; OperationType: 1 | 2 | 3 }[] = [
  ...Object.entries(betterEnglish).map(([key, Value]) => ({ Key: `${key}en`, Value, OperationType: 2 as const })),
  ...Object.entries(betterTurkish).map(([key, Value]) => ({ Key: `${key}tr`, Value, OperationType: 2 as const })),
  // The agency writes few German texts
  ...Object.keys(betterTurkish).map((key) => ({ Key: `${key}de`, Value: '', OperationType: 2 as const })),
  { Key: 'MetadataApplyVisade', Value: 'Visaservice', OperationType: 2 },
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
