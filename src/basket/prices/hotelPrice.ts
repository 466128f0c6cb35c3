import { formatMoney } from '@/refdata/money';
import { formatRoomsAndGuests, type Stay } from '../hotel/stay';
import { convertFare, createEarnedRow, formatPrice, type PriceContext, type PriceInfo } from './price';

/** A tax not included in the price is paid at the hotel: shown unconverted, not added to the total. */
export function getHotelPrice(
  {
    adults,
    children,
    rooms = [],
    fare,
    points,
    tax,
  }: Pick<Stay, 'adults' | 'children' | 'fare' | 'points' | 'tax'> & Partial<Pick<Stay, 'rooms'>>,
  context: PriceContext,
): PriceInfo {
  const { text } = context;
  const total = convertFare(fare, context);
  return {
    rows: [{ label: formatRoomsAndGuests({ rooms, adults, children }, text), value: formatPrice(total) }],
    details: [],
    points: createEarnedRow('FlightTotalLormoPointYouWillEarnMobile', points, context),
    last: tax && { label: text('HotelAccommodationTaxText') ?? '', value: formatMoney(tax) },
    total,
  };
}
