import { useRoute } from '@react-navigation/native';
import type { Means } from '@/basket/prices/price';
import { usePriceMeans } from '@/basket/prices/usePriceMeans';

/** Who has looked a booking up by its code needn't be who has earned its points: a guest who signed in afterwards isn't. */
export function useBookedMeans(): Means {
  const means = usePriceMeans();
  const isLookedUp = useRoute().name.endsWith('ReservationControlDetail');
  return isLookedUp ? { ...means, isGuest: true } : means;
}
