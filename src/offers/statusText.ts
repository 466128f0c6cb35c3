import { getOfferStatusWithId } from '@/basket/automatedOffers';
import type { Lookup } from '@/core/dictionary';
import type { Offer } from './offer';

/** Where an offer stands, as a sentence. */
export const statusText = ({ LastStatus }: Offer, kind: 'Refund' | 'Reissue', text: Lookup) =>
  text(`AutomatedOffer${kind}Offer${getOfferStatusWithId(LastStatus)?.value}`) ?? '';
