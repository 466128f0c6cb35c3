import { useText } from '@/core/dictionary';
import { useSelector } from '@/core/state';
import { wholeRange } from '@/criteria/filter/priceRange';
import { useShownMoney } from '@/refdata/currency';
import { Money, round, showMoney } from '@/refdata/money';
import { FilterResetBar } from '@/ui/filter/FilterBar';
import { FilterPage, FilterRange } from '@/ui/filter/FilterPage';
import { useFilter } from './useFilter';

export function PriceFilterScreen() {
  const text = useText();
  const shown = useShownMoney();
  const currency = useSelector(({ Bus }) => Bus.search.base.results?.Trips[0]?.Currency ?? '');
  const { held, patch, isBuilt, clearAllFilters } = useFilter('filterPrice');
  const { departure } = held;
  const getPriceText = (amount: number) => showMoney(shown(Money(amount, currency)));
  return (
    <FilterPage
      isBuilt={isBuilt}
      bar={
        <FilterResetBar clearAllFilters={clearAllFilters} reset={() => patch({ departure: wholeRange(departure) })} />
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
            patch({ departure: { ...departure, selectedMin: round(low), selectedMax: round(high) } })
          }
        />
      )}
    </FilterPage>
  );
}
