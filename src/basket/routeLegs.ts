/** A searched direction or a part of it; flights refer to it by `RouteLegId`. */
export interface RouteLeg {
  readonly Id: number;
  readonly GroupId?: number;
  /** Sort order, ascending. */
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
