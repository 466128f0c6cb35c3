import { createAction } from '@reduxjs/toolkit';
import type { Thunk } from '@/core/state';
import { createFilterReducer } from '@/criteria/filter/options';
import { getMinMax, isInWindow, TimeWindow } from '@/criteria/filter/timeWindow';
import type { FlightSearchCriteria } from '@/criteria/flightSearch';
import type { FlightOffer, Leg, SearchResults } from '../searchResults';

export interface LegTimes {
  readonly origin: string;
  readonly destination: string;
  readonly takeOff: TimeWindow;
  readonly landOn: TimeWindow;
  /** Minutes. */
  readonly duration: { readonly min: number; readonly max: number; readonly maxSelected: number };
}
export interface TimeFilter {
  readonly departure?: LegTimes;
  readonly return?: LegTimes;
}

export const setFilterTime = createAction<TimeFilter | undefined>('SET_FILTER_TIME');
export const setDefaultFilterTime = createAction<TimeFilter>('SET_DEFAULT_FILTER_TIME');
export const clearFilterTime = createAction('CLEAR_FILTER_TIME');
export const filterTime = createFilterReducer<TimeFilter>(setFilterTime, clearFilterTime);

function LegTimes(legs: readonly Leg[], origin: string, destination: string): LegTimes | undefined {
  if (!legs.length) return undefined;
  const [min, max] = getMinMax(legs.map(({ DurationInMin }) => DurationInMin));
  return {
    origin,
    destination,
    takeOff: TimeWindow(legs.map(({ DepartureDateCal }) => DepartureDateCal)),
    landOn: TimeWindow(legs.flatMap(({ ArrivalDateCal }) => ArrivalDateCal ?? [])),
    duration: { min, max, maxSelected: max },
  };
}
export function TimeFilter(results: SearchResults, { originDestination }: FlightSearchCriteria): TimeFilter {
  const { isBundle, bundles, departures, returns } = results;
  const [from, to] = [originDestination.origin.value, originDestination.destination.value];
  const back = isBundle
    ? bundles.flatMap(({ bundledReturnLeg }) => bundledReturnLeg ?? [])
    : returns.map(({ leg }) => leg);
  return {
    departure: LegTimes(
      (isBundle ? bundles : departures).map(({ leg }) => leg),
      from,
      to,
    ),
    return: LegTimes(back, to, from),
  };
}
export const initTimeFilter = (): Thunk => (dispatch, getState) => {
  const { base, searchCriteria } = getState().Flight.search;
  if (!base.results || !searchCriteria) return;
  const model = TimeFilter(base.results, searchCriteria);
  dispatch(setFilterTime(model));
  dispatch(setDefaultFilterTime(model));
};

const isWithinTimes = (leg: Leg, times: LegTimes | undefined) =>
  !times ||
  (leg.DurationInMin <= times.duration.maxSelected &&
    isInWindow(leg.DepartureDateCal, times.takeOff) &&
    (leg.ArrivalDateCal === undefined || isInWindow(leg.ArrivalDateCal, times.landOn)));

export function applyTimeFilter(offers: readonly FlightOffer[], model: TimeFilter, isReturnList: boolean) {
  if (!model.departure) return offers;
  const own = isReturnList ? model.return : model.departure;
  return offers.filter(
    ({ leg, bundledReturnLeg }) =>
      isWithinTimes(leg, own) && (!bundledReturnLeg || isWithinTimes(bundledReturnLeg, model.return)),
  );
}

type Range = Pick<TimeWindow, 'minSelected' | 'maxSelected'>;
interface TimeSelection {
  readonly takeOff: Range;
  readonly landOn: Range;
  readonly duration?: Pick<LegTimes['duration'], 'maxSelected'>;
}
const applySelection = (times: LegTimes, { takeOff, landOn, duration = times.duration }: TimeSelection): LegTimes => {
  const within = (window: TimeWindow, { minSelected, maxSelected }: Range) => ({ ...window, minSelected, maxSelected });
  return {
    ...times,
    takeOff: within(times.takeOff, takeOff),
    landOn: within(times.landOn, landOn),
    duration: { ...times.duration, maxSelected: duration.maxSelected },
  };
};
export const updateReducer =
  (departureSelection: TimeSelection, returnSelection?: TimeSelection): Thunk =>
  (dispatch, getState) => {
    const { departure, return: back } = getState().Flight.search.filterAndSort.filter.filterTime;
    if (!departure) return;
    dispatch(
      setFilterTime({
        departure: applySelection(departure, departureSelection),
        return: back && returnSelection ? applySelection(back, returnSelection) : back,
      }),
    );
  };
