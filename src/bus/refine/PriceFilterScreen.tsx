import { useText } from '@/core/dictionary';
import { useSelector } from '@/core/state';
import { resetRange } from '@/criteria/filter/priceRange';
import { useDisplayMoney } from '@/refdata/currency';
import { formatMoney, Money, round } from '@/refdata/money';
import { FilterResetBar } from '@/ui/filter/FilterBar';
import { FilterPage, FilterRange } from '@/ui/filter/FilterPage';
import { useFilter } from './useFilter';

export function PriceFilterScreen() {
  const text = useText();
  const toDisplayMoney = useDisplayMoney();
  const currency = useSelector(({ Bus }) => Bus.search.base.results?.Trips[0]?.Currency ?? '');
  const { draft, updateDraft, isBuilt, clearAllFilters } = useFilter('filterPrice');
  const { departure } = draft;
  const getPriceText = (amount: number) => formatMoney(toDisplayMoney(Money(amount, currency)));
  return (
    <FilterPage
      isBuilt={isBuilt}
      bar={
        <FilterResetBar
          clearAllFilters={clearAllFilters}
          reset={() => updateDraft({ departure: resetRange(departure) })}
        />
      }
    >
      {departure && (
        <FilterRange
          title={text(departure.titleKey)}
          value={`${getPriceText(departure.selectedMin)} - ${getPriceText(departure.selectedMax)}`}
          min={departure.min}
          max={departure.max}
          values={[departure.selectedMin, departure.selectedMax]}
          valueText={getPriceText}
          onValuesChange={([low = 0, high = 0]) =>
            updateDraft({ departure: { ...departure, selectedMin: round(low), selectedMax: round(high) } })
          }
        />
      )}
    </FilterPage>
  );
}
