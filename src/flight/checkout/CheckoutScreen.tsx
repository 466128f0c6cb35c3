/*
 * Shows a paid flight basket. Completion hands the basket to its child function, and PaidFlight
 * derives the sections of the page from that one object, with texts and the guest flag taken from
 * the price context. It holds no state of its own. The sections are passed to PaymentSuccessPage
 * as children, in the order written here.
 */
import { StyleSheet, View } from 'react-native';
import { getFlightCodes } from '@/basket/codes';
import type { BasketModel } from '@/basket/flightBasket';
import { ExtraBaggageTable, ExtraHandBaggageTable, SeatAndMealTable } from '@/basket/flights/ExtrasTables';
import { FlightSection } from '@/basket/flights/FlightSection';
import { getFreeBaggageRows } from '@/basket/flights/freeBaggage';
import { InsuranceSection } from '@/basket/insurance/InsuranceSection';
import { getTravelInsuranceInfo } from '@/basket/insurance/policy';
import { RefundInsuranceModel } from '@/basket/insurance/refund';
import { PaymentsSection } from '@/basket/PaymentsSection';
import { getPaidCardMask } from '@/basket/paidCard';
import { PaymentInfoModel } from '@/basket/payments';
import { getFlightPrice } from '@/basket/prices/flightPrice';
import { PriceSection } from '@/basket/prices/PriceSection';
import { priceNotes } from '@/basket/prices/priceNotes';
import { usePriceContext } from '@/basket/prices/usePriceContext';
import { BookedTravellers } from '@/basket/travellers/BookedTravellers';
import { Completion } from '@/payment/Completion';
import { PaymentSuccessPage } from '@/payment/PaymentSuccessPage';
import { BaseScreen } from '@/ui/BaseScreen';
import { Palette } from '@/ui/theme';

/** The ticket after payment. Going back leads home, not to the bank. */
export const CheckoutScreen = () => (
  <BaseScreen>
    <View style={styles.screen}>
      <Completion<BasketModel>>{(basket) => <PaidFlight basket={basket} />}</Completion>
    </View>
  </BaseScreen>
);

/**
 * A component of its own, because it calls a hook, which must not happen inside the function given
 * to Completion.
 */
function PaidFlight({ basket }: { readonly basket: BasketModel }) {
  const { products, notices, hasZelviFlight } = basket;
  // The currency of the first product stands for the whole basket. Without products it is
  // undefined, but the hook still runs, as hooks must be called on each render.
  const context = usePriceContext(products[0]?.PriceSummary.Currency);
  const { text } = context;
  // Without `as const` the page would widen to string, and props that accept only certain page
  // names would refuse it.
  const purchased = { page: 'paid', purchase: basket } as const;
  // The baggage rows are worked out first because getFlightPrice takes them as part of its input.
  const price = { page: 'paid', products, hasZelviFlight, baggage: getFreeBaggageRows(basket, 'paid', text) } as const;
  return (
    <PaymentSuccessPage
      product="flight"
      basketId={basket.basketId}
      codes={getFlightCodes(products)}
      mask={getPaidCardMask(basket.creditCardPayments)}
    >
      <PaymentsSection payments={PaymentInfoModel(basket, text)} />
      <PriceSection
        price={getFlightPrice(price, context)}
        notes={priceNotes({ page: 'paid', products, notices, isMember: !context.isGuest }, text)}
      />
      <ExtraBaggageTable {...purchased} />
      <ExtraHandBaggageTable {...purchased} />
      <FlightSection {...purchased} />
      <BookedTravellers page="paid" basket={basket} />
      <SeatAndMealTable {...purchased} />
      <InsuranceSection
        product="flight"
        refund={RefundInsuranceModel(products)}
        travel={getTravelInsuranceInfo(basket, text)}
      />
    </PaymentSuccessPage>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: Palette.background } });
