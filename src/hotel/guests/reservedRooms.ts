import { slashed } from '@/basket/travellers/sent';
import type { ContactModel, IdentityModel } from '@/basket/travellers/traveller';
import { type Day, today } from '@/core/day';
import { GenderType } from '@/core/user';

// What the reservation tells of the guests, member by member.

export interface Stayers {
  /** Adults first, then a child for each age. */
  readonly travellers: readonly IdentityModel[];
  readonly contact: ContactModel;
  /** Of the children, as they were searched. */
  readonly ages: readonly number[];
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
export function Customer({ travellers: [adult], contact }: Stayers) {
  if (!adult) return undefined;
  return {
    CustomerName: adult.name,
    CustomerSurname: adult.surname,
    PhoneCode: contact.zipCode,
    PhoneNumber: contact.phone,
    PaxTitle: titleOf(adult),
    Email: contact.email,
    Country: contact.countryCode,
    BirthDate: birthDateOf(adult),
  };
}
export function ReservedRooms({ travellers, ages, bedKey, note }: Stayers, priceKey: string) {
  const adults = travellers.length - ages.length;
  const Guests = travellers.map((guest, at) =>
    at < adults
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
          Age: ages[at - adults],
          BirthDate: birthDateOf(guest),
          IsRequired: true,
        },
  );
  return [{ PriceKey: { Key: priceKey, UnitOfRoom: 1 }, Guests, BedKey: bedKey, CustomerNote: note }];
}
