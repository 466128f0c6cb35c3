import type { Note } from '@/ui/NotesModal';

export interface BusStop {
  readonly stop: string;
  readonly city: string;
}
/** One bus of a trip, as its section shows it. */
export interface BusTrip {
  readonly productId: number;
  readonly logoUrl?: string;
  /** The booking code; none before the booking. */
  readonly code?: string;
  readonly status: string;
  /** "08:30" */
  readonly hour: string;
  readonly duration: string;
  readonly date: string;
  readonly departure: BusStop;
  readonly destination: BusStop;
  readonly seats: readonly { readonly number: string; readonly isMale: boolean }[];
}
export interface TripInfoModel {
  readonly trips: readonly BusTrip[];
  /** Between two buses. */
  readonly wait?: string;
  readonly notes: readonly Note[];
}
