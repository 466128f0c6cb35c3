import { createAction } from '@reduxjs/toolkit';
import { addDays, type Day, daysBetween } from '@/core/day';
import { getLanguage } from '@/core/dictionary';
import type { Thunk } from '@/core/state';
import { showToast } from '@/core/toast';

/** Moves past dates in the search forms to this day. */
export const DAY_HAS_COME = createAction<Day>('DAY_HAS_COME');

type Dates = { readonly departure: Day; readonly return?: Day } | { readonly checkIn: Day; readonly checkOut: Day };
/** Moves a trip that starts in the past to `first` and keeps its length. A one-way trip has an unused return date. */
export function moveToFuture<Moved extends Dates>(dates: Moved, first: Day): Moved {
  const passed = daysBetween('checkIn' in dates ? dates.checkIn : dates.departure, first);
  if (passed <= 0) return dates;
  return Object.fromEntries(Object.entries(dates).map(([name, day]) => [name, addDays(day, passed)])) as Moved;
}

/** Explains why the dates were moved. */
export const showDayPassedToast = (): Thunk => (dispatch) => showToast(dispatch(getLanguage('LabelDayHasPassed')));
