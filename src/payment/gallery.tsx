import { View } from 'react-native';
import { URL_TERMS_OF_SERVICE } from '@/core/settings';
import { Money } from '@/refdata/money';
import { Spacing } from '@/ui/theme';
import { Congratulations } from './Congratulations';
import { PaymentFooter } from './PaymentFooter';
import { PaymentForm } from './PaymentForm';
import { createPaymentCalls } from './paymentCalls';
import type { Purchase } from './purchase';
import { usePaymentForm } from './usePaymentForm';

const due = Money(1250.5, 'TRY');
const purchase: Purchase = {
  basketId: 1,
  due,
  card: { codeLengths: [3, 4], canBeSaved: true },
  plans: {},
  pointsLimit: due,
  hasBankCampaigns: true,
  hasInvoice: true,
  agreements: [
    { text: 'PaymentReadAndAcceptedTheAgreementMobile', link: URL_TERMS_OF_SERVICE },
    {
      text: 'PaymentReadAndAcceptZelviFlightAgreementApp',
      link: URL_TERMS_OF_SERVICE,
      refusal: 'ErrorCodeZelviFlightValidator',
    },
  ],
  texts: { pay: 'PaymentPaymentInformationMobile', toPay: 'PaymentAmountToPay' },
  ...createPaymentCalls(1, { currency: 'TRY', isMailingAllowed: false, hasBankCampaigns: true }),
  complete: () => ({ path: '', body: {} }),
  parse: (body) => body,
  routes: { bank: 'Bank', done: 'Checkout', refused: 'BACK', failed: 'Home', unknown: 'Travels' },
};

function Payment() {
  const form = usePaymentForm(purchase);
  return (
    <View style={{ gap: Spacing.group }}>
      <PaymentForm form={form} purchase={purchase} />
      <PaymentFooter form={form} purchase={purchase} note="2 yolcu" />
    </View>
  );
}
const Paid = () => <Congratulations mask="5400-61**-****-0001" />;

/** The payment form and the top of a success page, for the gallery. */
export const paymentSections = { Payment, Paid };
