import { id, number, record, required, string, type ValueOf, withDefault } from '@/core/reply';

/** A searched direction or a part of it; flights refer to it by `RouteLegId`. */
export const RouteLeg = record({
  Id: required(id),
  GroupId: id,
  /** Sort order, ascending. */
  SequenceNo: withDefault(number, 0),
  /** A value of `FlightStatus`. */
  RouteLegStatus: string,
  /** "ZelviFlight" for a part of a Zelvi flight. */
  RouteType: string,
  /** "OW" or "RT" */
  SearchTripType: string,
});
export type RouteLeg = ValueOf<typeof RouteLeg>;
