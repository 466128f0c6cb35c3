import { BusTripSection } from '@/basket/bus/BusTripSection';
import type { CheckoutModel } from '@/basket/bus/busBasket';
import { InsuranceSection } from '@/basket/insurance/InsuranceSection';
import { getTravelInsuranceInfo } from '@/basket/insurance/policy';
import { RefundInsuranceModel } from '@/basket/insurance/refund';
import { PaymentsSection } from '@/basket/PaymentsSection';
import { isPaidToCompany, PaymentInfoModel } from '@/basket/payments';
import { getBusPrice } from '@/basket/prices/busPrice';
import { PriceSection } from '@/basket/prices/PriceSection';
import { BookedTravellers } from '@/basket/travellers/BookedTravellers';
import { useParams } from '@/core/navigation';
import { PrimaryInfo } from '@/ui/InfoBox';
import { LoginPromptCard } from '@/ui/LoginPromptCard';
import { DetailPage } from './DetailPage';
import { useBasket } from './useBasket';
import { useBookingPriceContext } from './useBookingPriceContext';

export function BusTicketDetailScreen() {
  const { basket, ...page } = useBasket('bus', useParams('BusTicketDetail').basketId);
  return <DetailPage {...page}>{basket && <Ticket basket={basket} refresh={page.load} />}</DetailPage>;
}

interface Props {
  readonly basket: CheckoutModel;
  readonly refresh: () => unknown;
}
function Ticket({ basket, refresh }: Props) {
  const context = useBookingPriceContext(basket.products[0]?.PriceSummary.Currency);
  const { text } = context;
  const refund = RefundInsuranceModel(basket.products);
  const travel = getTravelInsuranceInfo(basket, text);
  const bought = { refund: { offer: refund, isSelected: refund.isSelected, toggle: () => undefined }, travel };
  return (
    <>
      <PaymentsSection payments={PaymentInfoModel(basket, text)} />
      <PriceSection price={getBusPrice({ products: basket.products, purchased: bought }, context)} />
      {basket.creditCardPayments.some(isPaidToCompany) && <PrimaryInfo text={text('BusPayAtDeparture')} />}
      <LoginPromptCard reason="PaymentPointsNextTime" />
      <BusTripSection page="booked" purchase={basket} />
      <BookedTravellers page="bus" basket={basket} onPassportUpdated={refresh} />
      <InsuranceSection product="bus" refund={refund} travel={travel} />
    </>
  );
}
