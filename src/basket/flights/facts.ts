/*
 * Builds the labelled rows that describe one direction of flights. The page and the state of the
 * first flight's product decide what each row holds, and helpers such as codes and status work out
 * the values that differ by page. A row that doesn't apply gets an empty text instead of being
 * left out on the spot, and the last step drops the empty ones. That keeps the order in one list.
 */
import type { Lookup } from '@/core/dictionary';
import { durationText } from '@/ui/durationText';
import { statusNow } from '../flown';
import { ProductStatus } from '../statuses';
import { baggageText, handBaggageText } from './baggage';
import type { Direction, FlightPage, FlightPurchase } from './groups';
import { heldUntil } from './heldUntil';
import { type DetailInputs, minutesOf } from './legs';

/** What can be done with a fact of a flight. */
export type FactAction = { readonly type: 'copy'; readonly code: string } | { readonly type: 'cancelReservation' };
export interface FlightFact {
  readonly tag: string;
  readonly value: string;
  readonly action?: FactAction;
}

/** "ECOFLY" reads "Ecofly". */
export const packageTitle = (name: string) => name.slice(0, 1).toUpperCase() + name.slice(1).toLowerCase();
/**
 * One promotional flight is enough to mark the whole direction.
 */
export const promotionOf = ({ group }: Direction, text: Lookup): FlightFact | undefined =>
  group.some(({ segment }) => segment.IsPromo)
    ? {
        tag: `${text('FlightPromotionalTicket') ?? ''}:`,
        value: text('FlightNoCancelRefundAndChangeInPromotionalTickets') ?? '',
      }
    : undefined;

const held = ProductStatus.RESERVATION.value;
const cancelled = ProductStatus.RESERVATION_CANCELLED.value;
/**
 * Keeps a value at its first position only and drops empty ones: A, '', A, B becomes A, B.
 */
const isOne = <Value>(value: Value, index: number, all: readonly Value[]) => !!value && all.indexOf(value) === index;

interface Given {
  readonly direction: Direction;
  readonly purchase: FlightPurchase;
  readonly page: FlightPage;
  /** The reservation was given up on this page; the basket doesn't know it yet. */
  readonly isCancelled?: boolean;
}
/** What a traveller asks about a direction, in the order of every page; without an answer there is no row. */
export function flightFacts(
  { direction, purchase, page, isCancelled }: Given,
  inputs: DetailInputs,
): readonly FlightFact[] {
  const { text, langCode } = inputs;
  const { group, product, packageName } = direction;
  const segments = group.map(({ segment }) => segment);
  const row = (key: string, value = '', action?: FactAction) => ({ tag: `${text(key) ?? ''}:`, value, action });
  // Gates both the cancel action and the expiry row, so neither appears on other pages or for
  // other statuses.
  const isHeld = page === 'reserve' && product?.FlightStatus === held;
  // The form reads the status from the route leg of the first flight. Elsewhere it comes from the
  // product, unless a cancellation on this page overrides it.
  const status = () => {
    if (page === 'form') return purchase.routeLegs.find(({ Id }) => Id === segments[0]?.RouteLegId)?.RouteLegStatus;
    return isCancelled ? cancelled : product && statusNow(product, product.FlightStatus);
  };
  // A reservation shows the code of the first flight's product. Later pages collect the codes of
  // all products in the direction, in flight order, so two tickets can give "K7PQ2M, PX41ZA".
  const codes = () => {
    if (page === 'reserve') return product?.BookingCode ?? '';
    const products = group.map(({ productId }) => purchase.products.find(({ Id }) => Id === productId));
    return products
      .map((each) => each?.BookingCode)
      .filter(isOne)
      .join(', ');
  };
  // Used both as the shown value and as the text to copy, so the two can't differ. Empty on the
  // form, which removes the row.
  const code = page === 'form' ? '' : codes();
  const promotion = page === 'ticket' && promotionOf(direction, text);
  const rows: readonly FlightFact[] = [
    row('FlightBaggage', baggageText(direction, purchase, page, text)),
    ...(page === 'form' ? [] : [row('FlightFilterHandBaggage', handBaggageText(direction, purchase, text))]),
    row('FlightFlightDetailsPnrNumber', code, { type: 'copy', code }),
    row(
      'FlightStatus',
      text(`ShoppingStatus${status()}`),
      isHeld && !isCancelled ? { type: 'cancelReservation' } : undefined,
    ),
    row('FlightPackagesSelectedPackageName', packageName && packageTitle(packageName)),
    row('FlightReservationExpiryDate', isHeld ? heldUntil([product], langCode) : ''),
    row('FlightClass', segments.map(({ Details }) => Details?.Class ?? '').join(',')),
    row('FlightRoutePagesFlightDurationForMobile', durationText(minutesOf(segments), langCode)),
    ...(promotion ? [promotion] : []),
  ];
  return rows.filter(({ value }) => value);
}
