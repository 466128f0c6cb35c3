import { useRoute } from '@react-navigation/native';
import type { PriceContext } from '@/basket/prices/price';
import { usePriceContext } from '@/basket/prices/usePriceContext';

/** Hides points for bookings opened by code: they may belong to someone else. `currency`: that of the booking. */
export function useBookingPriceContext(currency?: string): PriceContext {
  const context = usePriceContext(currency);
  const isLookedUp = useRoute().name.endsWith('ReservationControlDetail');
  return isLookedUp ? { ...context, isGuest: true } : context;
}
