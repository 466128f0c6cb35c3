/*
 * Gathers the Turkish labels by which tests find controls, read from the app's own texts when the
 * module loads. A changed wording in the app thus reaches the tests without an edit here.
 */
import { texts as basket } from '@/basket/texts';
import { texts as core } from '@/core/texts';
import { texts as home } from '@/home/texts';
import { texts as offers } from '@/offers/texts';
import { texts as payment } from '@/payment/texts';

/**
 * The first entry is the Turkish one. A key that is gone from the texts throws here on loading,
 * before a test can run.
 */
const getTurkish = (text?: readonly string[]) => text![0]!;
/** Labels of controls that many tests use. */
export const labels = {
  apply: getTurkish(core.FlightFilterApply),
  busTab: getTurkish(core.BusBusHeaderForMobile),
  cardNumber: getTurkish(payment.PaymentCreditCardNumber),
  continue: getTurkish(offers.PaymentContinue),
  flightTab: getTurkish(core.FlightFlight),
  goToPayment: getTurkish(payment.PaymentReservationPagePaymentButtonText),
  hotelTab: getTurkish(core.HotelHotel),
  menu: getTurkish(home.MetadataNavigatorMenuMobile),
  ok: getTurkish(basket.MasterOkayTamamFirstLetterUppercase),
  pay: getTurkish(payment.PaymentPaymentInformationMobile),
  retry: getTurkish(core.PaymentTryAgain),
  searchBuses: getTurkish(home.MetadataTitleBusTripSearch),
  searchFlights: getTurkish(home.FlightFlightSearchMobile),
  searchHotels: getTurkish(home.HotelFindHotels),
  signIn: getTurkish(core.MasterLogin),
  yes: getTurkish(core.MasterYes),
};
