import { useText } from '@/core/dictionary';
import { wholeRange } from '@/criteria/filter/priceRange';
import { round } from '@/refdata/money';
import { FilterResetBar } from '@/ui/filter/FilterBar';
import { FilterPage, FilterRange } from '@/ui/filter/FilterPage';
import { useFilterTab } from '@/ui/filter/useFilterTab';
import { initPriceFilter, updateReducer } from '../filters/price';
import { useFilter, usePriceText } from './filterModel';

export function PriceFilterScreen() {
  const text = useText();
  const priceText = usePriceText();
  const { held, patch, clearAllFilters } = useFilter('filterPrice');
  useFilterTab({
    isBuilt: !!held.departure,
    fill: initPriceFilter,
    save: () => updateReducer(held.departure!, held.return),
  });
  return (
    <FilterPage
      isBuilt={!!held.departure}
      bar={
        <FilterResetBar
          clearAllFilters={clearAllFilters}
          reset={() => patch({ departure: wholeRange(held.departure), return: wholeRange(held.return) })}
        />
      }
    >
      {(['departure', 'return'] as const).map((way) => {
        const range = held[way];
        if (!range) return null;
        const { titleKey, min, max, selectedMin, selectedMax } = range;
        return (
          <FilterRange
            key={way}
            title={text(titleKey)}
            value={`${priceText(selectedMin)} - ${priceText(selectedMax)}`}
            min={min}
            max={max}
            values={[selectedMin, selectedMax]}
            valueText={priceText}
            onValuesChange={([low = min, high = max]) =>
              patch({ [way]: { ...range, selectedMin: round(low), selectedMax: round(high) } })
            }
          />
        );
      })}
    </FilterPage>
  );
}
