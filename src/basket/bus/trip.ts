import type { Lookup } from '@/core/dictionary';
import { dayText } from '@/ui/dayText';
import { durationText } from '@/ui/durationText';
import type { Note } from '@/ui/NotesModal';
import { isOver, statusNow } from '../flown';
import type { SpecialNoteGroup } from '../specialNotes';
import type { BusProduct } from './busBasket';

/** A bus trip that is being bought, or was: an allocation, or a basket. */
export interface BusPurchase {
  readonly products: readonly BusProduct[];
  readonly busSpecialNotes?: readonly SpecialNoteGroup[];
}
/** Before the booking and after it. */
export type BusPage = 'form' | 'booked';

export interface BusStop {
  readonly stop: string;
  readonly city: string;
}
/** One bus of a trip, as its section shows it. */
export interface BusTrip {
  readonly productId: number;
  readonly company: string;
  readonly logoUrl?: string;
  /** The booking code; none before the booking. */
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
  /** Between two buses. */
  readonly wait?: string;
  readonly notes: readonly Note[];
}

/** From the arrival of the first bus to the start of the second. */
function waitBetween([first, second]: readonly BusProduct[], langCode: string) {
  const [arrival, start] = [first?.Segments.at(-1)?.ArrivalTime, second?.Segments[0]?.DepartureTime];
  if (!arrival || !start) return;
  const minutes = Math.max(0, Math.floor((Date.parse(`${start}Z`) - Date.parse(`${arrival}Z`)) / 60_000));
  return durationText(minutes, langCode);
}

const tripOf = (product: BusProduct, page: BusPage, text: Lookup, langCode: string): BusTrip => {
  // A seat that was given back is somebody else's
  const held = product.Tickets.filter((ticket) => !isOver(ticket));
  const [first] = product.Segments;
  const last = product.Segments.at(-1);
  return {
    productId: product.Id,
    company: first?.BusCompany?.Name ?? '',
    logoUrl: first?.BusCompany?.LogoUrl,
    code: product.BookingCode,
    status: text(`ShoppingStatus${statusNow(product, product.BusStatus)}`) ?? '',
    hour: first?.DepartureTime.slice(11, 16) ?? '',
    duration: durationText(Number.parseInt(`${first?.Duration}`, 10), langCode),
    date: first ? dayText(first.DepartureTime, langCode, { hasYear: page !== 'form' }) : '',
    departure: { stop: first?.Origin ?? '', city: first?.OriginCity ?? '' },
    destination: { stop: last?.Destination ?? '', city: last?.DestinationCity ?? '' },
    seats: (held.length ? held : product.Tickets).map(({ PassengerSeat, SeatGender }) => ({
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
  trips: products.map((product) => tripOf(product, page, text, langCode)),
  wait: waitBetween(products, langCode),
  notes: busSpecialNotes.flatMap(({ Notes }) =>
    Notes.map(({ Title, Content }) => ({
      tag: Title,
      value: Content,
      // What the agency writes before and after the booking is marked up in two ways
      isHtml: Content.includes(page === 'form' ? '</' : '/>'),
    })),
  ),
});
