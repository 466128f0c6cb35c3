import { toDay } from '@/core/day';
import type { Lookup } from '@/core/dictionary';
import { type Id, isSameId } from '@/core/reply';
import { GenderType } from '@/core/user';
import { formatPhoneNumber } from '@/refdata/phoneNumber';
import { formatNumericDate } from '@/ui/formatDay';
import { type BasketPassenger, getFullName } from '../passenger';
import { isInactive } from '../ticketState';
import { IndefinitePassportDate } from './traveller';

export type BookedPage = 'reserve' | 'paid' | 'ticket' | 'bus';
interface BookedTicket {
  readonly PassengerId?: Id;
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
export interface BookedTraveller {
  readonly passenger: BasketPassenger;
  readonly name: string;
  readonly isFemale: boolean;
  /** Turkish citizen number, or empty. */
  readonly identity: string;
  readonly birthDate?: string;
  readonly passport?: { readonly number: string; readonly validUntil: string };
  readonly tickets?: readonly {
    readonly number: string;
    /** Only for inactive tickets. */
    readonly status?: string;
  }[];
}

const unknownPassport = '00000000000';

/** Each number once: a reissued ticket may keep it, and the valid one counts. */
function getTickets({ products }: BookedBasket, passengerId: BasketPassenger['Id'], text: Lookup) {
  const ownTickets = products.flatMap(({ Tickets }) =>
    Tickets.filter(({ PassengerId }) => isSameId(PassengerId, passengerId)),
  );
  return [...new Set(ownTickets.flatMap(({ TicketNumber }) => TicketNumber || []))].map((number) => {
    const all = ownTickets.filter(({ TicketNumber }) => TicketNumber === number);
    const status = all.every(isInactive) ? text(`ShoppingStatus${all.at(-1)?.TicketStatus}`) : undefined;
    return { number, status };
  });
}

export function getBookedTravellers(basket: BookedBasket, page: BookedPage, text: Lookup): readonly BookedTraveller[] {
  const { passengers, showUpdatePassportSections } = basket;
  const isReserved = page === 'reserve';
  const formatExpiry = (date?: string) => {
    if (!date) return '';
    if (page !== 'bus' && toDay(date) === IndefinitePassportDate) return text('UserIndefinite') ?? '';
    return formatNumericDate(date);
  };
  return passengers.map((passenger) => {
    const { Id, Gender, CitizenNo, BirthDate, PassportNo, PassportValidDate } = passenger;
    const hasPassport = isReserved ? !!PassportNo : showUpdatePassportSections;
    const number = PassportNo || unknownPassport;
    return {
      passenger,
      name: getFullName(passenger),
      isFemale: Gender === GenderType.Female.id,
      identity: Number(CitizenNo) ? `${CitizenNo}` : '',
      birthDate: page === 'bus' ? undefined : formatNumericDate(BirthDate),
      passport: hasPassport ? { number, validUntil: formatExpiry(PassportValidDate) } : undefined,
      tickets: isReserved ? undefined : getTickets(basket, Id, text),
    };
  });
}

/** The last marked contact; truncates long e-mails. */
export function getBookedContact(passengers: readonly BasketPassenger[]) {
  const { MobilePhoneNumber, Email } = passengers.findLast(({ IsContact }) => IsContact) ?? {};
  const [phone, email] = [MobilePhoneNumber ?? '', Email ?? ''];
  return {
    phoneNumber: formatPhoneNumber(phone),
    email: email.length > 23 ? `${email.slice(0, 20)}...` : email,
  };
}
