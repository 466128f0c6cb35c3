import type { Money } from '@/refdata/money';

/** A stay, read from whichever reply tells it: a quote, a reservation or a booking. */
export interface Stay {
  readonly hotelName: string;
  readonly address?: string;
  readonly roomName?: string;
  readonly board?: string;
  /** Ready to be read, with the hotel's times once it is booked. */
  readonly checkIn: string;
  readonly checkOut: string;
  readonly nights: number;
  readonly adults: number;
  readonly children: number;
  readonly isRefundable: boolean;
  /** Absent when cancelling costs nothing. */
  readonly penalty?: { readonly price: Money /** "9/7/2026 23:00" */; readonly deadline: string };
  /** The supplier's own words. */
  readonly cancellationText?: string;
  /** Only a tax that the price leaves out; shown as told. */
  readonly tax?: Money;
  /** Of the whole stay. */
  readonly fare: Money;
  readonly points: number;
  readonly restrictions: readonly string[];
  /** The reservation's, once there is one. */
  readonly code?: string;
  readonly place?: string;
}

/** A guest as replies tell them. */
export interface HotelGuest {
  readonly FullName?: string | null;
  /** "Adult" or "Child" */
  readonly Type?: string | null;
  readonly Age?: number | string | null;
  /** 1 or true: the contact. */
  readonly IfContact?: number | boolean | null;
  readonly Email?: string | null;
  readonly MobilePhoneNumber?: string | null;
}
