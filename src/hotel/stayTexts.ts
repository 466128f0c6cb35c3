import { counted, fill, type Lookup } from '@/core/dictionary';
import type { GuestGroup, HotelSearchForm } from '@/criteria/hotelForm';
import { Stayers, stayersText } from '@/criteria/hotelRooms';
import { Money, ViewCurrency } from '@/refdata/money';
import { dayText } from '@/ui/dayText';
import { oneLine } from '@/ui/oneLine';
import type { Pricing } from './search/hotel';

/** "4 stars" */
export const starText = (stars: number, text: Lookup) =>
  stars === 1 ? text('HotelOneStar') : `${stars} ${text('HotelStar') ?? ''}`;

/** "24 Aralık Per - 28 Aralık Pzt", and below it the guests. */
export const whenAndWho = ({ date, preferences }: HotelSearchForm, text: Lookup, langCode: string) => {
  // On a narrow screen the line breaks between the days
  const days = [date.checkIn, date.checkOut].map((day) => oneLine(dayText(day, langCode)));
  return `${days.join(' - ')}\n${stayersText(Stayers(preferences.guests), text)}`;
};

/** What a price is for: the whole stay of everybody, in all rooms. */
export function priceDetailText(nights: number, guests: readonly GuestGroup[], text: Lookup) {
  const stay = `${counted(text, nights, 'FlightNight')}, ${stayersText(Stayers(guests), text)}`;
  // A number stays with what it counts
  return fill(text('HotelTotalPriceFor'), stay.replace(/(\d) /g, '$1\u00a0'));
}

/** Hotels are priced in whole units, rounded up, so that nobody pays more than he saw. */
export function wholePrices({ NetPrice, GrossPrice, Currency }: Pricing, shown: (money: Money) => Money) {
  const [net, gross] = [shown(Money(NetPrice, Currency)), shown(Money(GrossPrice, Currency))];
  const [price, before] = [Math.ceil(net.amount), Math.ceil(gross.amount)];
  const currency = ViewCurrency(net.currency);
  return {
    price: `${price} ${currency}`,
    /** Only of a price that was lowered. */
    before: before > price ? `${before} ${currency}` : undefined,
    discount: before > price ? Math.ceil((100 * (before - price)) / before) : 0,
  };
}
