import { useDispatch, useSelector } from '@/core/state';
import { useShownMoney } from '@/refdata/currency';
import { Money, showMoney } from '@/refdata/money';
import { useModel } from '@/ui/useModel';
import { resetFilters } from '../filters/steps';
import type { FlightFilter } from '../slice';

type Held<Name extends keyof FlightFilter> = FlightFilter[Name] & {
  /** The tab shows the way back. */
  readonly isReturn?: boolean;
};
/** One of the filters as its tab holds it: a copy of the stored one until something is ticked. */
export function useFilter<Name extends Exclude<keyof FlightFilter, 'defaultFilter'>>(name: Name) {
  const dispatch = useDispatch();
  const stored = useSelector(({ Flight }) => Flight.search.filterAndSort.filter[name]);
  // A reset drops what is ticked even where the stored filter stays the same
  const refreshFlag = useSelector(({ Flight }) => Flight.search.filterAndSort.filter.defaultFilter.refreshFlag);
  const [held, patch] = useModel<{ stored: FlightFilter[Name]; refreshFlag?: boolean }, Held<Name>>(
    (inputs) => inputs.stored,
    { stored, refreshFlag },
  );
  const clearAllFilters = () => dispatch(resetFilters());
  return { held, patch, clearAllFilters };
}

/** An amount of the results in the traveller's currency: "1234.50 TL". */
export function usePriceText() {
  const shown = useShownMoney();
  const source = useSelector(({ Flight }) => Flight.search.base.results?.currency ?? '');
  return (price: number) => showMoney(shown(Money(price, source)));
}
