import { URL_CLOUD_AIRLINE_PNG } from '@/core/settings';
import { flip, setAll } from '@/criteria/filter/options';
import { useNames } from '@/refdata/names';
import { FilterSelectionBar } from '@/ui/filter/FilterBar';
import { FilterCheckboxRow } from '@/ui/filter/FilterCheckboxRow';
import { FilterPage } from '@/ui/filter/FilterPage';
import { useFilterTab } from '@/ui/filter/useFilterTab';
import { initAirlineFilter, updateReducer } from '../filters/airline';
import { useFilter, usePriceText } from './filterModel';

export function AirlineFilterScreen() {
  const names = useNames();
  const priceText = usePriceText();
  const { held, patch, clearAllFilters } = useFilter('filterAirline');
  const { items = [] } = held;
  useFilterTab({ isBuilt: !!held.items, fill: initAirlineFilter, save: () => updateReducer(items) });
  return (
    <FilterPage
      isBuilt={!!held.items}
      bar={
        <FilterSelectionBar
          clearAllFilters={clearAllFilters}
          setAllItemTo={(isSelected) => patch({ items: setAll(items, isSelected) })}
        />
      }
    >
      {items.map(({ key, airlineCode, price, isSelected }) => (
        <FilterCheckboxRow
          key={key}
          imageSource={`${URL_CLOUD_AIRLINE_PNG}${airlineCode}.png`}
          label2={names.airline(airlineCode)}
          price={priceText(price)}
          isSelected={isSelected}
          onPress={() => patch({ items: flip(items, key) })}
        />
      ))}
    </FilterPage>
  );
}
