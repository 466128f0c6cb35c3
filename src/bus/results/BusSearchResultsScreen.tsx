import { useEffect } from 'react';
import { useDispatch } from '@/core/state';
import { useReturn } from '@/core/useReturn';
import { ResultsPage } from '@/ui/results/ResultsPage';
import { openResults, renewDay, search } from '../search/steps';
import { BusResultList } from './BusResultList';
import { BusSearchResultsHeader } from './BusSearchResultsHeader';

/** Searches once, when it opens, and for a new day; sorting, filtering and coming back only show the results anew. */
export function BusSearchResultsScreen() {
  const dispatch = useDispatch();
  useEffect(() => {
    const end = openResults();
    void dispatch(search());
    return end;
  }, [dispatch]);
  useReturn(() => dispatch(renewDay()));
  return (
    <ResultsPage>
      <BusSearchResultsHeader />
      <BusResultList />
    </ResultsPage>
  );
}
