import { StayGuests } from '@/basket/hotel/StayGuests';
import { StaySections } from '@/basket/hotel/StaySections';
import type { HotelBasket } from '@/basket/hotel/stay';
import { Stay } from '@/basket/hotel/stay';
import { PaymentsSection } from '@/basket/PaymentsSection';
import { PaymentInfoModel } from '@/basket/payments';
import { hotelPrice } from '@/basket/prices/hotelPrice';
import { PriceSection } from '@/basket/prices/PriceSection';
import { useParams } from '@/core/navigation';
import { useSelector } from '@/core/state';
import { userLanguage } from '@/core/user';
import { DetailPage } from './DetailPage';
import { useBasket } from './useBasket';
import { useBookedMeans } from './useBookedMeans';

/** A stay: where, when and until when it can be cancelled. */
export function HotelBookingDetailScreen() {
  const { basket, ...page } = useBasket('hotel', useParams('HotelBookingDetail').basketId);
  return <DetailPage {...page}>{basket && <Booking basket={basket} />}</DetailPage>;
}

function Booking({ basket }: { readonly basket: HotelBasket }) {
  const means = useBookedMeans();
  const { text } = means;
  const langCode = useSelector(userLanguage);
  const stay = Stay(basket.Products, 'ticket', { text, langCode });
  if (!stay) return null;
  const payments = {
    creditCardPayments: basket.CreditCardPayments ?? [],
    loyaltyPointPayments: basket.LoyaltyPointPayments ?? [],
  };
  return (
    <>
      <StaySections stay={stay} />
      <StayGuests guests={basket.Guests} rooms={stay.rooms} />
      {/* A stay that was given back earns no points */}
      <PriceSection price={hotelPrice({ ...stay, points: stay.isCancelled ? 0 : stay.points }, means)} />
      <PaymentsSection payments={PaymentInfoModel(payments, text)} />
    </>
  );
}
