/*
 * Renders the price, insurance, payment and traveller sections with sample baskets. Prices holds
 * the two insurance choices and feeds them to the price calculation and to the offers, so both
 * places toggle the same state and the next render recalculates the price. Bought derives its
 * sections from the baskets and has no state of its own.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { Money } from '@/refdata/money';
import { Spacing } from '@/ui/theme';
import { InsuranceOffers } from '../insurance/InsuranceOffers';
import { InsuranceSection } from '../insurance/InsuranceSection';
import { getTravelInsuranceInfo } from '../insurance/policy';
import { RefundInsuranceModel } from '../insurance/refund';
import { TravelInsuranceModel, type TravelInsuranceQuote } from '../insurance/travelOffer';
import { PaymentsSection } from '../PaymentsSection';
import { getFullName } from '../passenger';
import { PaymentInfoModel } from '../payments';
import { getBusPrice } from '../prices/busPrice';
import { getFlightPrice } from '../prices/flightPrice';
import { getHotelPrice } from '../prices/hotelPrice';
import { PriceSection } from '../prices/PriceSection';
import { priceNotes } from '../prices/priceNotes';
import { usePriceContext } from '../prices/usePriceContext';
import { BookedTravellers } from '../travellers/BookedTravellers';
import { busBasket } from './busSample';
import { flightBasket } from './flightSample';

/**
 * A sample offer in its nested raw form, which TravelInsuranceModel turns into the offer for the
 * cards. The amounts in the popup are ready-made texts, whereas the charge is a number with a
 * separate currency.
 */
const quote: TravelInsuranceQuote = {
  ChargeAmount: 12.5,
  ChargeCurrency: 'EUR',
  InsuredCount: 2,
  DynamicContent: {
    ProductInformation: {
      Declaration: {
        a: 'Bilgilendirme metnini okudum.',
        b: '',
        c: 'Poliçe, ödemeden sonra e-posta ile gönderilir.',
      },
    },
    InsuredPassengers: [{ FirstName: 'Ayşe', LastName: 'Yılmaz' }],
    PopUpInformation: {
      PopUpHeader: 'Seyahat sağlık sigortası',
      DynamicPopUpInformationContent: {
        DynamicPopUpInformationCategories: [
          {
            DynamicCategoryHeader: 'Tıbbi giderler',
            DynamicCategoryContentList: [
              { DynamicCategoryContentHeader: 'Acil tedavi', DynamicCategoryContentAmount: '30.000 EUR' },
              { DynamicCategoryContentHeader: 'Diş tedavisi', DynamicCategoryContentAmount: '250 EUR' },
            ],
          },
        ],
      },
    },
  },
};

export function Prices() {
  const context = usePriceContext();
  const { products, notices, passengers } = flightBasket;
  // The two start values differ, so the first render shows one offer selected and one not.
  const [isRefunded, setRefunded] = useState(false);
  const [isInsured, setInsured] = useState(true);
  // The same object goes to getFlightPrice and, spread into the props refund and travel, to
  // InsuranceOffers. The toggles close over the state of the current render, so it is rebuilt each
  // time.
  const offers = {
    refund: { offer: RefundInsuranceModel(products), isSelected: isRefunded, toggle: () => setRefunded(!isRefunded) },
    travel: {
      offer: TravelInsuranceModel(quote, { products }),
      isSelected: isInsured,
      toggle: () => setInsured(!isInsured),
    },
  };
  // The amount is given in lira and converted through the same context that getFlightPrice
  // receives.
  const code = context.convert(Money(9900, 'TRY'));
  // The page given here and the one given to priceNotes must agree, or the notes would belong to
  // another stage than the price.
  const price = getFlightPrice({ page: 'reserve', products, insurances: offers, codeTotal: code }, context);
  return (
    <View style={{ gap: Spacing.group }}>
      <PriceSection
        price={price}
        notes={priceNotes({ page: 'reserve', products, notices, isMember: false }, context.text)}
        toggle={{ refundInsurance: offers.refund.toggle, travelInsurance: offers.travel.toggle }}
      />
      <PriceSection price={getBusPrice({ products: busBasket.products }, context)} />
      <PriceSection price={getHotelPrice(stay, context)} />
      <InsuranceOffers product="flight" {...offers} insurable={passengers.map(getFullName)} />
    </View>
  );
}
/**
 * Declared after the component that reads it. That works because Prices runs only after the module
 * has been evaluated; a use at module level above this line would throw. The points are 1% and the
 * tax is 2% of the fare: 78 and 156 of 7800.
 */
const stay = {
  adults: 2,
  children: 1,
  fare: Money(7800, 'TRY'),
  points: 78,
  tax: Money(156, 'TRY'),
};

export function Bought() {
  const { text } = usePriceContext();
  return (
    <View style={{ gap: Spacing.group }}>
      <PaymentsSection payments={PaymentInfoModel(flightBasket, text)} />
      <BookedTravellers page="ticket" basket={flightBasket} onPassportUpdated={() => undefined} />
      <BookedTravellers page="bus" basket={busBasket} />
      <InsuranceSection
        product="flight"
        refund={RefundInsuranceModel(flightBasket.products)}
        travel={getTravelInsuranceInfo(flightBasket, text)}
      />
    </View>
  );
}
