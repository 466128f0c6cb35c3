import { useDispatch, useSelector } from '@/core/state';
import { useDisplayMoney } from '@/refdata/currency';
import { formatMoney, Money } from '@/refdata/money';
import { useModel } from '@/ui/useModel';
import { resetFilters } from '../filters/thunks';
import type { FlightFilter } from '../slice';

type EditedFilter<Name extends keyof FlightFilter> = FlightFilter[Name] & {
  /** Shows the return flight. */
  readonly isReturn?: boolean;
};
/** The draft of a filter, applied when the filter screen closes. */
export function useFilter<Name extends Exclude<keyof FlightFilter, 'defaultFilter'>>(name: Name) {
  const dispatch = useDispatch();
  const stored = useSelector(({ Flight }) => Flight.search.filterAndSort.filter[name]);
  // A reset discards the draft even if the stored filter is unchanged
  const refreshFlag = useSelector(({ Flight }) => Flight.search.filterAndSort.filter.defaultFilter.refreshFlag);
  const [draft, updateDraft] = useModel<{ stored: FlightFilter[Name]; refreshFlag?: boolean }, EditedFilter<Name>>(
    (inputs) => inputs.stored,
    { stored, refreshFlag },
  );
  const clearAllFilters = () => dispatch(resetFilters());
  return { draft, updateDraft, clearAllFilters };
}

/** Formats result prices in the user's currency: "1234.50 TL". */
export function usePriceText() {
  const toDisplayMoney = useDisplayMoney();
  const source = useSelector(({ Flight }) => Flight.search.base.results?.currency ?? '');
  return (price: number) => formatMoney(toDisplayMoney(Money(price, source)));
}
