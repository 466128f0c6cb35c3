import { formatCount, interpolate, useText } from '@/core/dictionary';
import { setAllSelected, toggleOption } from '@/criteria/filter/options';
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
  const { draft, updateDraft, clearAllFilters } = useFilter('filterTransfer');
  const { stops = [], baggages = [] } = draft;
  useFilterTab({
    isBuilt: !!draft.baggages,
    fill: initTransferFilter,
    save: () => updateReducer({ stops, baggages }),
  });
  const setAllItemTo = (isSelected: boolean) =>
    updateDraft({ stops: setAllSelected(stops, isSelected), baggages: setAllSelected(baggages, isSelected) });
  return (
    <FilterPage
      isBuilt={!!draft.baggages}
      bar={<FilterSelectionBar clearAllFilters={clearAllFilters} setAllItemTo={setAllItemTo} />}
    >
      {stops.length > 0 && <FilterTitle>{text('FlightTransfer')}</FilterTitle>}
      {stops.map(({ key, stop, labelKey, price, isSelected }) => (
        <FilterCheckboxRow
          key={key}
          label2={stop === '0' ? text(labelKey) : formatCount(text, Number(stop), 'FlightWithTransferLowercase')}
          price={priceText(price)}
          isSelected={isSelected}
          onPress={() => updateDraft({ stops: toggleOption(stops, key) })}
        />
      ))}
      {baggages.length > 0 && <FilterTitle>{text('FlightFilterBaggage')}</FilterTitle>}
      {baggages.map(({ key, amount, price, isSelected }) => (
        <FilterCheckboxRow
          key={key}
          label2={
            Number(amount)
              ? interpolate(text('FlightFilterBaggageLabelText'), amount)
              : text('FlightHandBaggageAllowance')
          }
          price={priceText(price)}
          isSelected={isSelected}
          onPress={() => updateDraft({ baggages: toggleOption(baggages, key) })}
        />
      ))}
    </FilterPage>
  );
}
