import { type Day, toDay } from '@/core/day';

// Fields keep the names of the API.

export interface Pricing {
  /** For the whole stay. */
  readonly NetPrice: number;
  /** Before the discount. */
  readonly GrossPrice: number;
  readonly Currency: string;
}
interface HotelFacts {
  readonly HotelId: number;
  /** Identifies the hotel's offer in later requests. */
  readonly Reference: string;
  readonly HotelName: string;
  readonly LocationName?: string;
  /** Relative to the group's picture URL. */
  readonly ImageUrl?: string;
}
interface RawHotel extends HotelFacts {
  readonly StarNumber?: number | null;
  readonly SurveyScore?: number | null;
  readonly RoomQuota?: number | null;
  readonly Amenities?: readonly { readonly AmenityName: string }[] | null;
  readonly Opportunities?: readonly { readonly Name: string }[] | null;
  readonly CancellationPolicies?: { readonly IsRefundable?: boolean } | null;
  readonly Room?: {
    readonly RoomItems?: readonly { readonly RoomPrice?: { readonly Pricing?: Pricing } | null }[] | null;
  } | null;
}
export interface HotelItem extends HotelFacts, Pricing {
  /** 0: no stars. */
  readonly StarNumber: number;
  /** Guest rating up to 10; 0: not rated yet. */
  readonly SurveyScore: number;
  /** Rooms left; 0: plenty. */
  readonly RoomQuota: number;
  readonly Amenities: readonly string[];
  readonly Opportunities: readonly string[];
  readonly IsRefundable: boolean;
}
/** Undefined without a price: it can't be booked. */
function HotelItem(reply: RawHotel): HotelItem | undefined {
  const pricing = reply.Room?.RoomItems?.[0]?.RoomPrice?.Pricing;
  if (!pricing) return undefined;
  const { HotelId, Reference, HotelName, LocationName, ImageUrl } = reply;
  const { NetPrice, GrossPrice, Currency } = pricing;
  return {
    HotelId,
    Reference,
    HotelName,
    LocationName,
    ImageUrl,
    NetPrice,
    GrossPrice,
    Currency,
    StarNumber: reply.StarNumber ?? 0,
    SurveyScore: reply.SurveyScore ?? 0,
    RoomQuota: reply.RoomQuota ?? 0,
    Amenities: (reply.Amenities ?? []).map(({ AmenityName }) => AmenityName),
    Opportunities: (reply.Opportunities ?? []).map(({ Name }) => Name),
    IsRefundable: !!reply.CancellationPolicies?.IsRefundable,
  };
}

export interface HotelGroup {
  readonly HotelList: readonly HotelItem[];
  readonly CheckIn: Day;
  readonly CheckOut: Day;
  readonly MobileImageRoot: string;
}
export interface RawSearchResponse {
  readonly Reference?: string;
  readonly MaximumScrollIndexLength?: number | null;
  readonly Hotels?:
    | readonly {
        readonly HotelList?: readonly RawHotel[] | null;
        readonly CheckIn: string;
        readonly CheckOut: string;
        readonly MobileImageRoot?: string | null;
      }[]
    | null;
}
/** A page of hotels; `hotels` is absent if there are none. */
export interface HotelSearchResponse {
  readonly reference: string;
  readonly hotels?: HotelGroup;
  /** Number of pages. If absent, the first empty page is the end. */
  readonly maximumScrollIndexLength?: number;
}
export function HotelSearchResponse({ Reference = '', Hotels, ...reply }: RawSearchResponse): HotelSearchResponse {
  const [group] = Hotels ?? [];
  const HotelList = (group?.HotelList ?? []).flatMap((hotel) => HotelItem(hotel) ?? []);
  return {
    reference: Reference,
    maximumScrollIndexLength: reply.MaximumScrollIndexLength ?? undefined,
    hotels:
      group && HotelList.length
        ? {
            HotelList,
            CheckIn: toDay(group.CheckIn.slice(0, 10)),
            CheckOut: toDay(group.CheckOut.slice(0, 10)),
            MobileImageRoot: group.MobileImageRoot ?? '',
          }
        : undefined,
  };
}

/** Pages may overlap. */
export function mergeHotels(existing: HotelGroup, page: HotelGroup): HotelGroup {
  const known = new Set(existing.HotelList.map(({ HotelId }) => HotelId));
  return {
    ...page,
    HotelList: [...existing.HotelList, ...page.HotelList.filter(({ HotelId }) => !known.has(HotelId))],
  };
}
