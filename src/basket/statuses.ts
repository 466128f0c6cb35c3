/*
 * Lists the statuses of bookings, flights and tickets, and answers what a status allows or how it
 * is shown. Bookings can be matched by id or value, flights and tickets by their text value. The
 * ids of the two tables don't agree: 6 is "Booking" for a product but "Refunded" for a ticket, so
 * an id must be looked up in its own table.
 */
import type { Lookup } from '@/core/dictionary';

/** Status of a booking or reservation. Lists return the id, cancellations the value. */
export const ProductStatus = {
  ALLOCATED: { id: 0, value: 'Allocated' },
  PRE_BOOKING: { id: 1, value: 'PreBooking' },
  PRE_BOOKING_CANCELLED: { id: 2, value: 'PreBookingCanceled' },
  RESERVATION: { id: 3, value: 'Reservation' },
  RESERVATION_CANCELLED: { id: 4, value: 'ReservationCanceled' },
  RESERVATION_EXPIRED: { id: 5, value: 'ReservationExpired' },
  BOOKING: { id: 6, value: 'Booking' },
  REFUNDED: { id: 7, value: 'Refunded' },
  PARTIAL_REFUNDED: { id: 8, value: 'PartialRefunded' },
  UNKNOWN: { id: 9, value: 'UnKnown' },
  VOID: { id: 10, value: 'Void' },
  REISSUE: { id: 11, value: 'Reissue' },
  DELETED: { id: 12, value: 'Deleted' },
} as const;
/**
 * Holds id and value side by side (3 and "Reservation"), so `wasBought` needs one lookup for both
 * forms. The comparison is strict: the text "3" doesn't match. A status that isn't listed here
 * counts as bought.
 */
const unpaidStatuses: readonly (string | number | undefined)[] = [
  ProductStatus.PRE_BOOKING_CANCELLED,
  ProductStatus.RESERVATION,
  ProductStatus.RESERVATION_CANCELLED,
  ProductStatus.RESERVATION_EXPIRED,
].flatMap(({ id, value }) => [id, value]);
/** Accepts an id or a value. */
export const wasBought = (status?: string | number) => !unpaidStatuses.includes(status);
export function getStatusTextWithId(id: number, text: Lookup) {
  // The value becomes part of the text key: id 6 gives "ShoppingStatusBooking", so a changed value
  // needs a matching key in the texts. An unknown id returns undefined.
  const status = Object.values(ProductStatus).find((each) => each.id === id);
  return status && text(`ShoppingStatus${status.value}`);
}

export const FlightStatus = {
  ALLOCATED: 'Allocated',
  RESERVATION: 'Reservation',
  RESERVATION_CANCEL: 'PreBookingCanceled',
  PRE_BOOKING: 'PreBooking',
  BOOKING: 'Booking',
  REISSUE: 'Reissue',
  PARTIAL_REFUNDED: 'PartialRefunded',
  REFUND: 'Refunded',
  VOID: 'Void',
} as const;

/** Status of a ticket; compared by `value`. */
export const TicketStatus = {
  Allocated: { id: 0, value: 'Allocated' },
  PreBooking: { id: 1, value: 'PreBooking' },
  Reservation: { id: 2, value: 'Reservation' },
  ReservationCanceled: { id: 3, value: 'ReservationCanceled' },
  ReservationExpired: { id: 4, value: 'ReservationExpired' },
  Booking: { id: 5, value: 'Booking' },
  Refunded: { id: 6, value: 'Refunded' },
  PartialRefunded: { id: 7, value: 'PartialRefunded' },
  Reissue: { id: 8, value: 'Reissue' },
  Void: { id: 9, value: 'Void' },
  PreBookingCanceled: { id: 10, value: 'PreBookingCanceled' },
  REIDeletedSSUE: { id: 11, value: 'Deleted' },
  BookingToReissue: { id: 12, value: 'BookingToReissue' },
} as const;
/**
 * The wider element type lets `includes` take any string or undefined; a ticket without a status
 * can't be refunded or changed.
 */
const changeableStatuses: readonly (string | undefined)[] = [
  TicketStatus.Booking.value,
  TicketStatus.Reissue.value,
  TicketStatus.PartialRefunded.value,
];
export const canRefundOrChange = (ticket: { readonly TicketStatus?: string }) =>
  changeableStatuses.includes(ticket.TicketStatus);
