import { Fragment } from 'react';
import { useText } from '@/core/dictionary';
import { flip, setAll } from '@/criteria/filter/options';
import { FilterSelectionBar } from '@/ui/filter/FilterBar';
import { FilterCheckboxRow } from '@/ui/filter/FilterCheckboxRow';
import { FilterPage, FilterTitle } from '@/ui/filter/FilterPage';
import { seatAmenityKey } from '../results/amenities';
import type { FilterItem, FilterName } from '../search/slice';
import { useFilter } from './useFilter';

interface Props {
  readonly name: Exclude<FilterName, 'filterPrice' | 'filterTime'>;
  /** The filter's lists by their field, with the key of a title where there are several. */
  readonly lists: { readonly [field: string]: string };
  /** The key of an option's name, where it isn't a name in every language. */
  readonly keyOf?: (item: FilterItem) => string;
}
const byText = (a: FilterItem, b: FilterItem) => a.text.toLowerCase().localeCompare(b.text.toLowerCase());

/** A filter that hides what is unticked. */
function ListFilter({ name, lists, keyOf }: Props) {
  const text = useText();
  const { held, patch, isBuilt, clearAllFilters } = useFilter(name);
  const fields = Object.keys(lists);
  const itemsOf = (field: string) => (held as { readonly [field: string]: readonly FilterItem[] })[field] ?? [];
  const named = (item: FilterItem) => ({ ...item, text: (keyOf && text(keyOf(item))) || item.text });
  const setAllItemTo = (isSelected: boolean) =>
    patch(Object.fromEntries(fields.map((field) => [field, setAll(itemsOf(field), isSelected)])));
  return (
    <FilterPage
      isBuilt={isBuilt}
      bar={<FilterSelectionBar clearAllFilters={clearAllFilters} setAllItemTo={setAllItemTo} />}
    >
      {fields.map((field) => (
        <Fragment key={field}>
          {!!lists[field] && <FilterTitle>{text(lists[field])}</FilterTitle>}
          {itemsOf(field)
            .map(named)
            .sort(byText)
            .map((item) => (
              <FilterCheckboxRow
                key={item.key}
                imageSource={item.imageSource}
                label2={item.text}
                isSelected={item.isSelected}
                onPress={() => patch({ [field]: flip(itemsOf(field), item.key) })}
              />
            ))}
        </Fragment>
      ))}
    </FilterPage>
  );
}

export const AmenityFilterScreen = () => (
  <ListFilter name="filterAmenity" lists={{ departures: '' }} keyOf={({ id }) => seatAmenityKey(Number(id))} />
);
export const SeatFilterScreen = () => <ListFilter name="filterSeat" lists={{ departures: '' }} />;
export const CompanyFilterScreen = () => <ListFilter name="filterCompany" lists={{ items: '' }} />;
export const OriginDestinationFilterScreen = () => (
  <ListFilter
    name="filterOriginDestination"
    lists={{ origins: 'BusFilteringTitleDeparture', destinations: 'BusFilteringTitleDestination' }}
  />
);
