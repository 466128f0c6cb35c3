import { useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { useText } from '@/core/dictionary';
import { useSelector } from '@/core/state';
import { userLanguage } from '@/core/user';
import { formatTimeWindow, resetWindow, type TimeWindow } from '@/criteria/filter/timeWindow';
import { round } from '@/refdata/money';
import { FilterResetBar } from '@/ui/filter/FilterBar';
import { FilterPage, FilterRange } from '@/ui/filter/FilterPage';
import { Text } from '@/ui/Text';
import { Touchable } from '@/ui/Touchable';
import { Palette, Radius, Spacing, Typography } from '@/ui/theme';
import { useFilter } from './useFilter';

/** Times of day in minutes after the first bus, not after midnight. They overlap by an hour. */
const timeButtons = [
  { key: 'BusTimeframeNight', min: 0, max: 360 },
  { key: 'BusTimeframeMorning', min: 300, max: 660 },
  { key: 'BusTimeframeNoon', min: 600, max: 1020 },
  { key: 'BusTimeframeEvening', min: 960, max: 1439 },
  { key: 'BusTimeframeNextNight', min: 1440, max: 1620 },
] as const;

export function TimeFilterScreen() {
  const text = useText();
  const languageCode = useSelector(userLanguage);
  const { draft, updateDraft, isBuilt, clearAllFilters } = useFilter('filterTime');
  const [pressedButton, setPressedButton] = useState<string>();
  const { departure } = draft;
  const updateTakeOff = (update: (takeOff: TimeWindow) => TimeWindow) =>
    departure && updateDraft({ departure: { ...departure, takeOff: update(departure.takeOff) } });
  const select = (minSelected: number, maxSelected: number) =>
    updateTakeOff((takeOff) => ({ ...takeOff, minSelected: round(minSelected), maxSelected: round(maxSelected) }));
  const reset = () => {
    updateTakeOff(resetWindow);
    setPressedButton(undefined);
  };
  const resetAll = () => {
    clearAllFilters();
    setPressedButton(undefined);
  };
  return (
    <FilterPage isBuilt={isBuilt} bar={<FilterResetBar clearAllFilters={resetAll} reset={reset} />}>
      {departure && (
        <>
          <FilterRange
            title={text('BusDeparture')}
            subtitle={departure.origin}
            value={formatTimeWindow(departure.takeOff, languageCode)}
            min={departure.takeOff.min}
            max={departure.takeOff.max}
            values={[departure.takeOff.minSelected, departure.takeOff.maxSelected]}
            valueText={(minutes) =>
              formatTimeWindow({ ...departure.takeOff, minSelected: minutes, maxSelected: minutes }, languageCode)
            }
            onValuesChange={([min = 0, max = 0]) => select(min, max)}
          />
          <ScrollView horizontal role="radiogroup" contentContainerStyle={styles.timeButtons}>
            {timeButtons.map(({ key, min, max }) => (
              <Touchable
                key={key}
                role="radio"
                state={{ checked: pressedButton === key }}
                onPress={() => {
                  setPressedButton(key);
                  select(min, min === 1440 ? Math.max(max, departure.takeOff.max) : max);
                }}
                style={[styles.timeButton, pressedButton === key && styles.chosen]}
              >
                <Text style={[Typography.body, pressedButton === key && { color: Palette.action }]}>{text(key)}</Text>
              </Touchable>
            ))}
          </ScrollView>
        </>
      )}
    </FilterPage>
  );
}

const styles = StyleSheet.create({
  timeButtons: { gap: 8, padding: Spacing.sheet },
  timeButton: {
    justifyContent: 'center',
    minHeight: 44,
    paddingHorizontal: 14,
    borderWidth: 1,
    borderColor: Palette.border,
    borderRadius: Radius.field,
  },
  chosen: { borderWidth: 2, borderColor: Palette.action },
});
