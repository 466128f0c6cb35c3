/*
 * Defines the passenger types of flights and the guest types of hotels, with lookups, sorted lists
 * and a head count. Both use the same shape but separate ids, so an id must be looked up with the
 * function of its own table. A lookup without a match returns undefined.
 */
import type { CountableWord } from '@/core/dictionary';

/** `base`: text key of the name; `extra`: the age range, or its text key. */
export interface PaxType {
  readonly id: number;
  readonly shortName: string;
  readonly base: CountableWord;
  readonly extra: string;
  readonly iconResName: string;
  readonly listOrder: number;
}

const createPaxType = (
  id: number,
  shortName: string,
  base: CountableWord,
  extra: string,
  iconResName: string,
  listOrder: number,
) => ({ id, shortName, base, extra, iconResName, listOrder }) satisfies PaxType;

export const PaxTypes = {
  ADULT: createPaxType(0, 'ADT', 'FlightAdult', '(18+)', 'adult', 1),
  STUDENT: createPaxType(3, 'STD', 'FlightStudent', '(12-24)', 'student', 2),
  CHILD: createPaxType(1, 'CHD', 'FlightChild', '(2-11)', 'child', 3),
  INFANT: createPaxType(2, 'INF', 'FlightInfant', 'FlightUnder2', 'infant', 4),
  SENIOR: createPaxType(5, 'SRC', 'FlightOlderAdult', '(65+)', 'senior', 6),
} as const satisfies Record<string, PaxType>;

const paxTypes: readonly PaxType[] = Object.values(PaxTypes);

/**
 * Converts the id first, because ids taken from the keys of a `paxes` object are strings: '3'
 * finds the student.
 */
export const getPaxTypeWithId = (id: number | string) => paxTypes.find((type) => type.id === Number(id));
export const getPaxTypeWithShortName = (name: string) => paxTypes.find((type) => type.shortName === name);
/**
 * Adds the counts whatever their type, so { 0: 2, 1: 1 } gives 3; without an argument the sum is
 * 0.
 */
export const countPassengers = (paxes: { readonly [type: string]: number } = {}) =>
  Object.values(paxes).reduce((sum, count) => sum + count, 0);
/** In the order of the passenger picker. */
export const getSortedPaxTypes = () => [...paxTypes].sort((a, b) => a.id - b.id);

/**
 * The ids overlap with `PaxTypes` but differ in meaning: 1 is an adult here and a child there, 2 a
 * child here and an infant there.
 */
export const GuestTypes = {
  ADULT: createPaxType(1, 'ADT', 'FlightAdult', '', 'adult', 1),
  CHILD: createPaxType(2, 'CHD', 'FlightChild', '(0-17)', 'child', 3),
} as const satisfies Record<string, PaxType>;
const guestTypes: readonly PaxType[] = Object.values(GuestTypes);

export const getGuestTypeWithId = (id: number | string) => guestTypes.find((type) => type.id === Number(id));
/**
 * Sorts a copy, because `sort` works in place and would reorder the shared list. Adults come
 * first, as their id is lower.
 */
export const getSortedGuestTypes = () => [...guestTypes].sort((a, b) => a.id - b.id);
