import type { Cancelled } from '@/basket/calls';
import { heldUntil } from '@/basket/flights/heldUntil';
import { getStatusTextWithId, ProductStatus, wasBought } from '@/basket/statuses';
import type { Lookup } from '@/core/dictionary';
import { URL_CLOUD_AIRLINE_BASE } from '@/core/settings';
import { Money, showMoney } from '@/refdata/money';
import type { Names } from '@/refdata/names';
import { dayText } from '@/ui/dayText';
import { type BookedSegment, type BookedStay, type BookedTrip, departureOf } from './lists';
import { selectStays, selectTrips, type Tab } from './selections';

/** A way, as the card shows it: from where to where, and when. */
export interface CardLeg {
  readonly from: string;
  readonly to: string;
  readonly date: string;
  readonly time: string;
  readonly company: string;
  readonly logo?: string;
}
export interface TripCard {
  readonly key: string;
  readonly tab: Tab;
  readonly basketId: number;
  readonly productId?: number;
  /** The booking code. */
  readonly pnr: string;
  readonly name: string;
  readonly price: string;
  readonly status: string;
  /** Or held, or given up before. */
  readonly isBought: boolean;
  /** Somebody still travels with it: it can be given back. */
  readonly isAhead: boolean;
  readonly legs: readonly CardLeg[];
  /** Of a stay. */
  readonly hotel?: { readonly name: string; readonly place: string; readonly date: string };
  /** Until when a held flight can be paid. */
  readonly heldUntil?: string;
  /** What is given back with it. */
  readonly held?: Cancelled;
}
export interface Means {
  /** The device's own clock, "2026-12-24T09:30". */
  readonly now: string;
  readonly text: Lookup;
  readonly langCode: string;
  readonly names: Names;
  /** On the page of reservations alone: prices are in the traveller's currency, and a basket is given back as a whole. */
  readonly convert?: (money: Money) => Money | undefined;
}

/** Trips of several years stand in one list. */
const dayOfTrip = (day: string, langCode: string) => dayText(day, langCode, { isShort: true, hasYear: true });
/** A round trip shows both ways, any other its first. */
const roundTrip = 1;
/** Nothing where none was told. */
function priceOf({ TotalAmount, Currency }: BookedTrip | BookedStay, { convert }: Means) {
  if (!TotalAmount || !Currency) return '';
  const due = convert?.(Money(TotalAmount, Currency));
  return showMoney(due ?? Money(TotalAmount, Currency));
}
const common = (row: BookedTrip | BookedStay, means: Means) => ({
  key: `${row.BasketId} ${row.ProductId ?? ''}`,
  basketId: row.BasketId,
  productId: row.ProductId,
  name: `${row.FirstName} ${row.LastName}`,
  price: priceOf(row, means),
  isBought: wasBought(row.ProductStatus),
  status: getStatusTextWithId(row.ProductStatus, means.text)?.trim() ?? '',
});

export function tripCard(trip: BookedTrip, tab: 'flight' | 'bus', means: Means): TripCard {
  const { names, langCode, convert } = means;
  const leg = (segments: readonly BookedSegment[]): CardLeg => {
    const [first, last] = [segments[0]!, segments.at(-1)!];
    const { MarketingAirline: airline = '', BusCompany: company } = first;
    const [day = '', time = ''] = departureOf(first).split('T');
    const place = (code = '') => [names.city(code), code].filter(Boolean).join(' ');
    return {
      from: tab === 'bus' ? (first.Origin ?? '') : place(first.SegmentOrigin),
      to: tab === 'bus' ? (last.Destination ?? '') : place(last.SegmentDestination),
      date: dayOfTrip(day, langCode),
      time: time.slice(0, 5),
      company: tab === 'bus' ? (company?.Name ?? '') : names.airline(airline),
      logo: tab === 'bus' ? company?.LogoUrl : `${URL_CLOUD_AIRLINE_BASE}${airline}.png`,
    };
  };
  const { legs } = trip;
  const shown = trip.TripType === roundTrip && legs.length > 1 ? [legs[0]!, legs.at(-1)!] : legs.slice(0, 1);
  const isHeld = trip.ProductStatus === ProductStatus.RESERVATION.id;
  return {
    ...common(trip, means),
    isAhead: selectTrips([trip], 'upcoming', means.now).length > 0,
    tab,
    held: { basketId: trip.BasketId, productIds: convert ? undefined : [trip.ProductId] },
    pnr: trip.BookingCode,
    legs: shown.map(leg),
    heldUntil: isHeld ? heldUntil([trip], langCode) : undefined,
  };
}
export const stayCard = (stay: BookedStay, means: Means): TripCard => ({
  ...common(stay, means),
  isAhead: selectStays([stay], 'upcoming', means.now).length > 0,
  tab: 'hotel',
  pnr: stay.ReservationCode,
  legs: [],
  hotel: {
    name: stay.HotelName,
    place: [stay.District, stay.City].filter(Boolean).join(', '),
    date: dayOfTrip(stay.Checkin.slice(0, 10), means.langCode),
  },
});
