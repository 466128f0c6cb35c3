import type { ProductKind } from '@/basket/api';
import { ProductStatus } from '@/basket/statuses';
import { hasDeparted } from '@/core/day';
import type { TripLists } from '../slice';
import { type BookedStay, type BookedTrip, getDepartureTime } from './lists';

export type Selection = 'upcoming' | 'past' | 'refund' | 'reissue' | 'reservation';
/** Only flights can be changed or held unpaid. */
export const getSelections = (tab: ProductKind): readonly Selection[] =>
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
const hasStatus = (...statuses: readonly { readonly id: number }[]) => {
  const ids = statuses.map(({ id }) => id);
  return ({ ProductStatus: status }: { readonly ProductStatus: number }) => ids.includes(status);
};
const hasActiveTraveller = hasStatus(BOOKING, PARTIAL_REFUNDED, REISSUE, UNKNOWN);
const isCancelled = hasStatus(
  REFUNDED,
  PARTIAL_REFUNDED,
  VOID,
  DELETED,
  PRE_BOOKING_CANCELLED,
  RESERVATION_CANCELLED,
  RESERVATION_EXPIRED,
);
const getDepartures = ({ legs }: BookedTrip) => legs.flat().map(getDepartureTime);
/** The next future departure. */
const findNextDeparture = (trip: BookedTrip, now: string) =>
  getDepartures(trip)
    .filter((time) => !hasDeparted(time, now))
    .sort()[0];

/** `now`: "2026-12-24T09:30", in Turkey for buses, otherwise on the device. */
export function selectTrips(all: readonly BookedTrip[], selection: Selection, now: string): readonly BookedTrip[] {
  const tripSelectors = {
    upcoming: () =>
      all
        .filter(hasActiveTraveller)
        .flatMap((trip) => ({ trip, time: findNextDeparture(trip, now) ?? '' }))
        .filter(({ time }) => time)
        .sort((a, b) => a.time.localeCompare(b.time))
        .map(({ trip }) => trip),
    past: () => all.filter(hasActiveTraveller).filter((trip) => hasDeparted(getDepartures(trip)[0] ?? '', now)),
    refund: () => all.filter(isCancelled),
    reissue: () => all.filter(hasStatus(REISSUE)),
    reservation: () => all,
  };
  return tripSelectors[selection]();
}
/** Stays are upcoming until the check-in day ends. */
export function selectStays(all: readonly BookedStay[], selection: Selection, now: string): readonly BookedStay[] {
  const today = now.slice(0, 10);
  if (selection === 'refund') return all.filter(isCancelled);
  const isUpcoming = selection === 'upcoming';
  return all.filter(hasStatus(BOOKING, UNKNOWN)).filter(({ Checkin }) => Checkin.slice(0, 10) >= today === isUpcoming);
}

export const getListName = (tab: ProductKind, selection: Selection): keyof TripLists =>
  selection === 'reservation' ? 'reservation' : tab;
