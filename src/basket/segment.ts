import { counted, type Lookup } from '@/core/dictionary';
import { type DetailsReply, FlightSegmentDetails } from './segmentDetails';

/** One flight of a search result or of a booking. Times are the airports' own. */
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
  /** The traveller changes planes on separate tickets before this flight. */
  readonly IsSelfTransfer?: boolean;
  /** The `Id` of the route leg to which the flight belongs. */
  readonly RouteLegId?: number;
  readonly FlightAdditionalInfos?: unknown;
}
export interface SegmentReply extends Omit<FlightSegment, 'Details'> {
  readonly Details?: DetailsReply | null;
}
export function FlightSegment(segment: SegmentReply): FlightSegment {
  const Details = segment.Details ? FlightSegmentDetails(segment.Details) : null;
  return Details === segment.Details ? (segment as FlightSegment) : { ...segment, Details };
}

/** "last 3 seats", when few seats are left for so few passengers. */
export function getSeatText({ AvailableSeats }: FlightSegment, passengers: number, text: Lookup) {
  if (passengers > 4 || (AvailableSeats ?? 9) > 4) return '';
  const seats = Math.max(AvailableSeats ?? 0, passengers);
  return `${text('FlightLastLowercase') ?? ''} ${counted(text, seats, 'FlightSeatLowercase')}`;
}
