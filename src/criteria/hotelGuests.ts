/*
 * Counts the guests of a hotel search and writes the counts as text. `getGuestAges` expands the
 * groups to single guests, and `GuestCounts` tells children from adults by whether an entry has an
 * age.
 */
import { formatCount, type Lookup } from '@/core/dictionary';
import type { GuestGroup } from './hotelForm';
import { GuestTypes } from './passengers';

/** One entry per guest: the age of a child, undefined for adults. */
export const getGuestAges = (guests: readonly GuestGroup[]) =>
  guests.flatMap(({ id, count, ages }) =>
    Array.from({ length: count }, (_, at) => (id === GuestTypes.CHILD.id ? (ages?.[at] ?? 0) : undefined)),
  );

export interface GuestCounts {
  readonly adults: number;
  readonly children: number;
}
export const GuestCounts = (guests: readonly GuestGroup[]): GuestCounts => {
  const ages = getGuestAges(guests);
  // Compares with undefined because 0 is an age too, also used where none is chosen: [undefined,
  // undefined, 0] is two adults and one child.
  const children = ages.filter((age) => age !== undefined).length;
  return { adults: ages.length - children, children };
};

/** "2 adults, 1 child" */
export const formatGuestCounts = ({ adults, children }: GuestCounts, text: Lookup) =>
  [formatCount(text, adults, 'FlightAdult'), ...(children ? [formatCount(text, children, 'FlightChild')] : [])].join(
    ', ',
  );
