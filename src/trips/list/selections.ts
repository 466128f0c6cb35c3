import { ProductStatus } from '@/basket/statuses';
import type { TripLists } from '../slice';
import { type BookedStay, type BookedTrip, departureOf } from './lists';

export type Tab = 'flight' | 'bus' | 'hotel';
export type Selection = 'upcoming' | 'past' | 'refund' | 'reissue' | 'reservation';
/** Only flights are changed, or held without being paid. */
export const selectionsOf = (tab: Tab): readonly Selection[] =>
  tab === 'flight' ? ['upcoming', 'past', 'refund', 'reissue', 'reservation'] : ['upcoming', 'past', 'refund'];

const {
  BOOKING,
  DELETED,
  PARTIAL_REFUNDED,
  PRE_BOOKING_CANCELLED,
  REFUNDED,
  REISSUE,
  RESERVATION_CANCELLED,
  RESERVATION_EXPIRED,
  UNKNOWN,
  VOID,
} = ProductStatus;
const is = (...statuses: readonly { readonly id: number }[]) => {
  const ids = statuses.map(({ id }) => id);
  return ({ ProductStatus: status }: { readonly ProductStatus: number }) => ids.includes(status);
};
/** Somebody still travels with it, or has. */
const isTravelled = is(BOOKING, PARTIAL_REFUNDED, REISSUE, UNKNOWN);
const isGivenUp = is(
  REFUNDED,
  PARTIAL_REFUNDED,
  VOID,
  DELETED,
  PRE_BOOKING_CANCELLED,
  RESERVATION_CANCELLED,
  RESERVATION_EXPIRED,
);
const departures = ({ legs }: BookedTrip) => legs.flat().map(departureOf);
/** The next departure that is still ahead; texts compare as times. */
const next = (trip: BookedTrip, now: string) =>
  departures(trip)
    .filter((time) => time >= now)
    .sort()[0];

/** The trips of a selection; `now` is the device's own clock, "2026-12-24T09:30". */
export function selectTrips(all: readonly BookedTrip[], selection: Selection, now: string): readonly BookedTrip[] {
  const chosen = {
    upcoming: () =>
      all
        .filter(isTravelled)
        .flatMap((trip) => ({ trip, time: next(trip, now) ?? '' }))
        .filter(({ time }) => time)
        .sort((a, b) => a.time.localeCompare(b.time))
        .map(({ trip }) => trip),
    past: () => all.filter(isTravelled).filter((trip) => (departures(trip)[0] ?? '') < now),
    refund: () => all.filter(isGivenUp),
    reissue: () => all.filter(is(REISSUE)),
    reservation: () => all,
  };
  return chosen[selection]();
}
/** A stay is ahead until the day of its check-in is over. */
export function selectStays(all: readonly BookedStay[], selection: Selection, now: string): readonly BookedStay[] {
  const today = now.slice(0, 10);
  if (selection === 'refund') return all.filter(isGivenUp);
  const isAhead = selection === 'upcoming';
  return all.filter(is(BOOKING, UNKNOWN)).filter(({ Checkin }) => Checkin.slice(0, 10) >= today === isAhead);
}

const hour = 60 * 60 * 1000;
/** What was paid within the last hour comes first, as one looks for it; `paid` tells when each basket was. */
export function justPaidFirst<Row extends { readonly BasketId: number }>(
  rows: readonly Row[],
  paid: { readonly [basketId: string]: number },
  now: number,
): readonly Row[] {
  const at = ({ BasketId }: Row) => (now - (paid[BasketId] ?? 0) < hour ? paid[BasketId]! : 0);
  return [...rows].sort((a, b) => at(b) - at(a));
}

/** The list that a selection is taken from. */
export const sourceOf = (tab: Tab, selection: Selection): keyof TripLists =>
  selection === 'reservation' ? 'reservation' : tab;
