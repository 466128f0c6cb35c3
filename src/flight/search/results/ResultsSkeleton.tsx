import { useText } from '@/core/dictionary';
import { useSelector } from '@/core/state';
import { SkeletonCards } from '@/ui/results/SkeletonCards';
import { isBundledRoundTrip } from './offerList';

/** A skeleton as high as the cards: combined offers are taller. */
export function ResultsSkeleton() {
  const isTall = useSelector(
    ({ Flight: { search } }) => !!search.searchCriteria && isBundledRoundTrip(search.searchCriteria, null),
  );
  return <SkeletonCards height={isTall ? 206 : 122} message={useText()('FlightStillSearching')} />;
}
