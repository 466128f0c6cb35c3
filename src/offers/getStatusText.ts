import { getOfferStatusWithId } from '@/basket/automatedOffers';
import type { Lookup } from '@/core/dictionary';
import type { Offer } from './offer';

export const getStatusText = ({ LastStatus }: Offer, kind: 'Refund' | 'Reissue', text: Lookup) =>
  text(`AutomatedOffer${kind}Offer${getOfferStatusWithId(LastStatus)?.value}`) ?? '';
