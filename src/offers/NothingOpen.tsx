import { useText } from '@/core/dictionary';
import { navigate } from '@/core/navigation';
import { useDispatch } from '@/core/state';
import { Empty } from '@/ui/Empty';
import { OfferStep } from './OfferStep';

/** A page that was opened by its name alone, without a booking. */
export function NothingOpen({ titleKey }: { readonly titleKey: string }) {
  const dispatch = useDispatch();
  const text = useText();
  return (
    <OfferStep titleKey={titleKey}>
      <Empty
        icon="menu_tickets"
        title={text('OffersNothingOpen')}
        text={text('OffersNothingOpenText')}
        buttonText={text('UserTravels')}
        onPress={() => dispatch(navigate('Travels'))}
      />
    </OfferStep>
  );
}
