import { useState } from 'react';
import { View } from 'react-native';
import { Money } from '@/refdata/money';
import { Space } from '@/ui/theme';
import { InsuranceOffers } from '../insurance/InsuranceOffers';
import { InsuranceSection } from '../insurance/InsuranceSection';
import { getTravelInsuranceInfo } from '../insurance/policy';
import { RefundInsuranceModel } from '../insurance/refund';
import { TravelInsuranceModel, type TravelInsuranceQuote } from '../insurance/travelOffer';
import { PaymentsSection } from '../PaymentsSection';
import { PaymentInfoModel } from '../payments';
import { busPrice } from '../prices/busPrice';
import { flightPrice } from '../prices/flightPrice';
import { hotelPrice } from '../prices/hotelPrice';
import { PriceSection } from '../prices/PriceSection';
import { priceNotes } from '../prices/priceNotes';
import { usePriceMeans } from '../prices/usePriceMeans';
import { BookedTravellers } from '../travellers/BookedTravellers';
import { busBasket } from './busSample';
import { flightBasket } from './flightSample';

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

/** A reservation's price with both insurances on offer, after a campaign code. */
export function Prices() {
  const means = usePriceMeans();
  const { products, notices, passengers } = flightBasket;
  const [isRefunded, setRefunded] = useState(false);
  const [isInsured, setInsured] = useState(true);
  const offers = {
    refund: { offer: RefundInsuranceModel(products), isSelected: isRefunded, toggle: () => setRefunded(!isRefunded) },
    travel: {
      offer: TravelInsuranceModel(quote, { products }),
      isSelected: isInsured,
      toggle: () => setInsured(!isInsured),
    },
  };
  const code = means.convert(Money(9900, 'TRY'));
  const price = flightPrice({ page: 'reserve', products, insurances: offers, codeTotal: code }, means);
  return (
    <View style={{ gap: Space.group }}>
      <PriceSection
        price={price}
        notes={priceNotes({ page: 'reserve', products, notices, isMember: false }, means.text)}
        toggle={{ refundInsurance: offers.refund.toggle, travelInsurance: offers.travel.toggle }}
      />
      <PriceSection price={busPrice({ products: busBasket.products }, means)} />
      <PriceSection price={hotelPrice(stay, means)} />
      <InsuranceOffers
        product="flight"
        {...offers}
        insurable={passengers.map(({ FirstName, LastName }) => `${FirstName} ${LastName}`)}
      />
    </View>
  );
}
const stay = {
  adults: 2,
  children: 1,
  fare: Money(7800, 'TRY'),
  points: 78,
  tax: Money(156, 'TRY'),
};

/** What was bought: payments, travellers and insurances of a ticket. */
export function Bought() {
  const { text } = usePriceMeans();
  return (
    <View style={{ gap: Space.group }}>
      <PaymentsSection payments={PaymentInfoModel(flightBasket, text)} />
      <BookedTravellers page="ticket" basket={flightBasket} onCorrected={() => undefined} />
      <BookedTravellers page="bus" basket={busBasket} />
      <InsuranceSection
        product="flight"
        refund={RefundInsuranceModel(flightBasket.products)}
        travel={getTravelInsuranceInfo(flightBasket, text)}
      />
    </View>
  );
}
