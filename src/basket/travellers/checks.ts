import { type Day, today } from '@/core/day';
import type { Lookup } from '@/core/dictionary';
import { isEmail, tidyEmail } from '@/core/email';
import type { Check } from '@/core/refuse';
import { COUNTRY_CODE_TR } from '@/core/user';
import { PaxTypes } from '@/criteria/passengers';
import { birthWindow, bornAfter } from './birthDates';
import type { ContactModel, IdentityModel } from './traveller';

/** A field of a form: of the traveller at a place, from 0, or of the contact. */
export type FormField =
  | { readonly of: number; readonly name: keyof IdentityModel }
  | { readonly of: 'contact'; readonly name: keyof ContactModel };
type Checks = readonly Check<FormField>[];

/** What the forms of one booking ask for. */
export interface TravelRules {
  readonly product: 'flight' | 'bus';
  /** When the journey begins: ages are counted from there. */
  readonly departure: Day;
  /** Until when passports have to be good. */
  readonly lastDay: Day;
  /** Everybody needs a passport, not only foreigners. */
  readonly isPassportNeeded: boolean;
  /** Whose mile card is taken; absent for none. */
  readonly mileAirline?: string;
  /** How long names may be; the provider tells. */
  readonly nameLengths: { readonly first: number; readonly last: number; readonly full: number };
}
export const TravelRules = (given: Pick<TravelRules, 'product' | 'departure'> & Partial<TravelRules>): TravelRules => ({
  lastDay: given.departure,
  isPassportNeeded: false,
  nameLengths: { first: 999, last: 999, full: 999 },
  ...given,
});
interface Forms {
  readonly travellers: readonly IdentityModel[];
  readonly contact: ContactModel;
}
interface Means {
  readonly text: Lookup;
  /** A country's calling code. */
  readonly callingCode: (country: string) => string | undefined;
}

export const needsPassport = ({ nationality }: Pick<IdentityModel, 'nationality'>, { isPassportNeeded }: TravelRules) =>
  isPassportNeeded || nationality !== COUNTRY_CODE_TR;

/** Whether the last two digits of a Turkish citizen number fit the nine before them. */
export function isValidCitizenNo(number: string) {
  if (!/^[1-9]\d{10}$/.test(number)) return false;
  const digits = [...number].map(Number);
  let [odd, even] = [0, 0];
  for (let at = 0; at < 9; at += 2) odd += digits[at]!;
  for (let at = 1; at < 9; at += 2) even += digits[at]!;
  const tenth = (7 * odd + 9 * even) % 10;
  return digits[9] === tenth && digits[10] === (odd + even + tenth) % 10;
}

const ageErrors: { readonly [paxType: number]: string } = {
  [PaxTypes.ADULT.id]: 'ErrorCodeFlightReservationAdultAgeError',
  [PaxTypes.CHILD.id]: 'ErrorCodeFlightReservationChildAgeError',
  [PaxTypes.INFANT.id]: 'ErrorCodeFlightReservationInfantAgeError',
  [PaxTypes.STUDENT.id]: 'ErrorCodeStudentAgeMustBeBetween12-24',
  [PaxTypes.SENIOR.id]: 'ErrorCodeFlightReservationSeniorAgeError',
};
/** Whoever comes from an earlier booking may have grown since: an infant turns two. */
const hasOtherAge = ({ paxType, birthDate }: IdentityModel, departure: Day) => {
  const { first, last } = birthWindow(paxType, departure, 12);
  return !!birthDate && (birthDate < first || birthDate > last);
};

const nameChecks = (of: number, { name, surname }: IdentityModel): Checks => [
  [{ of, name: 'name' }, !name, 'ErrorCodePleaseFillNameAndSurnameOfThePassenger'],
  [{ of, name: 'surname' }, !surname, 'ErrorCodePleaseFillNameAndSurnameOfThePassenger'],
];
const travellerChecks = (of: number, traveller: IdentityModel, rules: TravelRules, means: Means): Checks => {
  const { name, surname, identity, nationality, mileNumber, passportNo, passportDate } = traveller;
  const { product, mileAirline, nameLengths } = rules;
  const isFlight = product === 'flight';
  const hasPassport = needsPassport(traveller, rules);
  const isLong = (name + surname).length > nameLengths.full;
  const tooLong = means.text('ErrorCodePleaseConsiderProviderRestrictionAboutNameLength') ?? '';
  return [
    [
      { of, name: 'mileNumber' },
      isFlight && !!mileAirline && mileNumber.length > 2 && mileNumber.length !== 11,
      `ErrorCodeAirlineFlightCardValidation_${mileAirline}`,
    ],
    ...nameChecks(of, traveller),
    [{ of, name: 'name' }, isLong, { text: tooLong.replace('40', `${nameLengths.full}`) }],
    [
      { of, name: 'identity' },
      means.callingCode(nationality) === '+90' && !isValidCitizenNo(identity),
      'ErrorCodeCitizenNoMandatoryForTurkishCitizens',
    ],
    [{ of, name: 'birthDate' }, isFlight && !traveller.birthDate, 'ErrorCodePleaseFillTheDateOfBirthOfThePassenger'],
    [
      { of, name: 'birthDate' },
      isFlight && hasOtherAge(traveller, rules.departure),
      ageErrors[traveller.paxType] ?? 'ErrorCodeInvalidBirthDate',
    ],
    [{ of, name: 'gender' }, isFlight && traveller.gender === undefined, 'ErrorCodePleaseSelectGenderOfThePassenger'],
    [{ of, name: 'passportNo' }, hasPassport && !passportNo, 'ErrorCodeBookingFillPassportNo'],
    [
      { of, name: 'passportDate' },
      // One that will have run out by then counts as none
      hasPassport && !traveller.isPassportDateNoLimit && (passportDate ?? '') < rules.lastDay,
      'ErrorCodeBookingFillPassportValidDate',
    ],
  ];
};

/** No two are the same person. The sentence begins on a line of its own. */
const pairChecks = (travellers: readonly IdentityModel[], { text }: Means): Checks =>
  travellers.flatMap((one, index) =>
    travellers.slice(index + 1).flatMap((other, distance): Checks => {
      const of = index + 1 + distance;
      const says = (key: string) => ({ text: `\n${text(key) ?? ''}` });
      const areTurkish = [one, other].every(({ nationality }) => nationality === COUNTRY_CODE_TR);
      return [
        [
          { of, name: 'name' },
          one.name === other.name && one.surname === other.surname,
          says('ErrorCodeNameAndSurnameCannotBeSame'),
        ],
        [
          { of, name: 'identity' },
          areTurkish && one.identity === other.identity,
          says('ErrorCodeCitizenNoCannotBeSame'),
        ],
      ];
    }),
  );

const emailCheck = ({ email }: ContactModel): Checks => [
  [{ of: 'contact', name: 'email' }, !isEmail(tidyEmail(email)), 'ErrorCodeEmailValidation'],
];
const phoneCheck = (fails: boolean): Checks => [
  [{ of: 'contact', name: 'phone' }, fails, 'ErrorCodePleaseEnterAValidMobileNumber'],
];
const digits = ({ phone }: ContactModel) => phone.replace(/\s/g, '');
const hasNoNumber = (contact: ContactModel) => !digits(contact) || !contact.zipCode;
/** A German "0171 …" under the Turkish code is somebody else's number. */
const isNoTurkishMobile = (contact: ContactModel) => contact.zipCode === '+90' && !/^5\d{9}$/.test(digits(contact));

/** Of flights and buses, in the order in which they are told. */
export const travelChecks = ({ travellers, contact }: Forms, rules: TravelRules, means: Means): Checks => [
  ...travellers.flatMap((traveller, index) => travellerChecks(index, traveller, rules, means)),
  ...pairChecks(travellers, means),
  ...phoneCheck(hasNoNumber(contact)),
  ...emailCheck(contact),
  ...phoneCheck(isNoTurkishMobile(contact)),
];

/** Each guest's age as it was searched; adults have none. */
export type Ages = readonly (number | undefined)[];
/** Of a hotel's guests: all adults first, then the children. Grown up is who is it this year. */
export function guestChecks({ travellers, contact }: Forms, ages: Ages, checkIn: Day): Checks {
  const children = ages.flatMap((age, of) => (age === undefined ? [] : { of, age, child: travellers[of]! }));
  const isYoung = ({ birthDate = '' }: IdentityModel) =>
    Number(today().slice(0, 4)) - Number(birthDate.slice(0, 4)) < 18;
  return [
    ...travellers.flatMap(
      (adult, of): Checks =>
        ages[of] === undefined
          ? [
              ...nameChecks(of, adult),
              [{ of, name: 'birthDate' }, !adult.birthDate, 'ErrorCodeInvalidBirthDate'],
              [{ of, name: 'gender' }, adult.gender === undefined, 'ErrorCodePleaseSelectGuestGender'],
              [{ of, name: 'birthDate' }, isYoung(adult), 'ErrorCodeAdultAgeCannotBeLessThan18'],
            ]
          : [],
    ),
    ...emailCheck(contact),
    ...phoneCheck(hasNoNumber(contact)),
    ...phoneCheck(isNoTurkishMobile(contact)),
    ...children.flatMap(({ of, child }) => nameChecks(of, child)),
    ...children.map(
      ({ of, age, child }): Check<FormField> => [
        { of, name: 'birthDate' },
        (child.birthDate ?? '') <= bornAfter(checkIn, age),
        'HotelChildrenAgesWarning',
      ],
    ),
  ];
}
