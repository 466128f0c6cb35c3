import { useText } from '@/core/dictionary';
import { resetRange } from '@/criteria/filter/priceRange';
import { round } from '@/refdata/money';
import { FilterResetBar } from '@/ui/filter/FilterBar';
import { FilterPage, FilterRange } from '@/ui/filter/FilterPage';
import { useFilterTab } from '@/ui/filter/useFilterTab';
import { initPriceFilter, updateReducer } from '../filters/price';
import { useFilter, usePriceText } from './filterModel';

export function PriceFilterScreen() {
  const text = useText();
  const priceText = usePriceText();
  const { draft, updateDraft, clearAllFilters } = useFilter('filterPrice');
  useFilterTab({
    isBuilt: !!draft.departure,
    fill: initPriceFilter,
    save: () => updateReducer(draft.departure!, draft.return),
  });
  return (
    <FilterPage
      isBuilt={!!draft.departure}
      bar={
        <FilterResetBar
          clearAllFilters={clearAllFilters}
          reset={() => updateDraft({ departure: resetRange(draft.departure), return: resetRange(draft.return) })}
        />
      }
    >
      {(['departure', 'return'] as const).map((direction) => {
        const range = draft[direction];
        if (!range) return null;
        const { titleKey, min, max, selectedMin, selectedMax } = range;
        return (
          <FilterRange
            key={direction}
            title={text(titleKey)}
            value={`${priceText(selectedMin)} - ${priceText(selectedMax)}`}
            min={min}
            max={max}
            values={[selectedMin, selectedMax]}
            valueText={priceText}
            onValuesChange={([low = min, high = max]) =>
              updateDraft({ [direction]: { ...range, selectedMin: round(low), selectedMax: round(high) } })
            }
          />
        );
      })}
    </FilterPage>
  );
}
