import type { HotelProduct } from '@/basket/hotel/stay';
import { type Policy, Terms } from '@/basket/hotel/terms';
import { type Day, dayOf, daysBetween } from '@/core/day';
import type { Pricing } from '../search/hotel';

// Records keep the names that the server gives them.

interface Amenity {
  readonly AmenityName: string;
}
export interface RoomPrice {
  /** Names the price when it is quoted. */
  readonly PriceKey: string;
  readonly PensionLabel?: string;
  readonly RoomPricing: Pricing;
  readonly CancellationPolicy?: Policy | null;
}
/** What giving the room back costs now. */
export const termsOf = (price?: RoomPrice) => Terms([price?.CancellationPolicy], price?.RoomPricing.Currency);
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
interface ProductReply extends Pick<HotelProduct, 'District' | 'City'> {
  readonly Reference: string;
  readonly MobileImageRoot?: string | null;
  readonly CheckinDate: string;
  readonly CheckoutDate: string;
  readonly HotelDetails: {
    readonly HotelName: string;
    readonly Address?: string | null;
    /** Of 100. */
    readonly SurveyScore?: number | null;
    /** Markup. */
    readonly Description?: string | null;
    readonly HotelImages?: readonly string[] | null;
    readonly HotelRule?: HotelRule | null;
  };
  readonly HotelAmenities?: readonly Amenity[] | null;
  readonly RoomTypes?: readonly RoomType[] | null;
}
/** A hotel with its rooms, as the agency has asked for them. */
export interface Allocation extends Omit<ProductReply, 'CheckinDate' | 'CheckoutDate'> {
  readonly nights: number;
  readonly checkIn: Day;
  /** The lowest first price first. */
  readonly RoomTypes: readonly RoomType[];
}
export interface AllocationReply {
  readonly Products?: readonly ProductReply[] | null;
}
const firstPrice = ({ RoomPrices }: RoomType) => RoomPrices[0]?.RoomPricing.NetPrice ?? 0;
/** Nothing when there are no rooms at all. */
export function Allocation({ Products }: AllocationReply): Allocation | undefined {
  const [product] = Products ?? [];
  const rooms = (product?.RoomTypes ?? []).filter(({ RoomPrices }) => RoomPrices?.length);
  if (!product || !rooms.length) return undefined;
  const { CheckinDate, CheckoutDate, ...rest } = product;
  const [checkIn, checkOut] = [CheckinDate, CheckoutDate].map((date) => dayOf(date.slice(0, 10)));
  return {
    ...rest,
    checkIn: checkIn!,
    nights: daysBetween(checkIn!, checkOut!),
    RoomTypes: [...rooms].sort((a, b) => firstPrice(a) - firstPrice(b)),
  };
}
