/*
 * Divides a flat list of guest groups into rooms and describes the guests as text. The list has no
 * room numbers: a group of adults marks the start of a room, so the order of the groups must be
 * kept. The number of rooms is therefore the number of adult groups.
 */
import { formatCount, formatNumbered, type Lookup } from '@/core/dictionary';
import type { GuestGroup } from './hotelForm';
import { GuestTypes } from './passengers';

type Guests = readonly GuestGroup[];

/** Guests are listed room by room, each starting with its adults. */
export function splitByRoom(guests: Guests): readonly Guests[] {
  // Other groups return an empty array, which `flatMap` drops. Adults, children, adults gives the
  // starts 0 and 2, so the rooms hold two groups and one.
  const starts = guests.flatMap(({ id }, at) => (id === GuestTypes.ADULT.id ? at : []));
  // The last room has no next start, and `slice` with an undefined end runs to the end of the
  // list.
  return starts.map((start, room) => guests.slice(start, starts[room + 1]));
}

/** One entry per guest: the age of a child, undefined for adults. */
export const getGuestAges = (guests: Guests) =>
  guests.flatMap(({ id, count, ages }) =>
    Array.from({ length: count }, (_, at) => (id === GuestTypes.CHILD.id ? (ages?.[at] ?? 0) : undefined)),
  );

export interface GuestCounts {
  readonly rooms: number;
  readonly adults: number;
  readonly children: number;
}
export const GuestCounts = (guests: Guests): GuestCounts => {
  const ages = getGuestAges(guests);
  // A child without a chosen age has the age 0, so a test for truthiness would count it as an
  // adult.
  const children = ages.filter((age) => age !== undefined).length;
  return { rooms: splitByRoom(guests).length, adults: ages.length - children, children };
};

/** "2 adults, 1 child" or "2 rooms, 3 guests". */
export const formatGuestCounts = ({ rooms, adults, children }: GuestCounts, text: Lookup) =>
  (rooms > 1
    ? [formatCount(text, rooms, 'HotelRoom'), formatCount(text, adults + children, 'HotelGuest')]
    : [formatCount(text, adults, 'FlightAdult'), ...(children ? [formatCount(text, children, 'FlightChild')] : [])]
  ).join(', ');

/** "Room 2" */
export const formatRoomTitle = (number: number, text: Lookup) => formatNumbered(text, number, 'HotelRoom');
