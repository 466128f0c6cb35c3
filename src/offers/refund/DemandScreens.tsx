import { useState } from 'react';
import { useText } from '@/core/dictionary';
import { useDispatch, useSelector } from '@/core/state';
import { useNames } from '@/refdata/names';
import { chosenLegs, flightsOf, offerableLegs } from '../flights';
import { NothingOpen } from '../NothingOpen';
import { OfferFlightChoice } from '../OfferFlightChoice';
import { OfferOutcome } from '../OfferOutcome';
import { OfferStep } from '../OfferStep';
import { OfferSummary } from '../OfferSummary';
import { PassengerChoice } from '../PassengerChoice';
import { OfferPassenger } from '../passengers';
import { refundedFlights } from '../slice';
import { chooseFlights, choosePassengers, sendOffer } from './demand';
import { navigateToBack } from './leave';

const titleKey = 'UserMakeOperation';

export function RefundChoosePassengerScreen() {
  const basket = useSelector(refundedFlights);
  const only = useSelector(({ Shared }) => Shared.recentBaskets.products);
  const { offers } = useSelector(({ Shared }) => Shared.refundOperations.offerHistory);
  return <PassengerChoice kind="Refund" basket={basket} only={only} offers={offers} choose={choosePassengers} />;
}

/** Which of their flights. Under one code both ways go together. */
export function RefundChooseFlightScreen() {
  const dispatch = useDispatch();
  const inputs = { text: useText(), names: useNames() };
  const { text } = inputs;
  const basket = useSelector(refundedFlights);
  const { passengers } = useSelector(({ Shared }) => Shared.refundOperations.newOffer.choosePassenger);
  const [isThere, setThere] = useState(false);
  const [isBack, setBack] = useState(false);
  const flights = basket && flightsOf(offerableLegs(basket, passengers), inputs);
  if (!flights) return <NothingOpen titleKey={titleKey} />;
  const { departure, return: back, isSinglePnr } = flights;
  const together = back && isSinglePnr ? [departure, back] : [departure];
  const chosen = [...(isThere ? [departure] : []), ...(isBack && back ? [back] : [])];
  return (
    <OfferStep
      titleKey={titleKey}
      page={2}
      title={text('AutomatedOfferSelectFlightTitle')}
      subtitle={text('AutomatedOfferSelectFlightsToRefund2')}
      button={text('PaymentContinue')}
      onPress={() => dispatch(chooseFlights(chosen))}
    >
      <OfferFlightChoice flights={together} isChecked={isThere} toggle={() => setThere(!isThere)} />
      {back && !isSinglePnr && (
        <OfferFlightChoice flights={[back]} isChecked={isBack} toggle={() => setBack(!isBack)} />
      )}
    </OfferStep>
  );
}

/** All of it once more, before the agency is asked for its offer. */
export function RefundSendOfferScreen() {
  const dispatch = useDispatch();
  const inputs = { text: useText(), names: useNames() };
  const { text } = inputs;
  const basket = useSelector(refundedFlights);
  const { choosePassenger, chooseFlights } = useSelector(({ Shared }) => Shared.refundOperations.newOffer);
  const flights = basket && flightsOf(chosenLegs(basket, chooseFlights.flights), inputs);
  if (!flights) return <NothingOpen titleKey={titleKey} />;
  const products = basket.products.filter(({ Id }) => chooseFlights.flights.some(({ productId }) => productId === Id));
  const passengers = basket.passengers
    .filter(({ Id }) => choosePassenger.passengers.includes(Id ?? 0))
    .map((passenger) => OfferPassenger(passenger, products, text));
  return (
    <OfferStep
      titleKey={titleKey}
      page={3}
      title={text('AutomatedOfferDemandOffer')}
      subtitle={text('OffersNothingIsCancelledYet')}
      button={text('AutomatedOfferDemandOffer')}
      onPress={() => dispatch(sendOffer(flights))}
    >
      <OfferSummary flights={flights} passengers={passengers} />
    </OfferStep>
  );
}

export const RefundSendOfferSuccessScreen = () => (
  <OfferOutcome titleKey={titleKey} outcome="sent" leave={navigateToBack} />
);
