/*
 * Lets the user tick passengers of a booking and hands them to the caller. The basket is turned
 * into passengers, OfferPassengerList reports presses by index, and those indexes are the only
 * state kept here. The footer button turns them back into passengers and dispatches the thunk that
 * `onSubmit` returns.
 */
import { useState } from 'react';
import { useText } from '@/core/dictionary';
import { navigate } from '@/core/navigation';
import type { Id } from '@/core/reply';
import { type Thunk, useDispatch } from '@/core/state';
import { LastRequestStatus } from './LastRequestStatus';
import { NoOpenRequest } from './NoOpenRequest';
import { OfferPassengerList } from './OfferPassengerList';
import { OfferHistoryLink, OfferStep } from './OfferStep';
import type { Offer } from './offer';
import { getPassengers, type OfferPassenger, type TicketedBasket } from './passengers';

const keys = {
  Refund: {
    screen: 'UserMakeOperation',
    subtitle: 'AutomatedOfferSelectPassengersToRefund2',
    history: 'AutomatedOfferFinalizedRefundOffers',
  },
  Reissue: {
    screen: 'UserReissueOfferOperation',
    subtitle: 'AutomatedOfferPleaseSelectPassengersToReissue2',
    history: 'AutomatedOfferFinalizedReissueOffers',
  },
} as const;
interface Props {
  readonly kind: keyof typeof keys;
  readonly basket?: TicketedBasket;
  /** Product ids to choose from; all if absent. */
  readonly productIds?: readonly Id[] | null;
  readonly offers?: readonly Offer[];
  /**
   * Gets the passengers in list order, whatever the order of ticking. With nothing ticked it gets
   * an empty array.
   */
  readonly onSubmit: (chosen: readonly OfferPassenger[]) => Thunk;
}
/** Step 1: selects the passengers. */
export function PassengerChoice({ kind, basket, productIds = null, offers, onSubmit }: Props) {
  const dispatch = useDispatch();
  const text = useText();
  // Holds indexes instead of passengers, because the list is worked out again on each render and
  // its objects need not be the same ones.
  const [chosen, setChosen] = useState<readonly number[]>([]);
  const { screen, subtitle, history } = keys[kind];
  // Must stay below the hooks: React needs them to run in the same order on each render, with or
  // without a basket.
  if (!basket) return <NoOpenRequest titleKey={screen} />;
  const passengers = getPassengers(basket, productIds, text);
  // With 0 and 2 chosen, pressing 2 leaves [0], and pressing 1 gives [0, 2, 1]. Both ways build a
  // new array, since React would skip the update if it got the same one back.
  const toggle = (index: number) =>
    setChosen(chosen.includes(index) ? chosen.filter((other) => other !== index) : [...chosen, index]);
  return (
    <OfferStep
      titleKey={screen}
      page={1}
      title={text('AutomatedOfferSelectPassenger')}
      subtitle={text(subtitle)}
      hint={chosen.length ? undefined : text('AutomatedOfferNoPassengerSelectedYet')}
      button={text('PaymentContinue')}
      onPress={() => dispatch(onSubmit(passengers.filter(({ index }) => chosen.includes(index))))}
    >
      <LastRequestStatus kind={kind} offers={offers} />
      <OfferPassengerList passengers={passengers} chosen={chosen} onPassengerClick={toggle} />
      <OfferHistoryLink text={text(history)} onClick={() => dispatch(navigate(`${kind}OfferHistory`))} />
    </OfferStep>
  );
}
