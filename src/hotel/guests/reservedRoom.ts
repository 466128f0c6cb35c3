import type { GuestAges } from '@/basket/travellers/checks';
import type { ContactModel, IdentityModel } from '@/basket/travellers/traveller';
import { type Day, today, toSlashDate } from '@/core/day';
import { normalizeEmail } from '@/core/email';
import type { Id } from '@/core/reply';
import { GenderType } from '@/core/user';

// Guest data for the reservation request.

export interface ReservationGuests {
  readonly guests: readonly IdentityModel[];
  readonly ages: GuestAges;
  readonly contact: ContactModel;
  /** Absent: any bed. */
  readonly bedKey?: string;
  readonly note?: string;
}

const getTitle = ({ gender }: IdentityModel) => (gender === GenderType.Female.id ? 'Mrs' : 'Mr');
const formatBirthDate = ({ birthDate = '' }: IdentityModel) => toSlashDate(birthDate);
export const getAge = (birthDate: Day, now = today()) =>
  Number(now.slice(0, 4)) - Number(birthDate.slice(0, 4)) - (now.slice(5) < birthDate.slice(5) ? 1 : 0);

/** The first adult is the contact. */
export function Customer({ guests: [adult], contact }: ReservationGuests) {
  if (!adult) return undefined;
  return {
    CustomerName: adult.name,
    CustomerSurname: adult.surname,
    PhoneCode: contact.zipCode,
    PhoneNumber: contact.phone,
    PaxTitle: getTitle(adult),
    Email: normalizeEmail(contact.email),
    Country: contact.countryCode,
    BirthDate: formatBirthDate(adult),
  };
}
const Guest = (guest: IdentityModel, age?: number) =>
  age === undefined
    ? {
        Name: guest.name,
        Surname: guest.surname,
        PaxTitle: getTitle(guest),
        Gender: guest.gender,
        BirthDate: formatBirthDate(guest),
        Age: getAge(guest.birthDate ?? ''),
        IsRequired: true,
      }
    : {
        Name: guest.name,
        Surname: guest.surname,
        Age: age,
        BirthDate: formatBirthDate(guest),
        IsRequired: true,
      };
export const ReservedRoom = ({ guests, ages, bedKey, note }: ReservationGuests, priceKey: Id) => ({
  PriceKey: { Key: priceKey, UnitOfRoom: 1 },
  Guests: guests.map((guest, at) => Guest(guest, ages[at])),
  BedKey: bedKey,
  CustomerNote: note,
});
