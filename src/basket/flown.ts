import { TicketStatus } from './statuses';

interface Ticket {
  readonly PassengerId?: number;
  /** A value of `TicketStatus`. */
  readonly TicketStatus?: string;
}
/** Of flights or buses. */
export interface Ticketed {
  readonly Tickets: readonly Ticket[];
}

const replaced = TicketStatus.BookingToReissue.value;
const over: readonly (string | undefined)[] = [
  replaced,
  TicketStatus.Refunded.value,
  TicketStatus.Void.value,
  TicketStatus.REIDeletedSSUE.value,
];
/** Nobody travels with it any more: it was changed to another one, or given back. */
export const isOver = ({ TicketStatus: status }: Ticket) => over.includes(status);
export const isGivenBack = (ticket: Ticket) => isOver(ticket) && ticket.TicketStatus !== replaced;
export const areOver = ({ Tickets }: Ticketed) => Tickets.length > 0 && Tickets.every(isOver);
/** Others stand in its place. */
export const areReplaced = ({ Tickets }: Ticketed) =>
  Tickets.length > 0 && Tickets.every(({ TicketStatus: status }) => status === replaced);

/** What became of a product: a changed one is still told as bought, though nobody travels with it. */
export const statusNow = (product: Ticketed, told = '') =>
  areOver(product)
    ? (product.Tickets.find(({ TicketStatus: status }) => status !== replaced)?.TicketStatus ?? replaced)
    : told;

/** Whether somebody travels with a product; before the tickets are theirs, all do. */
export const isWith = ({ Tickets }: Ticketed, passengerId?: number | null) =>
  Tickets.every(({ PassengerId }) => !PassengerId) ||
  Tickets.some((ticket) => ticket.PassengerId === passengerId && !isOver(ticket));
/** Who travels with a product; once nobody does, who did. */
export function travellersWith<Person extends { readonly Id?: number | null }>(
  product: Ticketed,
  people: readonly Person[],
): readonly Person[] {
  const now = people.filter(({ Id }) => isWith(product, Id));
  return now.length ? now : people.filter(({ Id }) => product.Tickets.some(({ PassengerId }) => PassengerId === Id));
}
