import { getPaxTypeWithId, PaxTypes } from '@/criteria/passengers';
import type { BasketPassenger, FlightPackage, FlightProduct } from '../flightBasket';
import { areOver } from '../flown';
import type { FlightProductNotice } from '../notices';
import type { RouteLeg } from '../routeLegs';
import type { FlightSegment } from '../segment';
import type { SpecialNoteGroup } from '../specialNotes';
import { FlightStatus } from '../statuses';
import { PassengerInfoModel } from '../travellers/traveller';

/** Where bought flights are read: each page tells something else of them. */
export type FlightPage = 'form' | 'reserve' | 'paid' | 'ticket';
/** Flights that are being bought, or were: an allocation, a reservation, a basket, or a group of a basket's products. */
export interface FlightPurchase {
  readonly products: readonly FlightProduct[];
  readonly routeLegs: readonly RouteLeg[];
  /** None before the reservation. */
  readonly passengers?: readonly BasketPassenger[];
  readonly notices?: FlightProductNotice | null;
  readonly flightSpecialNotes?: readonly SpecialNoteGroup[];
}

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

/** One way of the journey, as it was bought. */
export interface Direction {
  readonly group: FlightGroup;
  /** Of its first flight. */
  readonly product?: FlightProduct;
  readonly isReturn: boolean;
  /** The tickets were changed to these flights. */
  readonly isChanged: boolean;
  /** Nobody flies here any more: the tickets were changed to other flights, or given back. */
  readonly isOver: boolean;
  /** The fare package; none where the airline has no packages. */
  readonly packageName?: string;
}

const endsOf = (group: FlightGroup) => [group[0]?.segment.Origin, group.at(-1)?.segment.Destination] as const;
const isReissue = (product?: FlightProduct) =>
  !!product && (product.FlightStatus === FlightStatus.REISSUE || !!product.IsFirstOperationReissue);
const isChosen = ({ IsSelected }: FlightPackage) => !!IsSelected;

/** The package that a product tells for a direction: a leg with both directions tells one for each. */
function packageOfLeg([first]: FlightGroup, products: readonly FlightProduct[]) {
  const leg = products
    .flatMap(({ Legs }) => Legs)
    .find(({ Segments }) => Segments.some((each) => each === first?.segment));
  const places = [...new Set(leg?.Segments.map(({ RouteLegId }) => RouteLegId))];
  return leg?.FlightPackageDetails?.filter(isChosen)[places.indexOf(first?.segment.RouteLegId)]?.PackageName;
}

/** The directions that have flights: those there, then those back. */
export function directionsOf(purchase: FlightPurchase, page: FlightPage): readonly Direction[] {
  const { products, routeLegs, passengers = [] } = purchase;
  const [first] = page === 'form' ? [] : passengers;
  const chosen = [first?.SelectedFlightPackage, first?.SelectedReturnFlightPackage];
  const groups = getGroupedSegments(products, routeLegs).filter(({ length }) => length);
  // Changed flights and the old ones stand beside each other: the earliest of all leads there
  const [earliest = []] = [...groups].sort((a, b) => departure(a[0]!) - departure(b[0]!));
  const [from, to] = endsOf(earliest);
  const found = groups.map((group, index): Direction => {
    const product = products.find(({ Id }) => Id === group[0]?.productId);
    const [origin, destination] = endsOf(group);
    return {
      group,
      product,
      isReturn: origin !== from && destination !== to,
      isChanged: page === 'ticket' && isReissue(product),
      isOver: page === 'ticket' && !!product && areOver(product),
      packageName: page === 'ticket' ? packageOfLeg(group, products) : chosen[index]?.PackageName,
    };
  });
  return [...found.filter(({ isReturn }) => !isReturn), ...found.filter(({ isReturn }) => isReturn)];
}

/** Everyone who travels: before the reservation the tickets tell them. */
export const travellersOf = ({ passengers, products }: FlightPurchase) =>
  (passengers?.length
    ? passengers.map(({ Id, Type }) => ({ id: Id, paxType: Type ?? 0 }))
    : PassengerInfoModel(products).map(({ paxType }) => ({ id: undefined, paxType }))
  ).map(({ id, paxType }) => ({ id, type: getPaxTypeWithId(paxType) ?? PaxTypes.ADULT }));

/** The flights of a direction. Who changes to one of another ticket does so without the airlines' help. */
export const flightsOf = ({ group }: Direction): readonly FlightSegment[] =>
  group.map(({ segment, productId }, index) => ({
    ...segment,
    IsSelfTransfer: index > 0 && productId !== group[index - 1]!.productId,
  }));
