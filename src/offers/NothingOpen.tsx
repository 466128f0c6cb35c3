import type { ReactNode } from 'react';
import { useText } from '@/core/dictionary';
import { navigate } from '@/core/navigation';
import { useDispatch } from '@/core/state';
import { Empty } from '@/ui/Empty';
import { OfferStep } from './OfferStep';

interface Props {
  readonly titleKey: string;
  /** Above. */
  readonly children?: ReactNode;
}
/** A page that was opened by its name alone, without a booking, or whose offers have ended meanwhile. */
export function NothingOpen({ titleKey, children }: Props) {
  const dispatch = useDispatch();
  const text = useText();
  return (
    <OfferStep titleKey={titleKey}>
      {children}
      <Empty
        icon="menu_tickets"
        title={text('OffersNothingOpen')}
        text={text('OffersNothingOpenText')}
        buttonText={text('UserTravels')}
        onPress={() => dispatch(navigate('Travels', { reservations: false }))}
      />
    </OfferStep>
  );
}
