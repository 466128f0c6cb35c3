import type { SegmentCard, Stop } from '../flightDetail/model';

/** What can be done with a fact of a flight. */
export type FactAction = { readonly type: 'copy'; readonly code: string } | { readonly type: 'cancelReservation' };
export interface FlightFact {
  readonly tag: string;
  readonly value: string;
  readonly action?: FactAction;
}
/** One direction of a journey that is being booked, or was. */
export interface FlightCardItem {
  readonly header: {
    readonly flightType: string;
    readonly isDeparture: boolean;
    readonly departureDate: string;
    readonly airlines: readonly { readonly code: string; readonly name: string; readonly logoUrl: string }[];
  };
  /** From where to where, in one line. */
  readonly line: {
    readonly departureHour: string;
    readonly departureCity: string;
    readonly departureAirportCode: string;
    readonly arrivalHour: string;
    readonly arrivalCity: string;
    readonly arrivalAirportCode: string;
    readonly duration: string;
    readonly stopText: string;
    readonly transferCount: number;
    readonly dayDiff: number;
  };
  readonly segments: readonly { readonly card: SegmentCard; readonly stop?: Stop }[];
  readonly facts: readonly FlightFact[];
  readonly promotion?: { readonly tag: string; readonly value: string };
  readonly isZelviFlight: boolean;
}
