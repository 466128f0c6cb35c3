import { type BusProduct, BusProducts } from '@/basket/bus/busBasket';
import { type SpecialNoteGroup, SpecialNotes } from '@/basket/specialNotes';
import { hasPrice } from '@/basket/whole';
import { post, type SecurityHeaderModel } from '@/core/requests';
import {
  URL_BUS_ALLOCATE,
  URL_BUS_SEAT_AVAILABILITY,
  URL_BUS_TRIP_DETAILS,
  URL_BUS_ZELVI_TRIP_DETAILS,
} from '@/core/settings';
import { BusTrip, type TripReply } from '../search/trip';

/** A place of a seat plan. */
export interface SeatBlock {
  /** Of the seat. */
  readonly Number?: string | number;
  /** The id of a `SeatBlockType`. */
  readonly BlockType: number;
  /** Who may take the seat: 1 only a man, 2 only a woman. */
  readonly GenderAvailable?: number;
  readonly Reference: string;
  /** In the trip's currency. */
  readonly Price: number;
}
export interface BusTripDetails {
  /** Under this the trip's seats are checked and bought. */
  readonly Reference: string;
  readonly Details: BusTrip;
  /** Five make a row, the front first. */
  readonly SeatBlocks: readonly SeatBlock[];
}
interface PlanReply {
  readonly TripDetails?: {
    readonly Reference: string;
    readonly Details: TripReply;
    readonly SeatBlocksList?: readonly SeatBlock[] | null;
  };
}
const BusTripDetails = ({ TripDetails }: PlanReply): BusTripDetails | undefined => {
  // A bus has seats, also when all are sold
  if (!TripDetails?.SeatBlocksList?.length) return;
  const Details = BusTrip(TripDetails.Details);
  if (!Details) return;
  // A seat without a price of its own costs what the trip does
  const priced = (seat: SeatBlock) => (seat.Price > 0 ? seat : { ...seat, Price: Details.Price });
  return { Reference: TripDetails.Reference, Details, SeatBlocks: TripDetails.SeatBlocksList.map(priced) };
};

interface Asked {
  readonly searchReference: string;
  readonly langCode: string;
}
/** The seats of a bus. */
export const tripDetails = (
  { searchReference, tripReference, langCode }: Asked & { readonly tripReference: string },
  header: SecurityHeaderModel,
) =>
  post(
    URL_BUS_TRIP_DETAILS,
    header,
    { SearchReference: searchReference, TripReference: tripReference, LanguageCode: langCode },
    (body: PlanReply) => {
      const plan = BusTripDetails(body);
      return plan && [plan];
    },
    { needsBody: true },
  );
/** The seats of two buses that are sold as one trip. */
export const zelviTripDetails = (
  { searchReference, tripReferenceList, langCode }: Asked & { readonly tripReferenceList: readonly string[] },
  header: SecurityHeaderModel,
) =>
  post(
    URL_BUS_ZELVI_TRIP_DETAILS,
    header,
    { SearchReference: searchReference, TripReferenceList: tripReferenceList, LanguageCode: langCode },
    (body: readonly PlanReply[]) => {
      const plans = body.flatMap((plan) => BusTripDetails(plan) ?? []);
      return plans.length > 1 ? plans.slice(0, 2) : undefined;
    },
    { needsBody: true },
  );

export interface SelectedSeat {
  readonly SeatNumber?: string | number;
  readonly Reference: string;
  /** 0: a man, 1: a woman. */
  readonly PassengerGender: 0 | 1;
}
interface Chosen extends Asked {
  readonly tripReference: string;
  readonly selectedSeats: readonly SelectedSeat[];
}
/** Whether the seats can still be had; a reply that doesn't say it is none. */
export const seatAvailability = (chosen: Chosen, header: SecurityHeaderModel) =>
  post(
    URL_BUS_SEAT_AVAILABILITY,
    header,
    {
      SearchReference: chosen.searchReference,
      TripReference: chosen.tripReference,
      LanguageCode: chosen.langCode,
      SelectedSeats: chosen.selectedSeats,
    },
    ({ IsAllowed, NotAvailableSeats = [] }: { readonly IsAllowed?: boolean; readonly NotAvailableSeats?: unknown }) =>
      IsAllowed === undefined && !`${NotAvailableSeats}`
        ? undefined
        : {
            isAllowed: !!IsAllowed,
            // Some of those that were asked for, if none is named
            notAvailableSeats: `${NotAvailableSeats}` || chosen.selectedSeats.map((seat) => seat.SeatNumber).join(', '),
          },
    { needsBody: true },
  );

/** A bus of a joined trip, with its seats. */
export interface AllocatedTrip {
  readonly tripReference: string;
  readonly isNextNight?: boolean;
  readonly selectedSeats: readonly SelectedSeat[];
}
/** What the agency holds for the chosen seats. */
export interface AllocateResponse {
  readonly basketId: number | string;
  readonly products: readonly BusProduct[];
  readonly busSpecialNotes: readonly SpecialNoteGroup[];
  /** Otherwise the bus company collects the fare itself. */
  readonly isPrePaymentEnabled: boolean;
}
interface AllocateReply {
  readonly BasketId?: number | string;
  readonly Products?: readonly BusProduct[] | null;
  readonly BusSpecialNotes?: readonly SpecialNoteGroup[] | null;
  readonly IsPrePaymentEnabled?: boolean;
}
/** One trip is named by itself, the two of a joined one in a list. */
type Allocation =
  | (Chosen & { readonly isNextNight?: boolean; readonly allocatedTrips?: undefined })
  | { readonly searchReference: string; readonly allocatedTrips: readonly AllocatedTrip[] };
export const busAllocate = (asked: Allocation, header: SecurityHeaderModel) =>
  post(
    URL_BUS_ALLOCATE,
    header,
    asked.allocatedTrips
      ? { SearchReference: asked.searchReference, AllocatedTrips: asked.allocatedTrips }
      : {
          SearchReference: asked.searchReference,
          TripReference: asked.tripReference,
          LanguageCode: asked.langCode,
          SelectedSeats: asked.selectedSeats,
          IsInNextNight: asked.isNextNight,
        },
    ({ BasketId, Products, BusSpecialNotes, IsPrePaymentEnabled }: AllocateReply): AllocateResponse | undefined => {
      const products = BusProducts(Products);
      // Without a bus, a seat or a price nothing is held
      const isWhole =
        hasPrice(products) && products.every(({ Segments, Tickets }) => Segments.length && Tickets.length);
      if (!BasketId || !isWhole) return;
      return {
        basketId: BasketId,
        products,
        busSpecialNotes: SpecialNotes(BusSpecialNotes),
        isPrePaymentEnabled: IsPrePaymentEnabled !== false,
      };
    },
    { needsBody: true },
  );
