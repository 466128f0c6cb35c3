/** A searched direction, or a part of one. Flights name theirs in `RouteLegId`. */
export interface RouteLeg {
  readonly Id: number;
  readonly GroupId?: number;
  /** The lowest comes first. */
  readonly SequenceNo: number;
  readonly OriginAirport: string;
  readonly DestinationAirport: string;
  /** A value of `FlightStatus`. */
  readonly RouteLegStatus?: string;
  /** "ZelviFlight" for a part of a Zelvi flight. */
  readonly RouteType?: string;
  /** "OW" or "RT" */
  readonly SearchTripType?: string;
}
