import { dayOf } from '@/core/day';
import type { Lookup } from '@/core/dictionary';
import { GenderType } from '@/core/user';
import { getPaxTypeWithId } from '@/criteria/passengers';
import { phoneText } from '@/refdata/phoneNumber';
import { dotted } from '@/ui/dayText';
import type { BasketPassenger } from '../flightBasket';
import { isOver } from '../flown';
import { IndefinitePassportDate } from './traveller';

/** Where booked travellers are read: each page tells something else of them. */
export type BookedPage = 'reserve' | 'paid' | 'ticket' | 'bus';
interface BookedTicket {
  readonly PassengerId?: number;
  readonly TicketNumber?: string;
  /** A value of `TicketStatus`. */
  readonly TicketStatus?: string;
}
export interface BookedBasket {
  readonly products: readonly {
    readonly Tickets: readonly BookedTicket[];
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
  readonly tickets?: readonly {
    readonly number: string;
    /** Of one that is good for no journey any more. */
    readonly status?: string;
  }[];
}

const unknownPassport = '00000000000';

/** Each number once: a changed ticket may keep it, and is then as good as the newest of them. */
function ticketsOf({ products }: BookedBasket, passengerId: BasketPassenger['Id'], text: Lookup) {
  const own = products.flatMap(({ Tickets }) => Tickets.filter(({ PassengerId }) => PassengerId === passengerId));
  return [...new Set(own.flatMap(({ TicketNumber }) => TicketNumber || []))].map((number) => {
    const all = own.filter(({ TicketNumber }) => TicketNumber === number);
    const status = all.every(isOver) ? text(`ShoppingStatus${all.at(-1)?.TicketStatus}`) : undefined;
    return { number, status };
  });
}

export function bookedTravellers(basket: BookedBasket, page: BookedPage, text: Lookup): readonly BookedTraveller[] {
  const { passengers, showUpdatePassportSections } = basket;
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
      tickets: isReserved ? undefined : ticketsOf(basket, Id, text),
    };
  });
}

/** The last one who is marked; a long address is cut. */
export function bookedContact(passengers: readonly BasketPassenger[]) {
  const { MobilePhoneNumber, Email } = passengers.findLast(({ IsContact }) => IsContact) ?? {};
  const [phone, email] = [MobilePhoneNumber ?? '', Email ?? ''];
  return {
    phoneNumber: phoneText(phone),
    email: email.length > 23 ? `${email.slice(0, 20)}...` : email,
  };
}
