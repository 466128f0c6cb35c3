import type { Lookup } from '@/core/dictionary';
import { isSameId } from '@/core/reply';
import { formatDuration } from '@/ui/formatDuration';
import { getTotalMinutes } from '../segment';
import { getCabinClass } from '../segmentDetails';
import { ProductStatus } from '../statuses';
import { getCurrentStatus } from '../ticketState';
import { formatBaggage, formatHandBaggage } from './baggage';
import type { Direction, FlightPage, FlightPurchase } from './groups';
import { formatHoldExpiry } from './holdExpiry';
import type { DetailInputs } from './legs';

type DetailRowAction = { readonly type: 'copy'; readonly code: string } | { readonly type: 'cancelReservation' };
export interface FlightDetailRow {
  readonly tag: string;
  readonly value: string;
  readonly action?: DetailRowAction;
}

/** "ECOFLY" → "Ecofly" */
export const formatPackageName = (name: string) => name.slice(0, 1).toUpperCase() + name.slice(1).toLowerCase();
export const getPromotion = ({ group }: Direction, text: Lookup): FlightDetailRow | undefined =>
  group.some(({ segment }) => segment.IsPromo)
    ? {
        tag: `${text('FlightPromotionalTicket') ?? ''}:`,
        value: text('FlightNoCancelRefundAndChangeInPromotionalTickets') ?? '',
      }
    : undefined;

const heldStatus = ProductStatus.RESERVATION.value;
const cancelledStatus = ProductStatus.RESERVATION_CANCELLED.value;
const isFirstOccurrence = <Value>(value: Value, index: number, all: readonly Value[]) =>
  !!value && all.indexOf(value) === index;

interface DetailRowArgs {
  readonly direction: Direction;
  readonly purchase: FlightPurchase;
  readonly page: FlightPage;
  /** Cancelled on this page; `purchase` still has the old status. */
  readonly isCancelled?: boolean;
}
/** Omits rows without a value. */
export function getFlightDetailRows(
  { direction, purchase, page, isCancelled }: DetailRowArgs,
  inputs: DetailInputs,
): readonly FlightDetailRow[] {
  const { text, langCode } = inputs;
  const { group, product, packageName } = direction;
  const segments = group.map(({ segment }) => segment);
  const row = (key: string, value = '', action?: DetailRowAction) => ({ tag: `${text(key) ?? ''}:`, value, action });
  const isHeld = page === 'reserve' && product?.FlightStatus === heldStatus;
  const status = () => {
    if (page === 'form')
      return purchase.routeLegs.find(({ Id }) => isSameId(Id, segments[0]?.RouteLegId))?.RouteLegStatus;
    return isCancelled ? cancelledStatus : product && getCurrentStatus(product, product.FlightStatus);
  };
  const codes = () => {
    if (page === 'reserve') return product?.BookingCode ?? '';
    const products = group.map(({ productId }) => purchase.products.find(({ Id }) => isSameId(Id, productId)));
    return products
      .map((each) => each?.BookingCode)
      .filter(isFirstOccurrence)
      .join(', ');
  };
  const code = page === 'form' ? '' : codes();
  const promotion = page === 'ticket' && getPromotion(direction, text);
  const rows: readonly FlightDetailRow[] = [
    row('FlightBaggage', formatBaggage(direction, purchase, page, text)),
    ...(page === 'form' ? [] : [row('FlightFilterHandBaggage', formatHandBaggage(direction, purchase, text))]),
    row('FlightFlightDetailsPnrNumber', code, { type: 'copy', code }),
    row(
      'FlightStatus',
      text(`ShoppingStatus${status()}`),
      isHeld && !isCancelled ? { type: 'cancelReservation' } : undefined,
    ),
    row('FlightPackagesSelectedPackageName', packageName && formatPackageName(packageName)),
    row('FlightReservationExpiryDate', isHeld ? formatHoldExpiry([product], langCode) : ''),
    row('FlightClass', segments.flatMap(({ Details }) => (Details && getCabinClass(Details, text)) || []).join(',')),
    row('FlightRoutePagesFlightDurationForMobile', formatDuration(getTotalMinutes(segments), langCode)),
    ...(promotion ? [promotion] : []),
  ];
  return rows.filter(({ value }) => value);
}
