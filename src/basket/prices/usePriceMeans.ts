import { useText } from '@/core/dictionary';
import { useWasMember } from '@/core/wasMember';
import { useMoney, usePointsWorth, useShownCurrency } from '@/refdata/currency';
import type { Means } from './price';

/**
 * What a section needs to make its price; it is drawn again when the currency, the rates or the texts change. With the
 * offer's own currency there is a price without rates, too.
 */
export function usePriceMeans(own?: string): Means {
  const text = useText();
  const currency = useShownCurrency(own);
  const isGuest = !useWasMember();
  return { text, convert: useMoney(currency), currency, pointsWorth: usePointsWorth(currency), isGuest };
}
