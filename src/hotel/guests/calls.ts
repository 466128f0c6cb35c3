import type { HotelProduct } from '@/basket/hotel/stay';
import { post, type SecurityHeaderModel } from '@/core/requests';
import { URL_HOTEL_QUOTE } from '@/core/settings';
import type { RoomPrice } from '../detail/allocation';
import type { Pricing } from '../search/hotel';

export interface BedOption {
  readonly Description: string;
  readonly Label: string;
}
/** The chosen room at its price, as the hotel confirms it. */
export interface Quote extends HotelProduct {
  readonly Reference: string;
  readonly NormalSearchReference?: string;
  readonly CheckinDate: string;
  readonly ChildrenAges?: readonly number[] | null;
  readonly SelectedRoomTypes: readonly [
    { readonly RoomName?: string; readonly RoomPrices: readonly [RoomPrice, ...(readonly RoomPrice[])] },
  ];
  readonly RoomTypes?:
    | readonly { readonly RoomId: number | string; readonly BedOptions?: readonly BedOption[] | null }[]
    | null;
}
interface Asked {
  readonly reference: string;
  readonly searchReference: string;
  readonly priceKey: string;
  /** How many rooms of this kind. */
  readonly rooms: number;
  readonly roomId: number | string;
  readonly langCode: string;
  readonly currCode: string;
}
/** A reply without a price, or a day, is none. */
const read = ({ Products }: { readonly Products?: readonly Quote[] }) => {
  const [product] = Products ?? [];
  const isWhole = product?.Reference && product.CheckinDate && product.SelectedRoomTypes?.[0]?.RoomPrices?.[0];
  return isWhole ? product : undefined;
};
export const hotelQuote = (asked: Asked, header: SecurityHeaderModel) => {
  const body = {
    Reference: asked.reference,
    NormalSearchReference: asked.searchReference,
    PriceKeys: [{ Key: asked.priceKey, UnitOfRoom: asked.rooms }],
    Nationality: 'TR',
    Language: asked.langCode,
    Currency: asked.currCode,
    RoomId: asked.roomId,
  };
  return post(URL_HOTEL_QUOTE, header, body, read, { needsBody: true });
};

/** The price before and after: nobody pays more without having heard of it. */
export const isDearer = (before: Pick<Pricing, 'NetPrice' | 'Currency'>, after: typeof before) =>
  before.Currency === after.Currency && after.NetPrice > before.NetPrice;
