import { Fragment } from 'react';
import type { BasketModel } from '@/basket/flightBasket';
import { ExtraBaggageTable, ExtraHandBaggageTable, SeatAndMealTable } from '@/basket/flights/ExtrasTables';
import { FlightSection } from '@/basket/flights/FlightSection';
import { freeBaggage } from '@/basket/flights/freeBaggage';
import { lastFlightDay } from '@/basket/flights/lastFlightDay';
import { InsuranceSection } from '@/basket/insurance/InsuranceSection';
import { getTravelInsuranceInfo } from '@/basket/insurance/policy';
import { RefundInsuranceModel } from '@/basket/insurance/refund';
import { PaymentsSection } from '@/basket/PaymentsSection';
import { PaymentInfoModel } from '@/basket/payments';
import { flightPrice } from '@/basket/prices/flightPrice';
import { PriceSection } from '@/basket/prices/PriceSection';
import { priceNotes } from '@/basket/prices/priceNotes';
import { BookedTravellers } from '@/basket/travellers/BookedTravellers';
import { useParams } from '@/core/navigation';
import { DetailPage } from './DetailPage';
import { partiesOf } from './groups';
import { useBasket } from './useBasket';
import { useBookedMeans } from './useBookedMeans';

/** A flight ticket: at the gate one needs the flights and their codes first, then who travels, and the prices last. */
export function TicketDetailScreen() {
  const { basket, ...page } = useBasket('flight', useParams('TicketDetail').basketId);
  return <DetailPage {...page}>{basket && <Ticket basket={basket} refresh={page.load} />}</DetailPage>;
}

interface Props {
  readonly basket: BasketModel;
  readonly refresh: () => unknown;
}
function Ticket({ basket, refresh }: Props) {
  const means = useBookedMeans();
  const { text } = means;
  const parties = partiesOf(basket);
  const { products, notices, hasZelviFlight } = basket;
  const baggage = freeBaggage({ ...basket, ...parties[0] }, 'ticket', text);
  const price = { page: 'paid', products, hasZelviFlight, baggage } as const;
  return (
    <>
      {parties.map((party, index) => {
        const purchased = { page: 'ticket', purchase: { ...basket, ...party } } as const;
        return (
          <Fragment key={index}>
            <FlightSection {...purchased} />
            <SeatAndMealTable {...purchased} />
            <ExtraBaggageTable {...purchased} />
            <ExtraHandBaggageTable {...purchased} />
            <BookedTravellers
              page="ticket"
              basket={{ ...basket, passengers: party.passengers }}
              everybody={basket.passengers}
              lastDay={lastFlightDay(party.products)}
              onCorrected={refresh}
            />
          </Fragment>
        );
      })}
      <PriceSection
        price={flightPrice(price, means)}
        notes={priceNotes({ page: 'paid', products, notices, isMember: !means.isGuest }, text)}
      />
      <PaymentsSection payments={PaymentInfoModel(basket, text)} />
      <InsuranceSection
        product="flight"
        refund={RefundInsuranceModel(products)}
        travel={getTravelInsuranceInfo(basket, text)}
        showsEveryPolicy
      />
    </>
  );
}
