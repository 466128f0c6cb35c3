import { type Id, isSameId } from '@/core/reply';
import { getPaxTypeWithId, PaxTypes } from '@/criteria/passengers';
import type { FarePackage } from '../farePackage';
import type { FlightProduct } from '../flightBasket';
import type { FlightProductNotice } from '../notices';
import type { BasketPassenger } from '../passenger';
import type { RouteLeg } from '../routeLegs';
import type { FlightSegment } from '../segment';
import type { SpecialNoteGroup } from '../specialNotes';
import { FlightStatus } from '../statuses';
import { areAllInactive } from '../ticketState';
import { PassengerInfoModel } from '../travellers/traveller';

export type FlightPage = 'form' | 'reserve' | 'paid' | 'ticket';
/** An allocation, a reservation, a basket or one of its product groups. */
export interface FlightPurchase {
  readonly products: readonly FlightProduct[];
  readonly routeLegs: readonly RouteLeg[];
  /** None before the reservation. */
  readonly passengers?: readonly BasketPassenger[];
  readonly notices?: FlightProductNotice;
  readonly flightSpecialNotes?: readonly SpecialNoteGroup[];
}

interface SegmentEntry {
  readonly segment: FlightSegment;
  readonly productId: Id;
  /** "ZelviFlight" for a part of a Zelvi flight. */
  readonly routeType?: string;
  /** "OW" or "RT" */
  readonly searchTripType?: string;
}
/** The flights of one direction, earliest first, possibly of several products. */
export type FlightGroup = readonly SegmentEntry[];

const departure = ({ segment }: SegmentEntry) => Date.parse(segment.DepartureDate);
/** One group per direction, even without flights. */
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
            Segments.filter(({ RouteLegId }) => isSameId(RouteLegId, Id)).map((segment) => ({
              segment,
              productId,
              routeType,
              searchTripType,
            })),
          ),
        )
        .sort((a, b) => departure(a) - departure(b)),
    );

export interface Direction {
  readonly group: FlightGroup;
  /** Of the first flight. */
  readonly product?: FlightProduct;
  readonly isReturn: boolean;
  /** The tickets were changed to these flights. */
  readonly isChanged: boolean;
  /** No active tickets are left: all were changed to other flights or refunded. */
  readonly isInactive: boolean;
  /** Fare package; absent if the airline has none. */
  readonly packageName?: string;
}

const getEndpoints = (group: FlightGroup) => [group[0]?.segment.Origin, group.at(-1)?.segment.Destination] as const;
const isReissue = (product?: FlightProduct) =>
  !!product && (product.FlightStatus === FlightStatus.REISSUE || !!product.IsFirstOperationReissue);
const isChosen = ({ IsSelected }: FarePackage) => !!IsSelected;

/** The selected package of a direction. A leg with both directions lists one for each. */
function packageOfLeg([first]: FlightGroup, products: readonly FlightProduct[]) {
  const leg = products
    .flatMap(({ Legs }) => Legs)
    .find(({ Segments }) => Segments.some((each) => each === first?.segment));
  const places = [...new Set(leg?.Segments.map(({ RouteLegId }) => `${RouteLegId}`))];
  return leg?.FlightPackageDetails?.filter(isChosen)[places.indexOf(`${first?.segment.RouteLegId}`)]?.PackageName;
}

/** All directions with flights, outbound before return. */
export function getDirections(purchase: FlightPurchase, page: FlightPage): readonly Direction[] {
  const { products, routeLegs, passengers = [] } = purchase;
  const [first] = page === 'form' ? [] : passengers;
  const chosen = [first?.SelectedFlightPackage, first?.SelectedReturnFlightPackage];
  const groups = getGroupedSegments(products, routeLegs).filter(({ length }) => length);
  // Old and changed flights are mixed here: the earliest of them is outbound
  const [earliest = []] = [...groups].sort((a, b) => departure(a[0]!) - departure(b[0]!));
  const [from, to] = getEndpoints(earliest);
  const found = groups.map((group, index): Direction => {
    const product = products.find(({ Id }) => isSameId(Id, group[0]?.productId));
    const [origin, destination] = getEndpoints(group);
    return {
      group,
      product,
      isReturn: origin !== from && destination !== to,
      isChanged: page === 'ticket' && isReissue(product),
      isInactive: page === 'ticket' && !!product && areAllInactive(product),
      packageName: page === 'ticket' ? packageOfLeg(group, products) : chosen[index]?.PackageName,
    };
  });
  return [...found.filter(({ isReturn }) => !isReturn), ...found.filter(({ isReturn }) => isReturn)];
}

/** All travellers; before the reservation, taken from the tickets. */
export const getTravellers = ({ passengers, products }: FlightPurchase) =>
  (passengers?.length
    ? passengers.map(({ Id, Type }) => ({ id: Id, paxType: Type ?? 0 }))
    : PassengerInfoModel(products).map(({ paxType }) => ({ id: undefined, paxType }))
  ).map(({ id, paxType }) => ({ id, type: getPaxTypeWithId(paxType) ?? PaxTypes.ADULT }));

/** The flights of a direction. A change to another ticket is a self transfer. */
export const getFlights = ({ group }: Direction): readonly FlightSegment[] =>
  group.map(({ segment, productId }, index) => ({
    ...segment,
    IsSelfTransfer: index > 0 && !isSameId(productId, group[index - 1]!.productId),
  }));
