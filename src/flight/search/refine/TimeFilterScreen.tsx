import { useText } from '@/core/dictionary';
import { useSelector } from '@/core/state';
import { userLanguage } from '@/core/user';
import { type TimeWindow, wholeWindow, windowText } from '@/criteria/filter/timeWindow';
import { durationText, spokenDuration } from '@/ui/durationText';
import { FilterResetBar } from '@/ui/filter/FilterBar';
import { FilterLegSwitch } from '@/ui/filter/FilterLegSwitch';
import { FilterPage, FilterRange } from '@/ui/filter/FilterPage';
import { useFilterTab } from '@/ui/filter/useFilterTab';
import { initTimeFilter, type LegTimes, updateReducer } from '../filters/time';
import { useFilter } from './filterModel';

const reset = (leg: LegTimes | undefined): LegTimes | undefined =>
  leg && {
    ...leg,
    takeOff: wholeWindow(leg.takeOff),
    landOn: wholeWindow(leg.landOn),
    duration: { ...leg.duration, maxSelected: leg.duration.max },
  };

/** When each way takes off and lands, and how long it may take. */
export function TimeFilterScreen() {
  const text = useText();
  const languageCode = useSelector(userLanguage);
  const { held, patch, clearAllFilters } = useFilter('filterTime');
  useFilterTab({
    isBuilt: !!held.departure,
    fill: initTimeFilter,
    save: () => updateReducer(held.departure!, held.return),
  });
  const way = held.isReturn && held.return ? 'return' : 'departure';
  const leg = held[way];
  const change = (part: Partial<LegTimes>) => leg && patch({ [way]: { ...leg, ...part } });

  const windowRange = (part: 'takeOff' | 'landOn', titleKey: string, place: string, window: TimeWindow) => (
    <FilterRange
      title={text(titleKey)}
      subtitle={place}
      value={windowText(window, languageCode)}
      min={window.min}
      max={window.max}
      values={[window.minSelected, window.maxSelected]}
      valueText={(minutes) => windowText({ ...window, minSelected: minutes, maxSelected: minutes }, languageCode)}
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
          reset={() => patch({ departure: reset(held.departure), return: reset(held.return) })}
        />
      }
    >
      <FilterLegSwitch
        dTitle={text('FlightDeparture2')}
        rTitle={held.return && text('FlightReturn')}
        isDeparture={way === 'departure'}
        setTripType={(isDeparture) => patch({ isReturn: !isDeparture })}
      />
      {leg && (
        <>
          {windowRange('takeOff', 'FlightDeparture', leg.origin, leg.takeOff)}
          {windowRange('landOn', 'FlightArrival', leg.destination, leg.landOn)}
          <FilterRange
            title={text('FlightDuration')}
            value={durationText(leg.duration.maxSelected, languageCode)}
            min={leg.duration.min}
            max={leg.duration.max}
            values={[leg.duration.maxSelected]}
            valueText={(minutes) => spokenDuration(durationText(minutes, languageCode))}
            onValuesChange={([maxSelected = 0]) => change({ duration: { ...leg.duration, maxSelected } })}
          />
        </>
      )}
    </FilterPage>
  );
}
