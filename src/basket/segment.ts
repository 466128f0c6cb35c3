import { formatCount, type Lookup } from '@/core/dictionary';
import { FlightSegmentDetails, type RawSegmentDetails } from './segmentDetails';

/** One flight of a search result or booking. Times are local to the airports. */
export interface FlightSegment {
  readonly FlightNo: string;
  readonly MarketingAirline: string;
  readonly OperatingAirline: string;
  readonly Origin: string;
  readonly Destination: string;
  readonly DepartureDate: string;
  readonly ArrivalDate?: string;
  readonly BookingClass?: string;
  readonly IsPromo?: boolean;
  readonly AvailableSeats?: number | null;
  readonly Details: FlightSegmentDetails | null;
  /** The previous flight is on a separate ticket. */
  readonly IsSelfTransfer?: boolean;
  /** `Id` of the flight's `RouteLeg`. */
  readonly RouteLegId?: number;
  readonly FlightAdditionalInfos?: unknown;
}
export interface RawSegment extends Omit<FlightSegment, 'Details'> {
  readonly Details?: RawSegmentDetails | null;
}
export function FlightSegment(segment: RawSegment): FlightSegment {
  const Details = segment.Details ? FlightSegmentDetails(segment.Details) : null;
  return Details === segment.Details ? (segment as FlightSegment) : { ...segment, Details };
}

/** "last 3 seats" if at most 4 are left, for up to 4 passengers. */
export function getSeatText({ AvailableSeats }: FlightSegment, passengers: number, text: Lookup) {
  if (passengers > 4 || (AvailableSeats ?? 9) > 4) return '';
  const seats = Math.max(AvailableSeats ?? 0, passengers);
  return `${text('FlightLastLowercase') ?? ''} ${formatCount(text, seats, 'FlightSeatLowercase')}`;
}
