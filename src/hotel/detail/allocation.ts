import { CancellationCost, type CancellationPolicy } from '@/basket/hotel/cancellationCost';
import type { HotelProduct } from '@/basket/hotel/stay';
import { type Day, daysBetween, toDay } from '@/core/day';
import type { Pricing } from '../search/hotel';

// Fields keep the names of the API.

interface Amenity {
  readonly AmenityName: string;
}
export interface RoomPrice {
  /** Identifies the price in quotes. */
  readonly PriceKey: string;
  readonly PensionLabel?: string;
  readonly RoomPricing: Pricing;
  readonly CancellationPolicy?: CancellationPolicy | null;
}
export const getCancellationCost = (price?: RoomPrice) =>
  CancellationCost([price?.CancellationPolicy], price?.RoomPricing.Currency);
export interface RoomType {
  readonly RoomId: number | string;
  readonly RoomName: string;
  readonly Image?: string | null;
  readonly Photos?: readonly string[] | null;
  readonly Description?: string | null;
  readonly AmenityGroups?: readonly { readonly Amenities?: readonly Amenity[] | null }[] | null;
  readonly RoomPrices: readonly RoomPrice[];
}
export interface HotelRule {
  readonly CheckinTime?: string | null;
  readonly CheckoutTime?: string | null;
  readonly IsPetAllowed?: boolean;
  readonly IsSmokingAllowed?: boolean;
  readonly MaxBabyAge?: number;
  readonly MaxFreeAge?: number;
  readonly FreeChildCount?: number;
}
interface RawProduct extends Pick<HotelProduct, 'District' | 'City'> {
  readonly Reference: string;
  readonly MobileImageRoot?: string | null;
  readonly CheckinDate: string;
  readonly CheckoutDate: string;
  readonly HotelDetails: {
    readonly HotelName: string;
    readonly Address?: string | null;
    /** Out of 100. */
    readonly SurveyScore?: number | null;
    /** HTML. */
    readonly Description?: string | null;
    readonly HotelImages?: readonly string[] | null;
    readonly HotelRule?: HotelRule | null;
  };
  readonly HotelAmenities?: readonly Amenity[] | null;
  readonly RoomTypes?: readonly RoomType[] | null;
}
/** A hotel with the rooms available for a stay. */
export interface Allocation extends Omit<RawProduct, 'CheckinDate' | 'CheckoutDate'> {
  readonly nights: number;
  readonly checkIn: Day;
  /** Sorted by their first price. */
  readonly RoomTypes: readonly RoomType[];
}
export interface AllocationResponse {
  readonly Products?: readonly RawProduct[] | null;
}
const getFirstPrice = ({ RoomPrices }: RoomType) => RoomPrices[0]?.RoomPricing.NetPrice ?? 0;
/** Undefined if there are no rooms. */
export function Allocation({ Products }: AllocationResponse): Allocation | undefined {
  const [product] = Products ?? [];
  const rooms = (product?.RoomTypes ?? []).filter(({ RoomPrices }) => RoomPrices?.length);
  if (!product || !rooms.length) return undefined;
  const { CheckinDate, CheckoutDate, ...rest } = product;
  const [checkIn, checkOut] = [CheckinDate, CheckoutDate].map((date) => toDay(date.slice(0, 10)));
  return {
    ...rest,
    checkIn: checkIn!,
    nights: daysBetween(checkIn!, checkOut!),
    RoomTypes: [...rooms].sort((a, b) => getFirstPrice(a) - getFirstPrice(b)),
  };
}
