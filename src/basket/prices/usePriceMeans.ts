import { useText } from '@/core/dictionary';
import { useSelector } from '@/core/state';
import {
  CURRENCY_CODE_TRY,
  isElitPlusOrHigher,
  POINT_COEFFICIENT_ELITE_USER,
  POINT_COEFFICIENT_NORMAL_USER,
} from '@/core/user';
import { useMoney, useShownCurrency } from '@/refdata/currency';
import type { Means } from './price';

/**
 * What a section needs to make its price; it is drawn again when the currency, the rates or the texts change. With the
 * offer's own currency there is a price without rates, too.
 */
export function usePriceMeans(own?: string): Means {
  const text = useText();
  const currency = useShownCurrency(own);
  const convert = useMoney(currency);
  const isElite = useSelector(({ SessionTracer }) => isElitPlusOrHigher(SessionTracer.user.membershipStatus.id));
  const worth = isElite ? POINT_COEFFICIENT_ELITE_USER : POINT_COEFFICIENT_NORMAL_USER;
  return {
    text,
    convert,
    currency,
    pointsWorth: (points) => convert({ amount: points * worth, currency: CURRENCY_CODE_TRY }),
  };
}
