import { PaxTypes } from '@/criteria/passengers';

export interface Counts {
  readonly [paxTypeId: string]: number;
}
const maxPassengers = 7;

/** Returns the text key of the first broken rule, if any. */
export const findBrokenRule = (counts: Counts): string | undefined => {
  const count = (type: keyof typeof PaxTypes) => counts[PaxTypes[type].id] ?? 0;
  const adults = count('ADULT') + count('SENIOR');
  const seats = adults + count('STUDENT') + count('CHILD');
  if (count('INFANT') > adults) return 'ErrorCodeInfantValidation';
  if (seats - count('CHILD') < 1) return 'ErrorCodeMinAdultValidation';
  // Infants need no seat
  if (seats > maxPassengers) return 'ErrorCodeMaxAdultValidation';
};
