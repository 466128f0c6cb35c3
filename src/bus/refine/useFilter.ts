import { useDispatch, useSelector } from '@/core/state';
import { useFilterTab } from '@/ui/filter/useFilterTab';
import { useModel } from '@/ui/useModel';
import type { BusFilters, FilterName } from '../search/slice';
import { initFilter, resetFilters, updateReducer } from '../search/steps';

/** One of the filters as its tab holds it: a copy of the stored one until something is changed. */
export function useFilter<Name extends FilterName>(name: Name) {
  const dispatch = useDispatch();
  const stored = useSelector(({ Bus }) => Bus.search.filterAndSort.filter[name]);
  // A reset drops what was changed even where the stored filter stays the same
  const refreshFlag = useSelector(({ Bus }) => Bus.search.filterAndSort.filter.defaultFilter.refreshFlag);
  const [held, patch] = useModel<{ stored: BusFilters[Name]; refreshFlag?: boolean }, BusFilters[Name]>(
    (inputs) => inputs.stored,
    { stored, refreshFlag },
  );
  const isBuilt = Object.keys(stored).length > 0;
  useFilterTab({ isBuilt, fill: () => initFilter(name), save: () => updateReducer(name, held) });
  return { held, patch, isBuilt, clearAllFilters: () => dispatch(resetFilters()) };
}
