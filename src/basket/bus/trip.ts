import type { Lookup } from '@/core/dictionary';
import type { Id } from '@/core/reply';
import { formatDay } from '@/ui/formatDay';
import { formatDuration } from '@/ui/formatDuration';
import type { Note } from '@/ui/NotesModal';
import { getLayoverMinutes } from '../segment';
import type { SpecialNoteGroup } from '../specialNotes';
import { getCurrentStatus, isInactive } from '../ticketState';
import type { BusProduct } from './busBasket';

/** A bus trip before or after booking: an allocation or a basket. */
export interface BusPurchase {
  readonly products: readonly BusProduct[];
  readonly busSpecialNotes?: readonly SpecialNoteGroup[];
}
export type BusPage = 'form' | 'booked';

export interface BusStop {
  readonly stop: string;
  readonly city: string;
}
/** One bus of a trip. */
export interface BusTrip {
  readonly productId: Id;
  readonly company: string;
  readonly logoUrl?: string;
  /** Booking code; absent before booking. */
  readonly code?: string;
  readonly status: string;
  /** "08:30" */
  readonly hour: string;
  readonly duration: string;
  readonly date: string;
  readonly departure: BusStop;
  readonly destination: BusStop;
  readonly seats: readonly { readonly number: string; readonly isMale: boolean }[];
}
export interface TripInfoModel {
  readonly trips: readonly BusTrip[];
  /** Transfer time. */
  readonly wait?: string;
  readonly notes: readonly Note[];
}

const hasMarkup = (text: string) => /<\/?[a-z]|&#?\w+;/i.test(text);

function formatTransferTime([first, second]: readonly BusProduct[], langCode: string) {
  const [ArrivalDate, DepartureDate] = [first?.Segments.at(-1)?.ArrivalTime, second?.Segments[0]?.DepartureTime];
  if (!ArrivalDate || !DepartureDate) return;
  return formatDuration(Math.max(0, getLayoverMinutes({ ArrivalDate }, { DepartureDate })), langCode);
}

const createBusTrip = (product: BusProduct, page: BusPage, text: Lookup, langCode: string): BusTrip => {
  // Returned seats may be resold
  const activeTickets = product.Tickets.filter((ticket) => !isInactive(ticket));
  const [first] = product.Segments;
  const last = product.Segments.at(-1);
  return {
    productId: product.Id,
    company: first?.BusCompany?.Name ?? '',
    logoUrl: first?.BusCompany?.LogoUrl,
    code: product.BookingCode,
    status: text(`ShoppingStatus${getCurrentStatus(product, product.BusStatus)}`) ?? '',
    hour: first?.DepartureTime.slice(11, 16) ?? '',
    duration: formatDuration(first?.Duration ?? 0, langCode),
    date: first ? formatDay(first.DepartureTime, langCode, { hasYear: page !== 'form' }) : '',
    departure: { stop: first?.Origin ?? '', city: first?.OriginCity ?? '' },
    destination: { stop: last?.Destination ?? '', city: last?.DestinationCity ?? '' },
    seats: (activeTickets.length ? activeTickets : product.Tickets).map(({ PassengerSeat, SeatGender }) => ({
      number: `${PassengerSeat ?? ''}`,
      isMale: SeatGender === 1,
    })),
  };
};

export const TripInfoModel = (
  { products, busSpecialNotes = [] }: BusPurchase,
  page: BusPage,
  { text, langCode }: { readonly text: Lookup; readonly langCode: string },
): TripInfoModel => ({
  trips: products
    .filter(({ Segments }) => Segments.length)
    .map((product) => createBusTrip(product, page, text, langCode)),
  wait: formatTransferTime(products, langCode),
  notes: busSpecialNotes.flatMap(({ Notes }) =>
    Notes.map(({ Title, Content }) => ({
      tag: Title,
      value: Content,
      // Plain text keeps its line breaks
      isHtml: hasMarkup(Content),
    })),
  ),
});
