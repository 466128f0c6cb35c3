import type { FormField } from '@/basket/travellers/checks';
import type { TravelForm } from '@/basket/travellers/travelForm';
import type { ContactModel, IdentityModel } from '@/basket/travellers/traveller';
import { getLanguage } from '@/core/dictionary';
import type { Failure } from '@/core/requests';
import { getErrorCode } from '@/core/serverError';
import type { Thunk } from '@/core/state';
import type { FormErrors } from '@/core/validate';
import { PaxTypes } from '@/criteria/passengers';

type TravellerMatcher = (traveller: IdentityModel, all: readonly IdentityModel[]) => boolean;
const matchesAnyone: TravellerMatcher = () => true;
const matchesPaxType =
  ({ id }: { readonly id: number }): TravellerMatcher =>
  ({ paxType }) =>
    paxType === id;
const hasLongest =
  (length: (traveller: IdentityModel) => number): TravellerMatcher =>
  (traveller, all) =>
    length(traveller) === Math.max(...all.map(length));
const hasLongestName = hasLongest(({ name }) => name.length);

/** Maps server errors to a form field and the travellers they can refer to. */
const travellerErrors: { readonly [name: string]: readonly [field: keyof IdentityModel, matches: TravellerMatcher] } = {
  AdultAgeError: ['birthDate', matchesPaxType(PaxTypes.ADULT)],
  ChildAgeError: ['birthDate', matchesPaxType(PaxTypes.CHILD)],
  InfantAgeError: ['birthDate', matchesPaxType(PaxTypes.INFANT)],
  SeniorAgeError: ['birthDate', matchesPaxType(PaxTypes.SENIOR)],
  StudentAge24Error: ['birthDate', matchesPaxType(PaxTypes.STUDENT)],
  StudentAge28Error: ['birthDate', matchesPaxType(PaxTypes.STUDENT)],
  BannedCitizenNumber: ['identity', ({ identity }) => !!identity],
  TurkishCitizenNotValid: ['identity', ({ identity }) => !!identity],
  GenderNotSpecified: ['gender', matchesAnyone],
  PassengerNameLengthError: ['name', hasLongestName],
  PassengerLastNameLengthError: ['surname', hasLongest(({ surname }) => surname.length)],
  THYPassengerNameAndSurnameLengthError: ['name', hasLongest(({ name, surname }) => (name + surname).length)],
};
const contactErrors: { readonly [name: string]: keyof ContactModel } = {
  ContactPhoneNumberLengthError: 'phone',
  EmailLengthError: 'email',
};

/** The form field that a server error refers to, if it is unambiguous. */
export const findErrorField =
  (failure: Failure, { travellers }: TravelForm): Thunk<FormErrors<FormField> | undefined> =>
  (dispatch) => {
    if (failure === 'noResponse') return;
    const text = dispatch(getLanguage(getErrorCode(failure)));
    const name = contactErrors[failure.name];
    if (text && name) return { text, field: { person: 'contact', name } };
    const [field, matches] = travellerErrors[failure.name] ?? [];
    const matching = travellers.flatMap((each, of) => (matches?.(each, travellers) ? of : []));
    return text && field && matching.length === 1 ? { text, field: { person: matching[0]!, name: field } } : undefined;
  };
