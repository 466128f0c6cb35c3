import { useEffect } from 'react';
import { useDispatch } from '@/core/state';
import { useOnReturn } from '@/core/useOnReturn';
import { ResultsPage } from '@/ui/results/ResultsPage';
import { discardSearchOnClose, refreshPastSearch, search } from '../search/thunks';
import { BusResultList } from './BusResultList';
import { BusSearchResultsHeader } from './BusSearchResultsHeader';

/** Searches on mount and for a new day. Sorting, filtering and coming back only re-render the results. */
export function BusSearchResultsScreen() {
  const dispatch = useDispatch();
  useEffect(() => {
    const end = discardSearchOnClose();
    void dispatch(search());
    return end;
  }, [dispatch]);
  useOnReturn(() => dispatch(refreshPastSearch()));
  return (
    <ResultsPage>
      <BusSearchResultsHeader />
      <BusResultList />
    </ResultsPage>
  );
}
