import { createAction } from '@reduxjs/toolkit';
import { addDays, type Day, daysBetween } from '@/core/day';
import { getLanguage } from '@/core/dictionary';
import { showNotice } from '@/core/notice';
import type { Step } from '@/core/state';

/** The search forms hold no day before this one from now on. */
export const DAY_HAS_COME = createAction<Day>('DAY_HAS_COME');

/** A trip or a stay that would have begun already begins on the given day and keeps its length. */
export function notBefore<Days extends { readonly [name: string]: Day }>(days: Days, first: Day): Days {
  const passed = daysBetween(Object.values(days).sort()[0] ?? first, first);
  if (passed <= 0) return days;
  return Object.fromEntries(Object.entries(days).map(([name, day]) => [name, addDays(day, passed)])) as Days;
}

/** Why a list shows other days than before. */
export const sayDayHasPassed = (): Step => (dispatch) => showNotice(dispatch(getLanguage('LabelDayHasPassed')));
