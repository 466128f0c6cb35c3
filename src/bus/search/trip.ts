import type { BusCompany } from '@/basket/bus/busBasket';
import { parseLocalTime } from '@/core/day';

// Fields keep the names of the API. Values that need no change are reused.

export interface BusLocation {
  readonly Id?: number | string;
  readonly Name?: string;
  readonly City?: string;
}
export interface Amenity {
  /** Bit flag in the amenity table. */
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
  /** Identifies the trip in later requests. */
  readonly Reference: string;
  /** Local time. */
  readonly DepartureTime: string;
  /** Where the traveller gets on and off. */
  readonly PickupLocation?: BusLocation;
  readonly DropOffLocation?: BusLocation;
  /** In minutes. */
  readonly TripDuration?: { readonly MinDuration?: number; readonly MaxDuration?: number } | null;
  readonly BusCompany?: BusCompany | null;
  readonly CancellationPolicy?: { readonly IsAllowed?: boolean; readonly MinutesBeforeTrip?: number } | null;
  /** Departs after midnight, in the night after the searched day. */
  readonly IsNextNight?: boolean;
  /** Two buses with a guaranteed connection. */
  readonly IsZelviTrip?: boolean;
}
export interface BusStopOver {
  readonly Name: string;
  readonly Time: string;
}
export interface RawTrip extends TripFacts {
  readonly Vehicle?: Vehicle | null;
  readonly Stopovers?: readonly BusStopOver[] | null;
  readonly PaxPrices?: readonly Price[] | null;
  readonly SubBusTrips?: readonly RawTrip[] | null;
}
export interface BusTrip extends TripFacts {
  readonly Vehicle: Vehicle;
  readonly Stopovers: readonly BusStopOver[];
  /** Local time in milliseconds, as if it were UTC. */
  readonly DepartureDateCal: number;
  readonly ArrivalDateCal: number;
  /** For one traveller. */
  readonly Price: number;
  readonly Currency: string;
  readonly LoyaltyPoint: number;
  /** The buses of a connection, in order. */
  readonly SubBusTrips: readonly BusTrip[];
}

const nothing: readonly never[] = [];
/** Undefined without a price: it can't be booked. */
export function BusTrip(reply: RawTrip): BusTrip | undefined {
  const [price] = reply.PaxPrices ?? nothing;
  if (!price) return undefined;
  const start = parseLocalTime(reply.DepartureTime);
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
const trips = (replies: readonly RawTrip[]) => replies.flatMap((reply) => BusTrip(reply) ?? []);

/** "08:30" */
export const getHourText = ({ DepartureTime }: Pick<BusTrip, 'DepartureTime'>) => DepartureTime.slice(11, 16);

export interface BusSearchResponse {
  readonly Reference?: string;
  readonly Legs?: readonly (readonly RawTrip[])[] | null;
}
export interface BusSearchResult {
  /** Identifies the search in later requests. */
  readonly Reference: string;
  readonly Trips: readonly BusTrip[];
}
export const BusSearchResult = ({ Reference = '', Legs }: BusSearchResponse): BusSearchResult => ({
  Reference,
  // Only whole trips need a price, not the buses of a connection
  Trips: trips(Legs?.[0] ?? nothing).filter(({ Price }) => Price > 0),
});
