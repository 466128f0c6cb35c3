import { stayersText } from '@/criteria/hotelRooms';
import { showMoney } from '@/refdata/money';
import type { Stay } from '../hotel/stay';
import { earnedRow, type Means, type PriceInfo, priceText } from './price';

/** A tax that the price leaves out is paid at the hotel: it follows as it was told and isn't added. */
export function hotelPrice(
  {
    adults,
    children,
    rooms,
    fare,
    points,
    tax,
  }: Pick<Stay, 'adults' | 'children' | 'fare' | 'points' | 'tax'> & Partial<Pick<Stay, 'rooms'>>,
  means: Means,
): PriceInfo {
  const { text, convert } = means;
  const total = convert(fare);
  return {
    rows: [{ label: stayersText({ rooms: rooms?.length ?? 1, adults, children }, text), value: priceText(total) }],
    details: [],
    points: earnedRow('FlightTotalLormoPointYouWillEarnMobile', points, means),
    last: tax && { label: text('HotelAccommodationTaxText') ?? '', value: showMoney(tax) },
    total,
  };
}
