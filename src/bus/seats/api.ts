import { BusProducts } from '@/basket/bus/busBasket';
import { getFare } from '@/basket/prices/fare';
import { SpecialNotes } from '@/basket/specialNotes';
import {
  amount,
  boolean,
  type Id,
  id,
  list,
  number,
  record,
  required,
  string,
  transform,
  type ValueOf,
  withDefault,
} from '@/core/reply';
import { post, type SecurityHeaderModel } from '@/core/requests';
import {
  URL_BUS_ALLOCATE,
  URL_BUS_SEAT_AVAILABILITY,
  URL_BUS_TRIP_DETAILS,
  URL_BUS_ZELVI_TRIP_DETAILS,
} from '@/core/settings';
import { BusTrip } from '../search/trip';

const corridor = 2;
const Block = record({
  /** The seat's number. */
  Number: id,
  /** The id of a `SeatBlockType`. */
  BlockType: withDefault(number, corridor),
  /** 1: only men, 2: only women. */
  GenderAvailable: number,
  Reference: withDefault(id, ''),
  Price: amount,
});
const SeatMap = transform(
  record({
    /** Identifies the trip in later requests. */
    Reference: required(id),
    Details: required(BusTrip),
    /** Five per row, front first. Unreadable ones stay as gaps, or the others would move. */
    SeatBlocksList: required(list(withDefault(Block, { BlockType: corridor, Reference: '' }))),
  }),
  ({ Reference, Details, SeatBlocksList }) =>
    // Even sold-out buses have seats
    SeatBlocksList.length
      ? {
          Reference,
          Details,
          // A seat without a price costs as much as the trip
          SeatBlocks: SeatBlocksList.map((block) => ({ ...block, Price: block.Price || Details.Price })),
        }
      : undefined,
);
/** A trip with its seat map. */
export type BusTripDetails = ValueOf<typeof SeatMap>;
/** A cell of the seat map. */
export type SeatBlock = BusTripDetails['SeatBlocks'][number];
const BusTripDetails = transform(record({ TripDetails: SeatMap }), ({ TripDetails }) => TripDetails);

interface TripDetailsArgs {
  readonly searchReference: Id;
  readonly langCode: string;
}
export const tripDetails = (
  { searchReference, tripReference, langCode }: TripDetailsArgs & { readonly tripReference: Id },
  header: SecurityHeaderModel,
) =>
  post(
    URL_BUS_TRIP_DETAILS,
    header,
    { SearchReference: searchReference, TripReference: tripReference, LanguageCode: langCode },
    transform(BusTripDetails, (seatMap) => [seatMap]),
    { needsBody: true },
  );
export const zelviTripDetails = (
  { searchReference, tripReferenceList, langCode }: TripDetailsArgs & { readonly tripReferenceList: readonly Id[] },
  header: SecurityHeaderModel,
) =>
  post(
    URL_BUS_ZELVI_TRIP_DETAILS,
    header,
    { SearchReference: searchReference, TripReferenceList: tripReferenceList, LanguageCode: langCode },
    transform(list(BusTripDetails), (seatMaps) => (seatMaps.length > 1 ? seatMaps.slice(0, 2) : undefined)),
    { needsBody: true },
  );

export interface SelectedSeat {
  readonly SeatNumber?: Id;
  readonly Reference: Id;
  /** 0: male, 1: female. */
  readonly PassengerGender: 0 | 1;
}
interface SeatAvailabilityArgs extends TripDetailsArgs {
  readonly tripReference: Id;
  readonly selectedSeats: readonly SelectedSeat[];
}
const SeatAvailability = record({
  IsAllowed: boolean,
  /** Displayed as received: a text, a number or a list. */
  NotAvailableSeats: (value) => (Array.isArray(value) ? list(string)(value)?.join(', ') : string(value)),
});
/** Checks whether the seats are still free. A response that doesn't say so is an error. */
export const seatAvailability = (args: SeatAvailabilityArgs, header: SecurityHeaderModel) =>
  post(
    URL_BUS_SEAT_AVAILABILITY,
    header,
    {
      SearchReference: args.searchReference,
      TripReference: args.tripReference,
      LanguageCode: args.langCode,
      SelectedSeats: args.selectedSeats,
    },
    transform(SeatAvailability, ({ IsAllowed, NotAvailableSeats }) =>
      IsAllowed === undefined && !NotAvailableSeats
        ? undefined
        : {
            isAllowed: !!IsAllowed,
            // If none are named, list all requested seats
            notAvailableSeats: NotAvailableSeats || args.selectedSeats.map((seat) => seat.SeatNumber).join(', '),
          },
    ),
    { needsBody: true },
  );

/** A bus of a connection with its seats. */
interface AllocatedTrip {
  readonly tripReference: Id;
  /** As received with the trip. */
  readonly isNextNight?: unknown;
  readonly selectedSeats: readonly SelectedSeat[];
}
const Allocation = transform(
  record({
    BasketId: required(id),
    Products: BusProducts,
    BusSpecialNotes: withDefault(SpecialNotes, []),
    IsPrePaymentEnabled: boolean,
  }),
  ({ BasketId, Products, BusSpecialNotes, IsPrePaymentEnabled }) =>
    // Without a bus, a seat or a price, nothing is held
    getFare(Products).amount > 0 && Products.every(({ Segments, Tickets }) => Segments.length && Tickets.length)
      ? {
          basketId: BasketId,
          products: Products,
          busSpecialNotes: BusSpecialNotes,
          /** If false, the bus company collects the fare itself. */
          isPrePaymentEnabled: IsPrePaymentEnabled !== false,
        }
      : undefined,
);
/** The held seats. */
export type BusAllocation = ValueOf<typeof Allocation>;
/** Single trips are sent directly, connections as a list. */
type AllocationArgs =
  | (SeatAvailabilityArgs & { readonly isNextNight?: unknown; readonly allocatedTrips?: undefined })
  | { readonly searchReference: Id; readonly allocatedTrips: readonly AllocatedTrip[] };
export const busAllocate = (args: AllocationArgs, header: SecurityHeaderModel) =>
  post(
    URL_BUS_ALLOCATE,
    header,
    args.allocatedTrips
      ? { SearchReference: args.searchReference, AllocatedTrips: args.allocatedTrips }
      : {
          SearchReference: args.searchReference,
          TripReference: args.tripReference,
          LanguageCode: args.langCode,
          SelectedSeats: args.selectedSeats,
          IsInNextNight: args.isNextNight,
        },
    Allocation,
    { needsBody: true },
  );
