import { useText } from '@/core/dictionary';
import { useSelector } from '@/core/state';
import {
  CURRENCY_CODE_TRY,
  isElitPlusOrHigher,
  POINT_COEFFICIENT_ELITE_USER,
  POINT_COEFFICIENT_NORMAL_USER,
  userCurrency,
} from '@/core/user';
import { useMoney } from '@/refdata/currency';
import type { Means } from './price';

/** What a section needs to make its price; it is drawn again when the currency, the rates or the texts change. */
export function usePriceMeans(): Means {
  const text = useText();
  const convert = useMoney();
  const currency = useSelector(userCurrency);
  const isElite = useSelector(({ SessionTracer }) => isElitPlusOrHigher(SessionTracer.user.membershipStatus.id));
  const worth = isElite ? POINT_COEFFICIENT_ELITE_USER : POINT_COEFFICIENT_NORMAL_USER;
  return {
    text,
    convert,
    currency,
    pointsWorth: (points) => convert({ amount: points * worth, currency: CURRENCY_CODE_TRY }),
  };
}
