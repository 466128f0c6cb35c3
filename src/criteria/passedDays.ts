import { createAction } from '@reduxjs/toolkit';
import { addDays, type Day, daysBetween } from '@/core/day';
import { getLanguage } from '@/core/dictionary';
import type { Thunk } from '@/core/state';
import { showToast } from '@/core/toast';

/** Moves past dates in the search forms to this day. */
export const DAY_HAS_COME = createAction<Day>('DAY_HAS_COME');

/** Moves a trip that starts in the past to `first` and keeps its length. */
export function moveToFuture<Days extends { readonly [name: string]: Day }>(days: Days, first: Day): Days {
  const passed = daysBetween(Object.values(days).sort()[0] ?? first, first);
  if (passed <= 0) return days;
  return Object.fromEntries(Object.entries(days).map(([name, day]) => [name, addDays(day, passed)])) as Days;
}

/** Explains why the dates were moved. */
export const showDayPassedToast = (): Thunk => (dispatch) => showToast(dispatch(getLanguage('LabelDayHasPassed')));
