import { URL_CLOUD_AIRLINE_PNG } from '@/core/settings';
import { setAllSelected, toggleOption } from '@/criteria/filter/options';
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
  const { draft, updateDraft, clearAllFilters } = useFilter('filterAirline');
  const { items = [] } = draft;
  useFilterTab({ isBuilt: !!draft.items, fill: initAirlineFilter, save: () => updateReducer(items) });
  return (
    <FilterPage
      isBuilt={!!draft.items}
      bar={
        <FilterSelectionBar
          clearAllFilters={clearAllFilters}
          setAllItemTo={(isSelected) => updateDraft({ items: setAllSelected(items, isSelected) })}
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
          onPress={() => updateDraft({ items: toggleOption(items, key) })}
        />
      ))}
    </FilterPage>
  );
}
