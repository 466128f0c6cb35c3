import { useLayoutEffect, useRef } from 'react';
import { useText } from '@/core/dictionary';
import { useDispatch, useSelector } from '@/core/state';
import { userIsMember } from '@/core/user';
import { useMoneyConverter } from '@/refdata/currency';
import { formatMoney, total } from '@/refdata/money';
import { FooterBar } from '@/ui/FooterBar';
import { continueToPayment } from './continueToPayment';
import { allowsCards, type ObservableForm } from './form';
import { getBookingLinkKey, openBooking } from './openBooking';
import { getBookedId, type Purchase } from './purchase';
import { useIsPaid } from './recentlyPaid';
import { usePaymentTotals } from './usePaymentForm';

interface Props<Bought> {
  readonly form: ObservableForm;
  readonly purchase: Purchase<Bought>;
  /** The travellers. */
  readonly note?: string;
}
/** The total with insurance, and the pay button. */
export function PaymentFooter<Bought>({ form, purchase, note }: Props<Bought>) {
  const dispatch = useDispatch();
  const text = useText();
  const convert = useMoneyConverter();
  const { toPay, chosen, isByPoints } = usePaymentTotals(form, purchase);
  // Preparing may change the purchase: pay the latest one
  const shown = useRef(purchase);
  useLayoutEffect(() => {
    shown.current = purchase;
  });
  const isMember = useSelector(userIsMember);
  // The bank may approve after the user has left its page
  const isPaid = useIsPaid(purchase);
  const { product } = purchase;
  if (isPaid && product)
    return (
      <FooterBar
        text={text(getBookingLinkKey(isMember))}
        onPress={() => dispatch(openBooking({ product, basketId: getBookedId(purchase) }))}
      />
    );
  const fullTotal = purchase.insuranceCharge ? total([toPay, convert(purchase.insuranceCharge)]) : toPay;
  return (
    <FooterBar
      total={purchase.refund ? undefined : fullTotal ? formatMoney(fullTotal) : ''}
      note={note}
      text={text(purchase.texts.pay)}
      onPress={
        allowsCards(chosen, isByPoints) ? () => void dispatch(continueToPayment(form, () => shown.current)) : undefined
      }
    />
  );
}
