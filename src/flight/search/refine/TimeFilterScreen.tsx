import { useText } from '@/core/dictionary';
import { useSelector } from '@/core/state';
import { userLanguage } from '@/core/user';
import { formatTimeWindow, resetWindow, type TimeWindow } from '@/criteria/filter/timeWindow';
import { FilterResetBar } from '@/ui/filter/FilterBar';
import { FilterLegSwitch } from '@/ui/filter/FilterLegSwitch';
import { FilterPage, FilterRange } from '@/ui/filter/FilterPage';
import { useFilterTab } from '@/ui/filter/useFilterTab';
import { formatDuration, toSpokenDuration } from '@/ui/formatDuration';
import { initTimeFilter, type LegTimes, updateReducer } from '../filters/time';
import { useFilter } from './filterModel';

const reset = (leg: LegTimes | undefined): LegTimes | undefined =>
  leg && {
    ...leg,
    takeOff: resetWindow(leg.takeOff),
    landOn: resetWindow(leg.landOn),
    duration: { ...leg.duration, maxSelected: leg.duration.max },
  };

/** Filters by departure, arrival and duration per direction. */
export function TimeFilterScreen() {
  const text = useText();
  const languageCode = useSelector(userLanguage);
  const { draft, updateDraft, clearAllFilters } = useFilter('filterTime');
  useFilterTab({
    isBuilt: !!draft.departure,
    fill: initTimeFilter,
    save: () => updateReducer(draft.departure!, draft.return),
  });
  const direction = draft.isReturn && draft.return ? 'return' : 'departure';
  const leg = draft[direction];
  const change = (part: Partial<LegTimes>) => leg && updateDraft({ [direction]: { ...leg, ...part } });

  const renderWindowRange = (part: 'takeOff' | 'landOn', titleKey: string, place: string, window: TimeWindow) => (
    <FilterRange
      title={text(titleKey)}
      subtitle={place}
      value={formatTimeWindow(window, languageCode)}
      min={window.min}
      max={window.max}
      values={[window.minSelected, window.maxSelected]}
      valueText={(minutes) => formatTimeWindow({ ...window, minSelected: minutes, maxSelected: minutes }, languageCode)}
      onValuesChange={([minSelected = 0, maxSelected = 0]) =>
        change({ [part]: { ...window, minSelected, maxSelected } })
      }
    />
  );
  return (
    <FilterPage
      isBuilt={!!leg}
      bar={
        <FilterResetBar
          clearAllFilters={clearAllFilters}
          reset={() => updateDraft({ departure: reset(draft.departure), return: reset(draft.return) })}
        />
      }
    >
      <FilterLegSwitch
        dTitle={text('FlightDeparture2')}
        rTitle={draft.return && text('FlightReturn')}
        isDeparture={direction === 'departure'}
        setTripType={(isDeparture) => updateDraft({ isReturn: !isDeparture })}
      />
      {leg && (
        <>
          {renderWindowRange('takeOff', 'FlightDeparture', leg.origin, leg.takeOff)}
          {renderWindowRange('landOn', 'FlightArrival', leg.destination, leg.landOn)}
          <FilterRange
            title={text('FlightDuration')}
            value={formatDuration(leg.duration.maxSelected, languageCode)}
            min={leg.duration.min}
            max={leg.duration.max}
            values={[leg.duration.maxSelected]}
            valueText={(minutes) => toSpokenDuration(formatDuration(minutes, languageCode))}
            onValuesChange={([maxSelected = 0]) => change({ duration: { ...leg.duration, maxSelected } })}
          />
        </>
      )}
    </FilterPage>
  );
}
