import { useEffect } from 'react';
import { useDispatch } from '@/core/state';
import { useReturn } from '@/core/useReturn';
import { ResultsPage } from '@/ui/results/ResultsPage';
import { endSearch, renewDay, search } from '../search/steps';
import { BusResultList } from './BusResultList';
import { BusSearchResultsHeader } from './BusSearchResultsHeader';

/** Searches once, when it opens, and for a new day; sorting, filtering and coming back only show the results anew. */
export function BusSearchResultsScreen() {
  const dispatch = useDispatch();
  useEffect(() => {
    void dispatch(search());
    return endSearch;
  }, [dispatch]);
  useReturn(() => dispatch(renewDay()));
  return (
    <ResultsPage>
      <BusSearchResultsHeader />
      <BusResultList />
    </ResultsPage>
  );
}
