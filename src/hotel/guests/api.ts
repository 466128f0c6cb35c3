import type { HotelProduct } from '@/basket/hotel/stay';
import { post, type SecurityHeaderModel } from '@/core/requests';
import { URL_HOTEL_QUOTE } from '@/core/settings';
import type { RoomPrice } from '../detail/allocation';
import type { Pricing } from '../search/hotel';

export interface BedOption {
  readonly Description: string;
  readonly Label: string;
}
/** The chosen room with its confirmed price. */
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
interface HotelQuoteArgs {
  readonly reference: string;
  readonly searchReference: string;
  readonly priceKey: string;
  readonly rooms: number;
  readonly roomId: number | string;
  readonly langCode: string;
  readonly currCode: string;
}
/** A response without a price or date is invalid. */
const read = ({ Products }: { readonly Products?: readonly Quote[] }) => {
  const [product] = Products ?? [];
  const isCompleteQuote = product?.Reference && product.CheckinDate && product.SelectedRoomTypes?.[0]?.RoomPrices?.[0];
  return isCompleteQuote ? product : undefined;
};
export const hotelQuote = (args: HotelQuoteArgs, header: SecurityHeaderModel) => {
  const body = {
    Reference: args.reference,
    NormalSearchReference: args.searchReference,
    PriceKeys: [{ Key: args.priceKey, UnitOfRoom: args.rooms }],
    Nationality: 'TR',
    Language: args.langCode,
    Currency: args.currCode,
    RoomId: args.roomId,
  };
  return post(URL_HOTEL_QUOTE, header, body, read, { needsBody: true });
};

/** Whether the price has risen, in which case the user is told first. */
export const isMoreExpensive = (before: Pick<Pricing, 'NetPrice' | 'Currency'>, after: typeof before) =>
  before.Currency === after.Currency && after.NetPrice > before.NetPrice;
