import { useDispatch, useSelector } from '@/core/state';
import { useFilterTab } from '@/ui/filter/useFilterTab';
import { useModel } from '@/ui/useModel';
import type { BusFilters, FilterName } from '../search/slice';
import { initFilter, resetFilters, updateReducer } from '../search/thunks';

/** The draft of a filter: a copy of the stored one until something changes. */
export function useFilter<Name extends FilterName>(name: Name) {
  const dispatch = useDispatch();
  const stored = useSelector(({ Bus }) => Bus.search.filterAndSort.filter[name]);
  // A reset discards the draft even if the stored filter is unchanged
  const refreshFlag = useSelector(({ Bus }) => Bus.search.filterAndSort.filter.defaultFilter.refreshFlag);
  const [draft, updateDraft] = useModel<{ stored: BusFilters[Name]; refreshFlag?: boolean }, BusFilters[Name]>(
    (inputs) => inputs.stored,
    { stored, refreshFlag },
  );
  const isBuilt = Object.keys(stored).length > 0;
  useFilterTab({ isBuilt, fill: () => initFilter(name), save: () => updateReducer(name, draft) });
  return { draft, updateDraft, isBuilt, clearAllFilters: () => dispatch(resetFilters()) };
}
