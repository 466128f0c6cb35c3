import { Fragment } from 'react';
import type { BasketModel } from '@/basket/flightBasket';
import { ExtraBaggageTable, ExtraHandBaggageTable, SeatAndMealTable } from '@/basket/flights/ExtrasTables';
import { FlightSection } from '@/basket/flights/FlightSection';
import { getFreeBaggageRows } from '@/basket/flights/freeBaggage';
import { InsuranceSection } from '@/basket/insurance/InsuranceSection';
import { getTravelInsuranceInfo } from '@/basket/insurance/policy';
import { RefundInsuranceModel } from '@/basket/insurance/refund';
import { PaymentsSection } from '@/basket/PaymentsSection';
import { PaymentInfoModel } from '@/basket/payments';
import { getFlightPrice } from '@/basket/prices/flightPrice';
import { PriceSection } from '@/basket/prices/PriceSection';
import { priceNotes } from '@/basket/prices/priceNotes';
import { BookedTravellers } from '@/basket/travellers/BookedTravellers';
import { useParams } from '@/core/navigation';
import { DetailPage } from './DetailPage';
import { getFlightParties } from './flightParties';
import { useBasket } from './useBasket';
import { useBookingPriceContext } from './useBookingPriceContext';

/** A flight ticket, ordered for use at the gate: flights and codes, then passengers, then prices. */
export function TicketDetailScreen() {
  const { basket, ...page } = useBasket('flight', useParams('TicketDetail').basketId);
  return <DetailPage {...page}>{basket && <Ticket basket={basket} refresh={page.load} />}</DetailPage>;
}

interface Props {
  readonly basket: BasketModel;
  readonly refresh: () => unknown;
}
function Ticket({ basket, refresh }: Props) {
  const context = useBookingPriceContext(basket.products[0]?.PriceSummary.Currency);
  const { text } = context;
  const parties = getFlightParties(basket);
  const { products, notices, hasZelviFlight } = basket;
  const baggage = getFreeBaggageRows({ ...basket, ...parties[0] }, 'ticket', text);
  const price = { page: 'paid', products, hasZelviFlight, baggage } as const;
  return (
    <>
      <PaymentsSection payments={PaymentInfoModel(basket, text)} />
      <PriceSection
        price={getFlightPrice(price, context)}
        notes={priceNotes({ page: 'paid', products, notices, isMember: !context.isGuest }, text)}
      />
      {parties.map((party, index) => {
        const purchased = { page: 'ticket', purchase: { ...basket, ...party } } as const;
        return (
          <Fragment key={index}>
            <ExtraBaggageTable {...purchased} />
            <ExtraHandBaggageTable {...purchased} />
            <FlightSection {...purchased} />
            <BookedTravellers
              page="ticket"
              basket={{ ...basket, passengers: party.passengers }}
              allPassengers={basket.passengers}
              onPassportUpdated={refresh}
            />
            <SeatAndMealTable {...purchased} />
          </Fragment>
        );
      })}
      <InsuranceSection
        product="flight"
        refund={RefundInsuranceModel(products)}
        travel={getTravelInsuranceInfo(basket, text)}
        showsEveryPolicy
      />
    </>
  );
}
