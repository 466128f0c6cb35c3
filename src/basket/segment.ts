import { formatCount, type Lookup } from '@/core/dictionary';
import {
  boolean,
  id,
  list,
  localTime,
  number,
  record,
  required,
  string,
  type ValueOf,
  withDefault,
} from '@/core/reply';
import { FlightSegmentDetails, getDurationInMin } from './segmentDetails';

/** One flight of a search result or booking. Times are local to the airports. */
export const FlightSegment = record({
  FlightNo: withDefault(string, ''),
  MarketingAirline: withDefault(string, ''),
  OperatingAirline: string,
  Origin: withDefault(string, ''),
  Destination: withDefault(string, ''),
  DepartureDate: required(localTime),
  ArrivalDate: localTime,
  BookingClass: string,
  IsPromo: boolean,
  AvailableSeats: number,
  Details: FlightSegmentDetails,
  /** The previous flight is on a separate ticket. */
  IsSelfTransfer: boolean,
  /** `Id` of the flight's `RouteLeg`. */
  RouteLegId: id,
  /** Seats and meals. */
  FlightAdditionalInfos: list(
    record({
      PassengerId: id,
      SeatInfo: record({ Number: string }),
      CateringInfo: record({ MealName: string }),
    }),
  ),
});
export type FlightSegment = ValueOf<typeof FlightSegment>;

/** "last 3 seats" if at most 4 are left, for up to 4 passengers. */
export function getSeatText(
  { AvailableSeats }: Pick<FlightSegment, 'AvailableSeats'>,
  passengers: number,
  text: Lookup,
) {
  if (passengers > 4 || (AvailableSeats ?? 9) > 4) return '';
  const seats = Math.max(AvailableSeats ?? 0, passengers);
  return `${text('FlightLastLowercase') ?? ''} ${formatCount(text, seats, 'FlightSeatLowercase')}`;
}

/** Each airline once. */
export const getAirlineCodes = (segments: readonly FlightSegment[]) => [
  ...new Set(segments.map(({ MarketingAirline }) => MarketingAirline)),
];

export const getLayoverMinutes = (
  { ArrivalDate }: Pick<FlightSegment, 'ArrivalDate'>,
  { DepartureDate }: Pick<FlightSegment, 'DepartureDate'>,
) => (ArrivalDate ? Math.floor((Date.parse(`${DepartureDate}Z`) - Date.parse(`${ArrivalDate}Z`)) / 60_000) : 0);

/** Total travel time: flights plus layovers. */
export const getTotalMinutes = (segments: readonly FlightSegment[]) =>
  segments.reduce(
    (sum, segment, index) =>
      sum +
      (segment.Details ? getDurationInMin(segment.Details) : 0) +
      (index ? getLayoverMinutes(segments[index - 1]!, segment) : 0),
    0,
  );
