/*
 * Shows sample bus trips and hotel stays at two stages each, before the booking and after it.
 */
import { useText } from '@/core/dictionary';
import { useSelector } from '@/core/state';
import { userLanguage } from '@/core/user';
import { BusTripSection } from '../bus/BusTripSection';
import { StayCard } from '../hotel/StayCard';
import { StayGuests } from '../hotel/StayGuests';
import { StaySections } from '../hotel/StaySections';
import { Stay } from '../hotel/stay';
import { twoBuses } from './busPages';
import { busBasket } from './busSample';
import { Page } from './Flights';
import { guests, stayReply } from './hotelSample';

/**
 * The form page comes before the booking, so the code is removed. The spread copies the product,
 * and the shared basket keeps its code for the other examples.
 */
const chosen = busBasket.products.map((product) => ({ ...product, BookingCode: undefined }));
export const Buses = () => (
  <Page>
    <BusTripSection page="form" purchase={{ products: chosen }} />
    <BusTripSection page="booked" purchase={twoBuses} />
  </Page>
);

export function Stays() {
  const inputs = { text: useText(), langCode: useSelector(userLanguage) };
  // One reply is read for two pages. Stay may return nothing, hence the checks before rendering.
  const [quoted, booked] = [Stay(stayReply, 'guests', inputs), Stay(stayReply, 'paid', inputs)];
  return (
    <Page>
      {quoted && <StayCard stay={quoted} />}
      {booked && <StaySections stay={booked} />}
      <StayGuests guests={guests} />
    </Page>
  );
}
