import type { RoomPricing } from '@/basket/hotel/stay';
import { daysBetween } from '@/core/day';
import { formatCount, interpolate, type Lookup } from '@/core/dictionary';
import type { HotelSearchForm } from '@/criteria/hotelForm';
import { formatGuestCounts, GuestCounts } from '@/criteria/hotelGuests';
import { Money, ViewCurrency } from '@/refdata/money';
import { formatDay } from '@/ui/formatDay';
import { toNonBreaking } from '@/ui/toNonBreaking';

/** "4 stars" */
export const formatStars = (stars: number, text: Lookup) =>
  stars === 1 ? text('HotelOneStar') : `${stars} ${text('HotelStar') ?? ''}`;

/** "7.0", like "7.1". */
export const formatRating = (rating: number) => rating.toFixed(1);

/** "24 Aralık Per - 28 Aralık Pzt", and below it the guests. */
export const formatDatesAndGuests = ({ date, preferences }: HotelSearchForm, text: Lookup, langCode: string) => {
  // Narrow screens wrap only between the dates
  const days = [date.checkIn, date.checkOut].map((day) => toNonBreaking(formatDay(day, langCode)));
  return `${days.join(' - ')}\n${formatGuestCounts(GuestCounts(preferences.guests), text)}`;
};

/** What a price covers: the whole stay of all guests. */
export function priceDetailText({ date, preferences }: HotelSearchForm, text: Lookup) {
  const nights = formatCount(text, daysBetween(date.checkIn, date.checkOut), 'FlightNight');
  const stay = `${nights}, ${formatGuestCounts(GuestCounts(preferences.guests), text)}`;
  // Keeps numbers with their nouns
  return interpolate(text('HotelTotalPriceFor'), stay.replace(/(\d) /g, '$1\u00a0'));
}

/** Hotel prices are rounded up, so that the final price is never higher. By default, they keep their currency. */
export function formatRoundedPrices(
  { NetPrice, GrossPrice, Currency }: RoomPricing,
  toDisplayMoney = (money: Money): Money => money,
) {
  const [net, gross] = [toDisplayMoney(Money(NetPrice, Currency)), toDisplayMoney(Money(GrossPrice, Currency))];
  const [price, before] = [Math.ceil(net.amount), Math.ceil(gross.amount)];
  const currency = ViewCurrency(net.currency);
  return {
    price: `${price} ${currency}`,
    /** Undefined without a discount. */
    before: before > price ? `${before} ${currency}` : undefined,
    discount: before > price ? Math.ceil((100 * (before - price)) / before) : 0,
  };
}
