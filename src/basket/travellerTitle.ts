import { interpolate, type Lookup, lowerFirstLetter } from '@/core/dictionary';
import { getPaxTypeWithId } from '@/criteria/passengers';

/** "adult" */
export const getTravellerType = (text: Lookup, paxType = 0) =>
  lowerFirstLetter(text(getPaxTypeWithId(paxType)?.base ?? ''));

/** "Passenger 2 (child)" */
export function formatTravellerTitle(text: Lookup, number: number, paxType?: number) {
  const type = getTravellerType(text, paxType);
  return type
    ? interpolate(text('LabelTraveller'), number, type)
    : `${text('PaymentPaymentSummaryPassenger') ?? ''} ${number}`;
}
