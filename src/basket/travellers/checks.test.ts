import { today } from '@/core/day';
import type { Check } from '@/core/validate';
import { type FormField, getGuestChecks, getTravelChecks, isValidCitizenNo, TravelRules } from './checks';
import { ContactModel, IdentityModel } from './traveller';

const [citizenNo, otherCitizenNo] = ['10000000146', '10000000078'];
const codes: { readonly [country: string]: string } = { TR: '+90', XN: '+90', DE: '+49' };
const context = {
  text: (key: string) => (key.endsWith('NameLength') ? 'At most 40' : key),
  callingCode: (code: string) => codes[code],
};
const contact = ContactModel({ email: ' ayse@example.com ', phone: '5321234567' });
const turkish = IdentityModel({
  name: 'Ayşe',
  surname: 'Kaya',
  identity: citizenNo,
  nationality: 'TR',
  birthDate: '1990-05-17',
  gender: 1,
});
const german = IdentityModel({
  ...turkish,
  name: 'Jan',
  identity: '',
  nationality: 'DE',
  passportNo: 'C01',
  passportDate: '2099-01-01',
});

const getFirstError = (checks: readonly Check<FormField>[]) => {
  const failed = checks.find(([, isInvalid]) => isInvalid);
  if (!failed) return 'valid';
  const [{ person, name }, , message] = failed;
  return `${person}.${name}: ${(typeof message === 'string' ? message : message.text).replace('ErrorCode', '')}`;
};

test('checks the last two digits of citizen numbers', () => {
  expect(
    [citizenNo, otherCitizenNo, '10000000147', '00000000146', '1000000014', '1000000014a'].map(isValidCitizenNo),
  ).toEqual([true, true, false, false, false, false]);
});

const departure = '2027-03-01';
const flight = TravelRules({
  product: 'flight',
  departure,
  mileAirline: 'AJ',
  nameLengths: { first: 9, last: 9, full: 8 },
});
const bus = TravelRules({ product: 'bus', departure });
const abroad = TravelRules({ product: 'flight', departure, isPassportNeeded: true });
const missingName = 'PleaseFillNameAndSurnameOfThePassenger';
test.each([
  ['valid travellers', [turkish, german], {}, 'valid'],
  [
    'a short mile card number is reported before an empty name',
    [{ ...turkish, name: '', mileNumber: 'TK12345678' }],
    {},
    '0.mileNumber: AirlineFlightCardValidation_AJ',
  ],
  ['an empty surname', [turkish, { ...german, surname: '' }], {}, `1.surname: ${missingName}`],
  ['first and last name together are too long', [{ ...turkish, surname: 'Kayal' }], {}, '0.name: At most 8'],
  [
    'a Turkish citizen without a citizen number',
    [{ ...turkish, identity: '' }],
    {},
    '0.identity: CitizenNoMandatoryForTurkishCitizens',
  ],
  [
    'other countries with +90 require a citizen number and a passport',
    [{ ...turkish, nationality: 'XN' }],
    {},
    '0.passportNo: BookingFillPassportNo',
  ],
  [
    'a missing birth date',
    [{ ...turkish, birthDate: undefined }],
    {},
    '0.birthDate: PleaseFillTheDateOfBirthOfThePassenger',
  ],
  [
    'an infant who turned two',
    [turkish, { ...german, paxType: 2, birthDate: '2025-03-01' }],
    {},
    '1.birthDate: FlightReservationInfantAgeError',
  ],
  [
    'an infant who turns two the day after departure',
    [turkish, { ...german, paxType: 2, birthDate: '2025-03-02' }],
    {},
    'valid',
  ],
  ['a missing gender', [{ ...turkish, gender: undefined }], {}, '0.gender: PleaseSelectGenderOfThePassenger'],
  [
    'a passport without an expiry date',
    [{ ...german, passportDate: undefined }],
    {},
    '0.passportDate: BookingFillPassportValidDate',
  ],
  [
    'an expired passport',
    [{ ...german, passportDate: '2020-01-01' }],
    {},
    '0.passportDate: BookingFillPassportValidDate',
  ],
  ['a passport that expires today', [{ ...german, passportDate: today() }], {}, 'valid'],
  ['a passport that never expires', [{ ...german, passportDate: undefined, isPassportDateNoLimit: true }], {}, 'valid'],
  ['the same name twice', [turkish, german, { ...turkish }], {}, '2.name: \nNameAndSurnameCannotBeSame'],
  ['the same citizen number twice', [turkish, { ...turkish, name: 'Ali' }], {}, '1.identity: \nCitizenNoCannotBeSame'],
  ['travellers are reported before the contact', [{ ...turkish, name: '' }], { phone: '' }, `0.name: ${missingName}`],
  [
    'a missing phone number is reported before a missing e-mail',
    [turkish],
    { phone: '', email: '' },
    'contact.phone: PleaseEnterAValidMobileNumber',
  ],
  [
    'an invalid e-mail is reported before a short phone number',
    [turkish],
    { phone: '532', email: 'a@b' },
    'contact.email: EmailValidation',
  ],
  [
    'a Turkish number with nine digits',
    [turkish],
    { phone: '532 123 45 6' },
    'contact.phone: PleaseEnterAValidMobileNumber',
  ],
  ['a Turkish landline number', [turkish], { phone: '212 555 12 34' }, 'valid'],
  ['a German number with nine digits', [turkish], { phone: '532123456', zipCode: '+49' }, 'valid'],
] as const)('flights: %s', (_, travellers, contactFields, expected) => {
  expect(
    getFirstError(getTravelChecks({ travellers, contact: { ...contact, ...contactFields } }, flight, context)),
  ).toBe(expected);
});

test('buses need no birth date or gender; some flights require a passport from everyone', () => {
  const travellers = [{ ...turkish, birthDate: undefined, gender: undefined, mileNumber: 'TK1' }];
  expect(getFirstError(getTravelChecks({ travellers, contact }, bus, context))).toBe('valid');
  expect(getFirstError(getTravelChecks({ travellers: [turkish], contact }, abroad, context))).toBe(
    '0.passportNo: BookingFillPassportNo',
  );
});

const year = new Date().getFullYear();
const child = { ...turkish, birthDate: '2020-07-11' };
test.each([
  ['valid travellers', turkish, {}, child, 'valid'],
  ['a missing birth date', { ...turkish, birthDate: undefined }, {}, child, '0.birthDate: InvalidBirthDate'],
  ['a missing gender', { ...turkish, gender: undefined }, {}, child, '0.gender: PleaseSelectGuestGender'],
  ['an adult who turns 18 this year', { ...turkish, birthDate: `${year - 18}-12-31` }, {}, child, 'valid'],
  [
    'an adult who turns 18 next year',
    { ...turkish, birthDate: `${year - 17}-01-01` },
    {},
    child,
    '0.birthDate: AdultAgeCannotBeLessThan18',
  ],
  [
    'the e-mail is reported before the phone number',
    turkish,
    { email: '', phone: '' },
    child,
    'contact.email: EmailValidation',
  ],
  [
    'the contact is reported before children',
    turkish,
    { phone: '' },
    { ...child, name: '' },
    'contact.phone: PleaseEnterAValidMobileNumber',
  ],
  ['a Turkish landline number', turkish, { phone: '212 555 12 34' }, child, 'valid'],
  ['a child without a name', turkish, {}, { ...child, name: '' }, `1.name: ${missingName}`],
  [
    'a child older than searched',
    turkish,
    {},
    { ...child, birthDate: '2020-07-10' },
    '1.birthDate: HotelChildrenAgesWarning',
  ],
  [
    'a child without a birth date',
    turkish,
    {},
    { ...child, birthDate: undefined },
    '1.birthDate: HotelChildrenAgesWarning',
  ],
] as const)('hotels: %s', (_, adult, contactFields, child, expected) => {
  const form = { travellers: [adult, child], contact: { ...contact, ...contactFields } };
  expect(getFirstError(getGuestChecks(form, [undefined, 5], '2026-07-10T14:00:00'))).toBe(expected);
});
