import { type Day, dayOf } from '@/core/day';

// Records keep the names that the server gives them.

export interface Pricing {
  /** Of the whole stay. */
  readonly NetPrice: number;
  /** Before a discount. */
  readonly GrossPrice: number;
  readonly Currency: string;
}
interface Facts {
  readonly HotelId: number;
  /** Names the hotel's offer in the calls that follow. */
  readonly Reference: string;
  readonly HotelName: string;
  readonly LocationName?: string;
  /** Below the group's address of pictures. */
  readonly ImageUrl?: string;
}
interface HotelReply extends Facts {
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
export interface HotelItem extends Facts, Pricing {
  /** 0: without. */
  readonly StarNumber: number;
  /** The guests' rating, up to 10; 0: none yet. */
  readonly SurveyScore: number;
  /** Rooms that are left; 0: enough. */
  readonly RoomQuota: number;
  readonly Amenities: readonly string[];
  readonly Opportunities: readonly string[];
  readonly IsRefundable: boolean;
}
/** Nothing for a hotel without a price: nobody could book it. */
function HotelItem(reply: HotelReply): HotelItem | undefined {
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
export interface SearchReply {
  readonly Reference?: string;
  readonly MaximumScrollIndexLength?: number | null;
  readonly Hotels?:
    | readonly {
        readonly HotelList?: readonly HotelReply[] | null;
        readonly CheckIn: string;
        readonly CheckOut: string;
        readonly MobileImageRoot?: string | null;
      }[]
    | null;
}
/** A page of hotels; `hotels` is absent when there are none. */
export interface HotelSearchResponse {
  readonly reference: string;
  readonly hotels?: HotelGroup;
  /** How many pages there are; without it they end with an empty one. */
  readonly maximumScrollIndexLength?: number;
}
export function HotelSearchResponse({ Reference = '', Hotels, ...reply }: SearchReply): HotelSearchResponse {
  const [group] = Hotels ?? [];
  const HotelList = (group?.HotelList ?? []).flatMap((hotel) => HotelItem(hotel) ?? []);
  return {
    reference: Reference,
    maximumScrollIndexLength: reply.MaximumScrollIndexLength ?? undefined,
    hotels:
      group && HotelList.length
        ? {
            HotelList,
            CheckIn: dayOf(group.CheckIn.slice(0, 10)),
            CheckOut: dayOf(group.CheckOut.slice(0, 10)),
            MobileImageRoot: group.MobileImageRoot ?? '',
          }
        : undefined,
  };
}

/** A later page may repeat hotels that are there already. */
export function merged(held: HotelGroup, page: HotelGroup): HotelGroup {
  const known = new Set(held.HotelList.map(({ HotelId }) => HotelId));
  return { ...page, HotelList: [...held.HotelList, ...page.HotelList.filter(({ HotelId }) => !known.has(HotelId))] };
}
