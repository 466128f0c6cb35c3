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

const pax = (
  id: number,
  shortName: string,
  base: CountableWord,
  extra: string,
  iconResName: string,
  listOrder: number,
) => ({ id, shortName, base, extra, iconResName, listOrder }) satisfies PaxType;

export const PaxTypes = {
  ADULT: pax(0, 'ADT', 'FlightAdult', '(18+)', 'adult', 1),
  STUDENT: pax(3, 'STD', 'FlightStudent', '(12-24)', 'student', 2),
  CHILD: pax(1, 'CHD', 'FlightChild', '(2-11)', 'child', 3),
  INFANT: pax(2, 'INF', 'FlightInfant', 'FlightUnder2', 'infant', 4),
  SENIOR: pax(5, 'SRC', 'FlightOlderAdult', '(65+)', 'senior', 6),
} as const satisfies Record<string, PaxType>;

const all: readonly PaxType[] = Object.values(PaxTypes);

export const getPaxTypeWithId = (id: number | string) => all.find((type) => type.id === Number(id));
export const getPaxTypeWithShortName = (name: string) => all.find((type) => type.shortName === name);
/** In the order of the passenger picker. */
export const getSortedPaxTypes = () => [...all].sort((a, b) => a.id - b.id);

export const GuestTypes = {
  ADULT: pax(1, 'ADT', 'FlightAdult', '', 'adult', 1),
  CHILD: pax(2, 'CHD', 'FlightChild', '(0-17)', 'child', 3),
} as const satisfies Record<string, PaxType>;
const guests: readonly PaxType[] = Object.values(GuestTypes);

export const getGuestTypeWithId = (id: number | string) => guests.find((type) => type.id === Number(id));
export const getGuestTypeWithShortName = (name: string) => guests.find((type) => type.shortName === name);
export const getSortedGuestTypes = () => [...guests].sort((a, b) => a.id - b.id);
