import { counted, fill, useText } from '@/core/dictionary';
import { flip, setAll } from '@/criteria/filter/options';
import { FilterSelectionBar } from '@/ui/filter/FilterBar';
import { FilterCheckboxRow } from '@/ui/filter/FilterCheckboxRow';
import { FilterPage, FilterTitle } from '@/ui/filter/FilterPage';
import { useFilterTab } from '@/ui/filter/useFilterTab';
import { initTransferFilter, updateReducer } from '../filters/transfer';
import { useFilter, usePriceText } from './filterModel';

/** Stops and baggage. */
export function TransferFilterScreen() {
  const text = useText();
  const priceText = usePriceText();
  const { held, patch, clearAllFilters } = useFilter('filterTransfer');
  const { stops = [], baggages = [] } = held;
  useFilterTab({
    isBuilt: !!held.baggages,
    fill: initTransferFilter,
    save: () => updateReducer({ stops, baggages }),
  });
  const setAllItemTo = (isSelected: boolean) =>
    patch({ stops: setAll(stops, isSelected), baggages: setAll(baggages, isSelected) });
  return (
    <FilterPage
      isBuilt={!!held.baggages}
      bar={<FilterSelectionBar clearAllFilters={clearAllFilters} setAllItemTo={setAllItemTo} />}
    >
      {stops.length > 0 && <FilterTitle>{text('FlightTransfer')}</FilterTitle>}
      {stops.map(({ key, stop, labelKey, price, isSelected }) => (
        <FilterCheckboxRow
          key={key}
          label2={stop === '0' ? text(labelKey) : counted(text, Number(stop), 'FlightWithTransferLowercase')}
          price={priceText(price)}
          isSelected={isSelected}
          onPress={() => patch({ stops: flip(stops, key) })}
        />
      ))}
      {baggages.length > 0 && <FilterTitle>{text('FlightFilterBaggage')}</FilterTitle>}
      {baggages.map(({ key, amount, price, isSelected }) => (
        <FilterCheckboxRow
          key={key}
          label2={
            Number(amount) ? fill(text('FlightFilterBaggageLabelText'), amount) : text('FlightHandBaggageAllowance')
          }
          price={priceText(price)}
          isSelected={isSelected}
          onPress={() => patch({ baggages: flip(baggages, key) })}
        />
      ))}
    </FilterPage>
  );
}
