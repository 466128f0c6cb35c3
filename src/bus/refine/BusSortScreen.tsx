import { useText } from '@/core/dictionary';
import { useDispatch, useSelector } from '@/core/state';
import { getValue } from '@/criteria/filter/sortOrder';
import { SortPage } from '@/ui/results/SortPage';
import { SortTypes } from '../search/sort';
import { applyButtonPressed } from '../search/thunks';

export function BusSortScreen() {
  const dispatch = useDispatch();
  const text = useText();
  const { departureSortType } = useSelector(({ Bus }) => Bus.search.filterAndSort.sort);
  return (
    <SortPage
      titleKey="FlightOrder"
      orders={Object.values(SortTypes).map((type) => ({ id: type.id, title: getValue(type, text) }))}
      current={departureSortType}
      onApply={(id) => dispatch(applyButtonPressed(id))}
    />
  );
}
