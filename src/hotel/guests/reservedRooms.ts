import type { Ages } from '@/basket/travellers/checks';
import { slashed } from '@/basket/travellers/sent';
import type { ContactModel, IdentityModel } from '@/basket/travellers/traveller';
import { type Day, today } from '@/core/day';
import { tidyEmail } from '@/core/email';
import { GenderType } from '@/core/user';

// What the reservation tells of the guests, member by member.

export interface Stayers {
  readonly rooms: readonly {
    readonly guests: readonly IdentityModel[];
    /** One for each guest, as it was searched; adults have none. */
    readonly ages: Ages;
  }[];
  readonly contact: ContactModel;
  /** Absent: any will do. */
  readonly bedKey?: string;
  readonly note?: string;
}

const titleOf = ({ gender }: IdentityModel) => (gender === GenderType.Female.id ? 'Mrs' : 'Mr');
const birthDateOf = ({ birthDate = '' }: IdentityModel) => slashed(birthDate);
/** Whole years until today. */
export const ageOf = (birthDate: Day, now = today()) =>
  Number(now.slice(0, 4)) - Number(birthDate.slice(0, 4)) - (now.slice(5) < birthDate.slice(5) ? 1 : 0);

/** The first adult, who hears of the reservation. */
export function Customer({ rooms, contact }: Stayers) {
  const adult = rooms[0]?.guests[0];
  if (!adult) return undefined;
  return {
    CustomerName: adult.name,
    CustomerSurname: adult.surname,
    PhoneCode: contact.zipCode,
    PhoneNumber: contact.phone,
    PaxTitle: titleOf(adult),
    Email: tidyEmail(contact.email),
    Country: contact.countryCode,
    BirthDate: birthDateOf(adult),
  };
}
const Guest = (guest: IdentityModel, age?: number) =>
  age === undefined
    ? {
        Name: guest.name,
        Surname: guest.surname,
        PaxTitle: titleOf(guest),
        Gender: guest.gender,
        BirthDate: birthDateOf(guest),
        Age: ageOf(guest.birthDate ?? ''),
        IsRequired: true,
      }
    : {
        Name: guest.name,
        Surname: guest.surname,
        Age: age,
        BirthDate: birthDateOf(guest),
        IsRequired: true,
      };
/** Each room on its own, all at the same price. */
export const ReservedRooms = ({ rooms, bedKey, note }: Stayers, priceKey: string) =>
  rooms.map(({ guests, ages }) => ({
    PriceKey: { Key: priceKey, UnitOfRoom: 1 },
    Guests: guests.map((guest, at) => Guest(guest, ages[at])),
    BedKey: bedKey,
    CustomerNote: note,
  }));
