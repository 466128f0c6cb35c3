import type { FlightProduct } from '../flightBasket';
import type { RouteLeg } from '../routeLegs';
import type { FlightSegment } from '../segment';

/** A flight in its place: which product it was bought with, and on which direction it lies. */
export interface SegmentEntry {
  readonly segment: FlightSegment;
  readonly productId: number;
  /** "ZelviFlight" for a part of a Zelvi flight. */
  readonly routeType?: string;
  /** "OW" or "RT" */
  readonly searchTripType?: string;
}
/** The flights of one direction, the earliest first. They may come from several products. */
export type FlightGroup = readonly SegmentEntry[];

const departure = ({ segment }: SegmentEntry) => Date.parse(segment.DepartureDate);
/** Directions in their order, also those without a flight. */
export const getGroupedSegments = (
  products: readonly FlightProduct[],
  routeLegs: readonly RouteLeg[],
): readonly FlightGroup[] =>
  [...routeLegs]
    .sort((a, b) => a.SequenceNo - b.SequenceNo)
    .map(({ Id, RouteType: routeType, SearchTripType: searchTripType }) =>
      products
        .flatMap(({ Id: productId, Legs }) =>
          Legs.flatMap(({ Segments }) =>
            Segments.filter(({ RouteLegId }) => RouteLegId === Id).map((segment) => ({
              segment,
              productId,
              routeType,
              searchTripType,
            })),
          ),
        )
        .sort((a, b) => departure(a) - departure(b)),
    );
