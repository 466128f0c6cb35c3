/*
 * Fills an offer page that has nothing to act on: the caller's children come first, then an empty
 * state whose button dispatches navigation to Travels with `reservations` set to false. The caller
 * names the page through `titleKey`, so different flows can share it.
 */
import type { ReactNode } from 'react';
import { useText } from '@/core/dictionary';
import { navigate } from '@/core/navigation';
import { useDispatch } from '@/core/state';
import { EmptyState } from '@/ui/EmptyState';
import { OfferStep } from './OfferStep';

interface Props {
  readonly titleKey: string;
  readonly children?: ReactNode;
}
/** Shown when there is no booking, or when its offers have ended. */
export function NoOpenRequest({ titleKey, children }: Props) {
  const dispatch = useDispatch();
  const text = useText();
  return (
    <OfferStep titleKey={titleKey}>
      {children}
      <EmptyState
        icon="menu_tickets"
        title={text('OffersNothingOpen')}
        text={text('OffersNothingOpenText')}
        buttonText={text('UserTravels')}
        onPress={() => dispatch(navigate('Travels', { reservations: false }))}
      />
    </OfferStep>
  );
}
