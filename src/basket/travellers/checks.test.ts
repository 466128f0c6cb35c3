import type { Check } from '@/core/validate';
import { type FormField, guestChecks, isValidCitizenNo, TravelRules, travelChecks } from './checks';
import { ContactModel, IdentityModel } from './traveller';

const [ayse, ali] = ['10000000146', '10000000078'];
const codes: { readonly [country: string]: string } = { TR: '+90', XN: '+90', DE: '+49' };
const means = {
  text: (key: string) => (key.endsWith('NameLength') ? 'At most 40' : key),
  callingCode: (code: string) => codes[code],
};
const contact = ContactModel({ email: ' ayse@example.com ', phone: '5321234567' });
const turk = IdentityModel({
  name: 'Ayşe',
  surname: 'Kaya',
  identity: ayse,
  nationality: 'TR',
  birthDate: '1990-05-17',
  gender: 1,
});
const german = IdentityModel({
  ...turk,
  name: 'Jan',
  identity: '',
  nationality: 'DE',
  passportNo: 'C01',
  passportDate: '2099-01-01',
});

const first = (checks: readonly Check<FormField>[]) => {
  const found = checks.find(([, fails]) => fails);
  if (!found) return 'right';
  const [{ person, name }, , says] = found;
  return `${person}.${name}: ${typeof says === 'string' ? says.replace('ErrorCode', '') : says.text.replace('ErrorCode', '')}`;
};

test('checks the last two digits of citizen numbers', () => {
  expect([ayse, ali, '10000000147', '00000000146', '1000000014', '1000000014a'].map(isValidCitizenNo)).toEqual([
    true,
    true,
    false,
    false,
    false,
    false,
  ]);
});

const departure = '2027-03-01';
const flight = TravelRules({
  product: 'flight',
  departure,
  lastDay: '2027-03-08',
  mileAirline: 'AJ',
  nameLengths: { first: 9, last: 9, full: 8 },
});
const bus = TravelRules({ product: 'bus', departure });
const abroad = TravelRules({ product: 'flight', departure, isPassportNeeded: true });
const nobody = 'PleaseFillNameAndSurnameOfThePassenger';
test.each([
  ['all is right', [turk, german], {}, 'right'],
  [
    'a mile number of 8 digits comes before an empty name',
    [{ ...turk, name: '', mileNumber: 'TK12345678' }],
    {},
    '0.mileNumber: AirlineFlightCardValidation_AJ',
  ],
  ['an empty surname', [turk, { ...german, surname: '' }], {}, `1.surname: ${nobody}`],
  ['both names count together', [{ ...turk, surname: 'Kayal' }], {}, '0.name: At most 8'],
  ['a Turk without a number', [{ ...turk, identity: '' }], {}, '0.identity: CitizenNoMandatoryForTurkishCitizens'],
  [
    'who has +90 and is no Turk needs both',
    [{ ...turk, nationality: 'XN' }],
    {},
    '0.passportNo: BookingFillPassportNo',
  ],
  ['no birth date', [{ ...turk, birthDate: undefined }], {}, '0.birthDate: PleaseFillTheDateOfBirthOfThePassenger'],
  [
    'an infant who has turned two since an earlier booking',
    [turk, { ...german, paxType: 2, birthDate: '2025-03-01' }],
    {},
    '1.birthDate: FlightReservationInfantAgeError',
  ],
  ['one who turns two the day after', [turk, { ...german, paxType: 2, birthDate: '2025-03-02' }], {}, 'right'],
  ['no gender', [{ ...turk, gender: undefined }], {}, '0.gender: PleaseSelectGenderOfThePassenger'],
  [
    'a passport without its last day',
    [{ ...german, passportDate: undefined }],
    {},
    '0.passportDate: BookingFillPassportValidDate',
  ],
  [
    'a passport that runs out before the journey',
    [{ ...german, passportDate: '2027-02-28' }],
    {},
    '0.passportDate: BookingFillPassportValidDate',
  ],
  [
    'a passport that runs out before the way back',
    [{ ...german, passportDate: '2027-03-07' }],
    {},
    '0.passportDate: BookingFillPassportValidDate',
  ],
  ['a passport without an expiry', [{ ...german, passportDate: undefined, isPassportDateNoLimit: true }], {}, 'right'],
  ['the same person twice', [turk, german, { ...turk }], {}, '2.name: \nNameAndSurnameCannotBeSame'],
  ['the same number twice', [turk, { ...turk, name: 'Ali' }], {}, '1.identity: \nCitizenNoCannotBeSame'],
  ['travellers come before the contact', [{ ...turk, name: '' }], { phone: '' }, `0.name: ${nobody}`],
  ['no phone comes before no e-mail', [turk], { phone: '', email: '' }, 'contact.phone: PleaseEnterAValidMobileNumber'],
  ['a bad e-mail comes before a short phone', [turk], { phone: '532', email: 'a@b' }, 'contact.email: EmailValidation'],
  ['nine digits', [turk], { phone: '532 123 45 6' }, 'contact.phone: PleaseEnterAValidMobileNumber'],
  [
    'a German mobile number under the Turkish code',
    [turk],
    { phone: '1711234567' },
    'contact.phone: PleaseEnterAValidMobileNumber',
  ],
  ['nine digits abroad', [turk], { phone: '532123456', zipCode: '+49' }, 'right'],
] as const)('flights: %s', (_, travellers, more, expected) => {
  expect(first(travelChecks({ travellers, contact: { ...contact, ...more } }, flight, means))).toBe(expected);
});

test('buses need no birth date or gender; some flights need a passport from everybody', () => {
  const travellers = [{ ...turk, birthDate: undefined, gender: undefined, mileNumber: 'TK1' }];
  expect(first(travelChecks({ travellers, contact }, bus, means))).toBe('right');
  expect(first(travelChecks({ travellers: [turk], contact }, abroad, means))).toBe(
    '0.passportNo: BookingFillPassportNo',
  );
});

const year = new Date().getFullYear();
const child = { ...turk, birthDate: '2020-07-11' };
test.each([
  ['all is right', turk, {}, child, 'right'],
  ['no birth date', { ...turk, birthDate: undefined }, {}, child, '0.birthDate: InvalidBirthDate'],
  ['no gender', { ...turk, gender: undefined }, {}, child, '0.gender: PleaseSelectGuestGender'],
  ['18 this year', { ...turk, birthDate: `${year - 18}-12-31` }, {}, child, 'right'],
  ['18 next year', { ...turk, birthDate: `${year - 17}-01-01` }, {}, child, '0.birthDate: AdultAgeCannotBeLessThan18'],
  ['the e-mail comes before the phone', turk, { email: '', phone: '' }, child, 'contact.email: EmailValidation'],
  [
    'the contact comes before a child',
    turk,
    { phone: '' },
    { ...child, name: '' },
    'contact.phone: PleaseEnterAValidMobileNumber',
  ],
  ['a child without a name', turk, {}, { ...child, name: '' }, `1.name: ${nobody}`],
  ['a child that was older', turk, {}, { ...child, birthDate: '2020-07-10' }, '1.birthDate: HotelChildrenAgesWarning'],
  [
    'a child without a birth date',
    turk,
    {},
    { ...child, birthDate: undefined },
    '1.birthDate: HotelChildrenAgesWarning',
  ],
] as const)('hotels: %s', (_, adult, more, young, expected) => {
  const form = { travellers: [adult, young], contact: { ...contact, ...more } };
  expect(first(guestChecks(form, [undefined, 5], '2026-07-10T14:00:00'))).toBe(expected);
});
