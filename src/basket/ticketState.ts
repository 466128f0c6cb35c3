import { type Id, isSameId } from '@/core/reply';
import { TicketStatus } from './statuses';

interface Ticket {
  readonly PassengerId?: Id;
  /** A value of `TicketStatus`. */
  readonly TicketStatus?: string;
}
/** Flight or bus. */
export interface TicketedProduct {
  readonly Tickets: readonly Ticket[];
}

const reissued = TicketStatus.BookingToReissue.value;
const inactiveStatuses: readonly (string | undefined)[] = [
  reissued,
  TicketStatus.Refunded.value,
  TicketStatus.Void.value,
  TicketStatus.REIDeletedSSUE.value,
];
/** True for changed and refunded tickets. */
export const isInactive = ({ TicketStatus: status }: Ticket) => inactiveStatuses.includes(status);
export const isReturned = (ticket: Ticket) => isInactive(ticket) && ticket.TicketStatus !== reissued;
export const areAllInactive = ({ Tickets }: TicketedProduct) => Tickets.length > 0 && Tickets.every(isInactive);
export const areAllReissued = ({ Tickets }: TicketedProduct) =>
  Tickets.length > 0 && Tickets.every(({ TicketStatus: status }) => status === reissued);

/** The API reports changed products as booked, so the status comes from their inactive tickets. */
export const getCurrentStatus = (product: TicketedProduct, reportedStatus = '') =>
  areAllInactive(product)
    ? (product.Tickets.find(({ TicketStatus: status }) => status !== reissued)?.TicketStatus ?? reissued)
    : reportedStatus;

/** Whether a passenger has an active ticket. Before booking, all have. */
export const includesTraveller = ({ Tickets }: TicketedProduct, passengerId?: Id) =>
  Tickets.every(({ PassengerId }) => !PassengerId) ||
  Tickets.some((ticket) => isSameId(ticket.PassengerId, passengerId) && !isInactive(ticket));
/** Current passengers, or former ones if none are left. */
export function getProductTravellers<Person extends { readonly Id?: Id }>(
  product: TicketedProduct,
  people: readonly Person[],
): readonly Person[] {
  const now = people.filter(({ Id }) => includesTraveller(product, Id));
  return now.length
    ? now
    : people.filter(({ Id }) => product.Tickets.some(({ PassengerId }) => isSameId(PassengerId, Id)));
}
