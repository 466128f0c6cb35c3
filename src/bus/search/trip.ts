import type { BusCompany } from '@/basket/bus/busBasket';
import { clock } from '@/core/day';

// Records keep the names of the reply. What needs no change is taken over as it came.

export interface BusLocation {
  readonly Id?: number | string;
  readonly Name?: string;
  readonly City?: string;
}
export interface Amenity {
  /** A bit of the table that it belongs to. */
  readonly Id: number;
  readonly Text?: string;
}
export interface Vehicle {
  /** "2+1" */
  readonly SeatingType?: string | null;
  readonly SeatAmenitiesList?: readonly Amenity[] | null;
  readonly GeneralAmenitiesList?: readonly Amenity[] | null;
}
interface Price {
  readonly Total: number;
  readonly Currency: string;
  readonly LoyaltyPoint?: number;
}
interface TripFacts {
  /** Names the trip in all further calls. */
  readonly Reference: string;
  /** The stop's own time. */
  readonly DepartureTime: string;
  /** Where the traveller boards and leaves the bus. */
  readonly PickupLocation?: BusLocation;
  readonly DropOffLocation?: BusLocation;
  /** Minutes. */
  readonly TripDuration?: { readonly MinDuration?: number; readonly MaxDuration?: number } | null;
  readonly BusCompany?: BusCompany | null;
  readonly CancellationPolicy?: { readonly IsAllowed?: boolean; readonly MinutesBeforeTrip?: number } | null;
  /** It starts after the midnight that ends the day of the search. */
  readonly IsNextNight?: boolean;
  /** Two buses with a guaranteed change, sold as one. */
  readonly IsZelviTrip?: boolean;
}
export interface BusStopOver {
  readonly Name: string;
  readonly Time: string;
}
export interface TripReply extends TripFacts {
  readonly Vehicle?: Vehicle | null;
  readonly Stopovers?: readonly BusStopOver[] | null;
  readonly PaxPrices?: readonly Price[] | null;
  readonly SubBusTrips?: readonly TripReply[] | null;
}
export interface BusTrip extends TripFacts {
  readonly Vehicle: Vehicle;
  readonly Stopovers: readonly BusStopOver[];
  /** In milliseconds, as on the stops' own clocks. */
  readonly DepartureDateCal: number;
  readonly ArrivalDateCal: number;
  /** For one traveller. */
  readonly Price: number;
  readonly Currency: string;
  readonly LoyaltyPoint: number;
  /** The buses of a joined trip, the first first. */
  readonly SubBusTrips: readonly BusTrip[];
}

const nothing: readonly never[] = [];
/** Nothing for a trip without a price: nobody could buy it. */
export function BusTrip(reply: TripReply): BusTrip | undefined {
  const [price] = reply.PaxPrices ?? nothing;
  if (!price) return undefined;
  const start = clock(reply.DepartureTime);
  return {
    Reference: reply.Reference,
    DepartureTime: reply.DepartureTime,
    DepartureDateCal: start,
    ArrivalDateCal: start + (reply.TripDuration?.MinDuration ?? 0) * 60_000,
    PickupLocation: reply.PickupLocation,
    DropOffLocation: reply.DropOffLocation,
    TripDuration: reply.TripDuration,
    BusCompany: reply.BusCompany,
    CancellationPolicy: reply.CancellationPolicy,
    IsNextNight: reply.IsNextNight,
    IsZelviTrip: reply.IsZelviTrip,
    Vehicle: reply.Vehicle ?? {},
    Stopovers: reply.Stopovers ?? nothing,
    Price: price.Total,
    Currency: price.Currency,
    LoyaltyPoint: price.LoyaltyPoint ?? 0,
    SubBusTrips: reply.SubBusTrips?.length ? trips(reply.SubBusTrips) : nothing,
  };
}
const trips = (replies: readonly TripReply[]) => replies.flatMap((reply) => BusTrip(reply) ?? []);

/** "08:30" */
export const getHourText = ({ DepartureTime }: Pick<BusTrip, 'DepartureTime'>) => DepartureTime.slice(11, 16);

export interface SearchReply {
  readonly Reference?: string;
  readonly Legs?: readonly (readonly TripReply[])[] | null;
}
export interface BusSearchResult {
  /** Names the search in all further calls. */
  readonly Reference: string;
  readonly Trips: readonly BusTrip[];
}
export const BusSearchResult = ({ Reference = '', Legs }: SearchReply): BusSearchResult => ({
  Reference,
  // The buses of a joined trip may leave their price to the whole
  Trips: trips(Legs?.[0] ?? nothing).filter(({ Price }) => Price > 0),
});
