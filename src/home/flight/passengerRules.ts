import { PaxTypes } from '@/criteria/passengers';

export interface Counts {
  readonly [paxTypeId: string]: number;
}
const mostPassengers = 7;

/** The text key of the first rule that the passengers break, if any. */
export const brokenRule = (counts: Counts): string | undefined => {
  const count = (type: keyof typeof PaxTypes) => counts[PaxTypes[type].id] ?? 0;
  const adults = count('ADULT') + count('SENIOR');
  const seats = adults + count('STUDENT') + count('CHILD');
  if (count('INFANT') > adults) return 'ErrorCodeInfantValidation';
  if (seats - count('CHILD') < 1) return 'ErrorCodeMinAdultValidation';
  // Infants sit on a lap
  if (seats > mostPassengers) return 'ErrorCodeMaxAdultValidation';
};
