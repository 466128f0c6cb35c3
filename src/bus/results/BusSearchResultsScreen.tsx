import { useEffect } from 'react';
import { useDispatch } from '@/core/state';
import { ResultsPage } from '@/ui/results/ResultsPage';
import { endSearch, search } from '../search/steps';
import { BusResultList } from './BusResultList';
import { BusSearchResultsHeader } from './BusSearchResultsHeader';

/** Searches once, when it opens; sorting, filtering and coming back only show the results anew. */
export function BusSearchResultsScreen() {
  const dispatch = useDispatch();
  useEffect(() => {
    void dispatch(search());
    return endSearch;
  }, [dispatch]);
  return (
    <ResultsPage>
      <BusSearchResultsHeader />
      <BusResultList />
    </ResultsPage>
  );
}
