import type { Day } from '@/core/day';
import { getPaxTypeWithId } from '@/criteria/passengers';

/** What the server keeps for a passport without an expiry. */
export const IndefinitePassportDate: Day = '2036-12-31';
/** The mile cards' prefix, which stays in the field. */
export const milePrefix = 'TK';

/** A traveller's ticket on one product; the seat is a bus's. */
export interface TicketReference {
  readonly productId: number;
  readonly ticketId: number;
  /** The id of a passenger type. */
  readonly paxType: number;
  readonly seatNumber?: number | string | null;
  /** 1: a man's */
  readonly seatGender?: number | null;
  readonly seatReference?: string | null;
}

/** Somebody who travels, as the forms hold them. What people read is made when it is drawn, what the server reads when it is sent. */
export interface IdentityModel {
  /** The id of a passenger type. */
  readonly paxType: number;
  /** One for each product. */
  readonly tickets: readonly TicketReference[];
  readonly name: string;
  readonly surname: string;
  /** The Turkish citizen number. */
  readonly identity: string;
  readonly birthDate?: Day;
  /** The id of a `GenderType`. */
  readonly gender?: number;
  /** The code of a country. */
  readonly nationality: string;
  readonly passportNo: string;
  /** A chosen day stays when "no expiry" is ticked. */
  readonly passportDate?: Day;
  readonly isPassportDateNoLimit: boolean;
  /** With its prefix. */
  readonly mileNumber: string;
}
export const IdentityModel = (given: Partial<IdentityModel> = {}): IdentityModel => ({
  paxType: 0,
  tickets: [],
  name: '',
  surname: '',
  identity: '',
  nationality: '',
  passportNo: '',
  isPassportDateNoLimit: false,
  mileNumber: milePrefix,
  ...given,
});

/** Who hears of the booking. */
export interface ContactModel {
  readonly email: string;
  /** The calling code with its plus sign. */
  readonly zipCode: string;
  /** The country that was chosen for the code, which others may share. */
  readonly countryCode?: string;
  readonly phone: string;
}
export const ContactModel = (given: Partial<ContactModel> = {}): ContactModel => ({
  email: '',
  zipCode: '+90',
  phone: '',
  ...given,
});

interface Ticket {
  readonly Id: number;
  readonly PaxType: number;
  readonly PassengerSeat?: number | string | null;
  readonly SeatGender?: number | null;
  readonly SeatReference?: string | null;
}
interface Product {
  readonly Id: number;
  readonly Tickets: readonly Ticket[];
}
const place = ({ PaxType }: Ticket) => getPaxTypeWithId(PaxType)?.listOrder ?? 0;
/** Who travels with these flights or buses: tickets at the same place of each product are one person's. */
export function PassengerInfoModel(products: readonly Product[]): readonly IdentityModel[] {
  const references = products.map(({ Id: productId, Tickets }) =>
    [...Tickets]
      .sort((a, b) => place(a) - place(b))
      .map(
        (ticket): TicketReference => ({
          productId,
          ticketId: ticket.Id,
          paxType: ticket.PaxType,
          seatNumber: ticket.PassengerSeat,
          seatGender: ticket.SeatGender,
          seatReference: ticket.SeatReference,
        }),
      ),
  );
  return (references[0] ?? []).map(({ paxType }, index) =>
    IdentityModel({ paxType, tickets: references.flatMap((tickets) => tickets[index] ?? []) }),
  );
}
