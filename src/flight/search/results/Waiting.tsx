import { useText } from '@/core/dictionary';
import { useSelector } from '@/core/state';
import { WaitingCards } from '@/ui/results/WaitingCards';
import { isCombined } from './order';

/** Cards to come, as high as the real ones: combined offers have both ways on one. */
export function Waiting() {
  const isTall = useSelector(
    ({ Flight: { search } }) => !!search.searchCriteria && isCombined(search.searchCriteria, null),
  );
  return <WaitingCards height={isTall ? 240 : 158} says={useText()('FlightStillSearching')} />;
}
