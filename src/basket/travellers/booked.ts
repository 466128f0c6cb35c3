import { type Day, dayOf } from '@/core/day';
import type { Lookup } from '@/core/dictionary';
import { GenderType } from '@/core/user';
import { getPaxTypeWithId } from '@/criteria/passengers';
import type { BasketPassenger } from '../flightBasket';
import { IndefinitePassportDate } from './traveller';

/** Where booked travellers are read: each page tells something else of them. */
export type BookedPage = 'reserve' | 'paid' | 'ticket' | 'bus';
export interface BookedBasket {
  readonly products: readonly {
    readonly Tickets: readonly { readonly PassengerId?: number; readonly TicketNumber?: string }[];
  }[];
  readonly passengers: readonly BasketPassenger[];
  readonly showUpdatePassportSections?: boolean;
}
/** Somebody who was booked, as they are shown. */
export interface BookedTraveller {
  readonly passenger: BasketPassenger;
  readonly name: string;
  readonly isFemale: boolean;
  /** The name of the passenger type. */
  readonly type: string;
  /** The Turkish citizen number; empty for none. */
  readonly identity: string;
  readonly birthDate?: string;
  readonly passport?: { readonly number: string; readonly validUntil: string };
  readonly tickets?: readonly string[];
}

/** "17.05.1990" */
export const dotted = (day?: Day) => day?.slice(0, 10).split('-').reverse().join('.') ?? '';
const unknownPassport = '00000000000';

export function bookedTravellers(
  { products, passengers, showUpdatePassportSections }: BookedBasket,
  page: BookedPage,
  text: Lookup,
): readonly BookedTraveller[] {
  const isReserved = page === 'reserve';
  const lastDay = (date?: string | null) => {
    if (!date) return '';
    if (page !== 'bus' && dayOf(date) === IndefinitePassportDate) return text('UserIndefinite') ?? '';
    return dotted(date);
  };
  return passengers.map((passenger) => {
    const { Id, FirstName, LastName, Gender, Type, CitizenNo, BirthDate, PassportNo, PassportValidDate } = passenger;
    const hasPassport = isReserved ? !!PassportNo : showUpdatePassportSections;
    const number = PassportNo || unknownPassport;
    return {
      passenger,
      name: `${FirstName ?? ''} ${LastName ?? ''}`,
      isFemale: Gender === GenderType.Female.id,
      type: text(getPaxTypeWithId(Type ?? 0)?.base ?? '') ?? '',
      identity: Number(CitizenNo) ? `${CitizenNo}` : '',
      birthDate: page === 'bus' ? undefined : dotted(BirthDate ?? undefined),
      passport: hasPassport ? { number, validUntil: lastDay(PassportValidDate) } : undefined,
      tickets: isReserved
        ? undefined
        : // A changed ticket may keep its number
          [
            ...new Set(
              products.flatMap(({ Tickets }) =>
                Tickets.flatMap(({ PassengerId, TicketNumber }) => (PassengerId === Id && TicketNumber) || []),
              ),
            ),
          ],
    };
  });
}

/** The last one who is marked; "0090-532…" reads "+90 532…", and a long address is cut. */
export function bookedContact(passengers: readonly BasketPassenger[]) {
  const { MobilePhoneNumber, Email } = passengers.findLast(({ IsContact }) => IsContact) ?? {};
  const [phone, email] = [MobilePhoneNumber ?? '', Email ?? ''];
  return {
    phoneNumber: phone.startsWith('00') ? `+${phone.slice(2).replace('-', ' ')}` : phone,
    email: email.length > 23 ? `${email.slice(0, 20)}...` : email,
  };
}
