import { useText } from '@/core/dictionary';
import { setAllSelected, toggleOption } from '@/criteria/filter/options';
import { useNames } from '@/refdata/names';
import { FilterSelectionBar } from '@/ui/filter/FilterBar';
import { FilterCheckboxRow } from '@/ui/filter/FilterCheckboxRow';
import { FilterPage, FilterTitle } from '@/ui/filter/FilterPage';
import { useFilterTab } from '@/ui/filter/useFilterTab';
import { initAirportFilter, updateReducer } from '../filters/airport';
import { useFilter, usePriceText } from './filterModel';

const sections = [
  { name: 'departures', titleKey: 'FlightDeparture2' },
  { name: 'returns', titleKey: 'FlightReturn' },
  { name: 'stops', titleKey: 'FlightTransfers' },
] as const;

export function AirportFilterScreen() {
  const text = useText();
  const names = useNames();
  const priceText = usePriceText();
  const { draft, updateDraft, clearAllFilters } = useFilter('filterAirport');
  const { departures = [], returns = [], stops = [] } = draft;
  useFilterTab({
    isBuilt: !!draft.departures,
    fill: initAirportFilter,
    save: () =>
      updateReducer({ departures: { items: departures }, returns: { items: returns }, stops: { items: stops } }),
  });
  const setAllItemTo = (isSelected: boolean) =>
    updateDraft({
      departures: setAllSelected(draft.departures, isSelected),
      returns: setAllSelected(draft.returns, isSelected),
      stops: setAllSelected(draft.stops, isSelected),
    });
  return (
    <FilterPage
      isBuilt={!!draft.departures}
      bar={<FilterSelectionBar clearAllFilters={clearAllFilters} setAllItemTo={setAllItemTo} />}
    >
      {sections.map(({ name, titleKey }) => {
        const items = draft[name];
        if (!items) return null;
        const isStop = name === 'stops';
        const city = names.city(items[0]!.code);
        return [
          <FilterTitle key={name}>
            {text(titleKey)}
            {!isStop && `: ${city ?? ''}`}
          </FilterTitle>,
          ...items.map(({ key, code, price, isSelected }) => (
            <FilterCheckboxRow
              key={name + key}
              label1={isStop ? names.city(code) : code}
              label2={isStop ? code : names.airport(code)}
              price={priceText(price)}
              isSelected={isSelected}
              onPress={() => updateDraft({ [name]: toggleOption(items, key) })}
            />
          )),
        ];
      })}
    </FilterPage>
  );
}
