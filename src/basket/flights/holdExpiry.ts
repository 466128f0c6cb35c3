/*
 * Formats the earliest expiry among the products as date and time.
 */
import { formatDateTime } from '@/ui/formatDay';
import { getUtcString } from '@/ui/serverTime';

/** Payment deadline of the reservation that expires first. */
export function formatHoldExpiry(products: readonly { readonly ReservationExpireDate?: string }[], langCode?: string) {
  // Products without a date are dropped; without any date the result is undefined.
  const [expiry] = products.flatMap(({ ReservationExpireDate }) => ReservationExpireDate ?? []).sort();
  return expiry && formatDateTime(getUtcString(expiry, 'YYYY-MM-DDTHH:mm'), langCode);
}
