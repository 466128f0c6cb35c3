import { useLayoutEffect, useRef } from 'react';
import { useText } from '@/core/dictionary';
import { useDispatch } from '@/core/state';
import { useMoney } from '@/refdata/currency';
import { showMoney, total } from '@/refdata/money';
import { FootBar } from '@/ui/FootBar';
import { continueToPayment } from './continue';
import { allowsCards, type LiveForm } from './form';
import type { Purchase } from './purchase';
import { useSums } from './usePaymentForm';

interface Props<Bought> {
  readonly form: LiveForm;
  readonly purchase: Purchase<Bought>;
  /** Who it is for. */
  readonly note?: string;
}
/** The whole sum, insurance too, and the one way on. */
export function PaymentFoot<Bought>({ form, purchase, note }: Props<Bought>) {
  const dispatch = useDispatch();
  const text = useText();
  const toUser = useMoney();
  const { toPay, chosen, isByPoints } = useSums(form, purchase);
  // What stands here once the purchase is prepared is paid
  const shown = useRef(purchase);
  useLayoutEffect(() => {
    shown.current = purchase;
  });
  const whole = purchase.apart ? total([toPay, toUser(purchase.apart)]) : toPay;
  return (
    <FootBar
      total={whole ? showMoney(whole) : ''}
      note={note}
      text={text(purchase.texts.pay)}
      onPress={
        allowsCards(chosen, isByPoints) ? () => void dispatch(continueToPayment(form, () => shown.current)) : undefined
      }
    />
  );
}
