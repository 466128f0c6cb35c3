import { type BusProduct, BusProducts } from '@/basket/bus/busBasket';
import { hasPrice } from '@/basket/completeReply';
import { type SpecialNoteGroup, SpecialNotes } from '@/basket/specialNotes';
import { post, type SecurityHeaderModel } from '@/core/requests';
import {
  URL_BUS_ALLOCATE,
  URL_BUS_SEAT_AVAILABILITY,
  URL_BUS_TRIP_DETAILS,
  URL_BUS_ZELVI_TRIP_DETAILS,
} from '@/core/settings';
import { BusTrip, type RawTrip } from '../search/trip';

/** A cell of the seat map. */
export interface SeatBlock {
  readonly Number?: string | number;
  /** The id of a `SeatBlockType`. */
  readonly BlockType: number;
  /** 1: only men, 2: only women. */
  readonly GenderAvailable?: number;
  readonly Reference: string;
  /** In the trip's currency. */
  readonly Price: number;
}
export interface BusTripDetails {
  /** Identifies the trip in later requests. */
  readonly Reference: string;
  readonly Details: BusTrip;
  /** Five per row, front first. */
  readonly SeatBlocks: readonly SeatBlock[];
}
interface TripDetailsResponse {
  readonly TripDetails?: {
    readonly Reference: string;
    readonly Details: RawTrip;
    readonly SeatBlocksList?: readonly SeatBlock[] | null;
  };
}
const BusTripDetails = ({ TripDetails }: TripDetailsResponse): BusTripDetails | undefined => {
  // Even sold-out buses have seats
  if (!TripDetails?.SeatBlocksList?.length) return;
  const Details = BusTrip(TripDetails.Details);
  if (!Details) return;
  // A seat without a price costs as much as the trip
  const withPrice = (seat: SeatBlock) => (seat.Price > 0 ? seat : { ...seat, Price: Details.Price });
  return { Reference: TripDetails.Reference, Details, SeatBlocks: TripDetails.SeatBlocksList.map(withPrice) };
};

interface TripDetailsArgs {
  readonly searchReference: string;
  readonly langCode: string;
}
export const tripDetails = (
  { searchReference, tripReference, langCode }: TripDetailsArgs & { readonly tripReference: string },
  header: SecurityHeaderModel,
) =>
  post(
    URL_BUS_TRIP_DETAILS,
    header,
    { SearchReference: searchReference, TripReference: tripReference, LanguageCode: langCode },
    (body: TripDetailsResponse) => {
      const seatMap = BusTripDetails(body);
      return seatMap && [seatMap];
    },
    { needsBody: true },
  );
export const zelviTripDetails = (
  { searchReference, tripReferenceList, langCode }: TripDetailsArgs & { readonly tripReferenceList: readonly string[] },
  header: SecurityHeaderModel,
) =>
  post(
    URL_BUS_ZELVI_TRIP_DETAILS,
    header,
    { SearchReference: searchReference, TripReferenceList: tripReferenceList, LanguageCode: langCode },
    (body: readonly TripDetailsResponse[]) => {
      const seatMaps = body.flatMap((seatMap) => BusTripDetails(seatMap) ?? []);
      return seatMaps.length > 1 ? seatMaps.slice(0, 2) : undefined;
    },
    { needsBody: true },
  );

export interface SelectedSeat {
  readonly SeatNumber?: string | number;
  readonly Reference: string;
  /** 0: male, 1: female. */
  readonly PassengerGender: 0 | 1;
}
interface SeatAvailabilityArgs extends TripDetailsArgs {
  readonly tripReference: string;
  readonly selectedSeats: readonly SelectedSeat[];
}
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
    ({ IsAllowed, NotAvailableSeats = [] }: { readonly IsAllowed?: boolean; readonly NotAvailableSeats?: unknown }) =>
      IsAllowed === undefined && !`${NotAvailableSeats}`
        ? undefined
        : {
            isAllowed: !!IsAllowed,
            // If none are named, list all requested seats
            notAvailableSeats: `${NotAvailableSeats}` || args.selectedSeats.map((seat) => seat.SeatNumber).join(', '),
          },
    { needsBody: true },
  );

/** A bus of a connection with its seats. */
export interface AllocatedTrip {
  readonly tripReference: string;
  readonly isNextNight?: boolean;
  readonly selectedSeats: readonly SelectedSeat[];
}
/** The held seats. */
export interface BusAllocation {
  readonly basketId: number | string;
  readonly products: readonly BusProduct[];
  readonly busSpecialNotes: readonly SpecialNoteGroup[];
  /** If false, the bus company collects the fare itself. */
  readonly isPrePaymentEnabled: boolean;
}
interface AllocateResponse {
  readonly BasketId?: number | string;
  readonly Products?: readonly BusProduct[] | null;
  readonly BusSpecialNotes?: readonly SpecialNoteGroup[] | null;
  readonly IsPrePaymentEnabled?: boolean;
}
/** Single trips are sent directly, connections as a list. */
type AllocationArgs =
  | (SeatAvailabilityArgs & { readonly isNextNight?: boolean; readonly allocatedTrips?: undefined })
  | { readonly searchReference: string; readonly allocatedTrips: readonly AllocatedTrip[] };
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
    ({ BasketId, Products, BusSpecialNotes, IsPrePaymentEnabled }: AllocateResponse): BusAllocation | undefined => {
      const products = BusProducts(Products);
      // Without a bus, a seat or a price, nothing is held
      const isCompleteAllocation =
        hasPrice(products) && products.every(({ Segments, Tickets }) => Segments.length && Tickets.length);
      if (!BasketId || !isCompleteAllocation) return;
      return {
        basketId: BasketId,
        products,
        busSpecialNotes: SpecialNotes(BusSpecialNotes),
        isPrePaymentEnabled: IsPrePaymentEnabled !== false,
      };
    },
    { needsBody: true },
  );
