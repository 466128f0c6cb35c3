import { useState } from 'react';
import { useText } from '@/core/dictionary';
import { navigate } from '@/core/navigation';
import { type Step, useDispatch } from '@/core/state';
import { LastEnded } from './LastEnded';
import { NothingOpen } from './NothingOpen';
import { OfferPassengerList } from './OfferPassengerList';
import { OfferHistoryLink, OfferStep } from './OfferStep';
import type { Offer } from './offer';
import { getPassengers, type OfferPassenger, type TicketedBasket } from './passengers';

const keys = {
  Refund: {
    screen: 'UserMakeOperation',
    whose: 'AutomatedOfferSelectPassengersToRefund2',
    history: 'AutomatedOfferFinalizedRefundOffers',
  },
  Reissue: {
    screen: 'UserReissueOfferOperation',
    whose: 'AutomatedOfferPleaseSelectPassengersToReissue2',
    history: 'AutomatedOfferFinalizedReissueOffers',
  },
} as const;
interface Props {
  readonly kind: keyof typeof keys;
  readonly basket?: TicketedBasket;
  /** The products that it is about; all when absent. */
  readonly only?: readonly number[] | null;
  readonly offers?: readonly Offer[];
  readonly choose: (chosen: readonly OfferPassenger[]) => Step;
}
/** Whose tickets are given back, or change. */
export function PassengerChoice({ kind, basket, only = null, offers, choose }: Props) {
  const dispatch = useDispatch();
  const text = useText();
  const [chosen, setChosen] = useState<readonly number[]>([]);
  const { screen, whose, history } = keys[kind];
  if (!basket) return <NothingOpen titleKey={screen} />;
  const passengers = getPassengers(basket, only, text);
  const toggle = (index: number) =>
    setChosen(chosen.includes(index) ? chosen.filter((other) => other !== index) : [...chosen, index]);
  return (
    <OfferStep
      titleKey={screen}
      page={1}
      title={text('AutomatedOfferSelectPassenger')}
      subtitle={text(whose)}
      hint={chosen.length ? undefined : text('AutomatedOfferNoPassengerSelectedYet')}
      button={text('PaymentContinue')}
      onPress={() => dispatch(choose(passengers.filter(({ index }) => chosen.includes(index))))}
    >
      <LastEnded kind={kind} offers={offers} />
      <OfferPassengerList passengers={passengers} chosen={chosen} onPassengerClick={toggle} />
      <OfferHistoryLink text={text(history)} onClick={() => dispatch(navigate(`${kind}OfferHistory`))} />
    </OfferStep>
  );
}
