import { momentText } from '@/ui/dayText';
import { getUtcString } from '@/ui/serverTime';

/** Until when reserved flights can be paid: the first that runs out counts. */
export function heldUntil(products: readonly { readonly ReservationExpireDate?: string }[], langCode?: string) {
  const [expiry] = products.flatMap(({ ReservationExpireDate }) => ReservationExpireDate ?? []).sort();
  return expiry && momentText(getUtcString(expiry, 'YYYY-MM-DDTHH:mm'), langCode);
}
