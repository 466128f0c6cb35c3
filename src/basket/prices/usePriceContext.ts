import { useText } from '@/core/dictionary';
import { useWasMember } from '@/core/useWasMember';
import { useDisplayCurrency, useMoneyConverter, usePointsWorth } from '@/refdata/currency';
import type { PriceContext } from './price';

/** Re-renders when currency, rates or texts change. `fallbackCurrency`: the offer's currency, used if there is no exchange rate. */
export function usePriceContext(fallbackCurrency?: string): PriceContext {
  const text = useText();
  const currency = useDisplayCurrency(fallbackCurrency);
  const isGuest = !useWasMember();
  return { text, convert: useMoneyConverter(currency), currency, pointsWorth: usePointsWorth(currency), isGuest };
}
