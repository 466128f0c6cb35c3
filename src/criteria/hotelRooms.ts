import { counted, fill, type Lookup } from '@/core/dictionary';
import type { GuestGroup } from './hotelForm';
import { GuestTypes } from './passengers';

type Guests = readonly GuestGroup[];

/** Guests stand room by room, and each room begins with its adults. */
export function roomsOf(guests: Guests): readonly Guests[] {
  const starts = guests.flatMap(({ id }, at) => (id === GuestTypes.ADULT.id ? at : []));
  return starts.map((start, room) => guests.slice(start, starts[room + 1]));
}

/** One entry for each guest: a child's age, nothing for an adult. */
export const agesOf = (guests: Guests) =>
  guests.flatMap(({ id, count, ages }) =>
    Array.from({ length: count }, (_, at) => (id === GuestTypes.CHILD.id ? (ages?.[at] ?? 0) : undefined)),
  );

export interface Stayers {
  readonly rooms: number;
  readonly adults: number;
  readonly children: number;
}
export const Stayers = (guests: Guests): Stayers => {
  const ages = agesOf(guests);
  const children = ages.filter((age) => age !== undefined).length;
  return { rooms: roomsOf(guests).length, adults: ages.length - children, children };
};

/** "2 adults, 1 child"; in several rooms "2 rooms, 3 guests". */
export const stayersText = ({ rooms, adults, children }: Stayers, text: Lookup) =>
  (rooms > 1
    ? [counted(text, rooms, 'HotelRoom'), counted(text, adults + children, 'HotelGuest')]
    : [counted(text, adults, 'FlightAdult'), ...(children ? [counted(text, children, 'FlightChild')] : [])]
  ).join(', ');

/** "Room 2" */
export const roomTitle = (number: number, text: Lookup) => fill(text('LabelNumbered'), number, text('HotelRoom'));
