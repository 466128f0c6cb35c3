import { counted } from '@/core/dictionary';
import { showMoney } from '@/refdata/money';
import type { Stay } from '../hotel/stay';
import { type Means, type PriceInfo, pointsRow, priceText } from './price';

/** A tax that the price leaves out is paid at the hotel: it follows as it was told and isn't added. */
export function hotelPrice(
  { adults, children, fare, points, tax }: Pick<Stay, 'adults' | 'children' | 'fare' | 'points' | 'tax'>,
  means: Means,
): PriceInfo {
  const { text, convert } = means;
  const total = convert(fare);
  const guests = [
    counted(text, adults, 'FlightAdult'),
    ...(children > 0 ? [counted(text, children, 'FlightChild')] : []),
  ];
  return {
    rows: [{ label: guests.join(', '), value: priceText(total) }],
    details: [],
    points: pointsRow('FlightTotalLormoPointYouWillEarnMobile', points, means, true),
    last: tax && { label: text('HotelAccommodationTaxText') ?? '', value: showMoney(tax) },
    total,
  };
}
