import type { FormField } from '@/basket/travellers/checks';
import type { TravelForm } from '@/basket/travellers/travelForm';
import type { ContactModel, IdentityModel } from '@/basket/travellers/traveller';
import { getLanguage } from '@/core/dictionary';
import type { Refused } from '@/core/refuse';
import type { Failure } from '@/core/requests';
import { errorCode } from '@/core/serverError';
import type { Step } from '@/core/state';
import { PaxTypes } from '@/criteria/passengers';

type Fits = (traveller: IdentityModel, all: readonly IdentityModel[]) => boolean;
const anybody: Fits = () => true;
const isOf =
  ({ id }: { readonly id: number }): Fits =>
  ({ paxType }) =>
    paxType === id;
const isLongest =
  (length: (traveller: IdentityModel) => number): Fits =>
  (traveller, all) =>
    length(traveller) === Math.max(...all.map(length));
const isLongestName = isLongest(({ name }) => name.length);

/** What the server finds wrong with somebody, by the field and by whom it can be about. */
const about: { readonly [name: string]: readonly [field: keyof IdentityModel, fits: Fits] } = {
  AdultAgeError: ['birthDate', isOf(PaxTypes.ADULT)],
  ChildAgeError: ['birthDate', isOf(PaxTypes.CHILD)],
  InfantAgeError: ['birthDate', isOf(PaxTypes.INFANT)],
  SeniorAgeError: ['birthDate', isOf(PaxTypes.SENIOR)],
  StudentAge24Error: ['birthDate', isOf(PaxTypes.STUDENT)],
  StudentAge28Error: ['birthDate', isOf(PaxTypes.STUDENT)],
  BannedCitizenNumber: ['identity', ({ identity }) => !!identity],
  TurkishCitizenNotValid: ['identity', ({ identity }) => !!identity],
  GenderNotSpecified: ['gender', anybody],
  PassengerNameLengthError: ['name', isLongestName],
  PassengerLastNameLengthError: ['surname', isLongest(({ surname }) => surname.length)],
  THYPassengerNameAndSurnameLengthError: ['name', isLongest(({ name, surname }) => (name + surname).length)],
};
const aboutContact: { readonly [name: string]: keyof ContactModel } = {
  ContactPhoneNumberLengthError: 'phone',
  EmailLengthError: 'email',
};

/** The field that a refused reservation is about, where only one can be meant. */
export const refusedField =
  (failure: Failure, { travellers }: TravelForm): Step<Refused<FormField> | undefined> =>
  (dispatch) => {
    if (failure === 'silence') return;
    const text = dispatch(getLanguage(errorCode(failure)));
    const name = aboutContact[failure.name];
    if (text && name) return { text, field: { of: 'contact', name } };
    const [field, fits] = about[failure.name] ?? [];
    const meant = travellers.flatMap((each, of) => (fits?.(each, travellers) ? of : []));
    return text && field && meant.length === 1 ? { text, field: { of: meant[0]!, name: field } } : undefined;
  };
