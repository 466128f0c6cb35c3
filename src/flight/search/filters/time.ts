import { createAction } from '@reduxjs/toolkit';
import type { Step } from '@/core/state';
import { modelReducer } from '@/criteria/filter/options';
import { ends, isWithin, TimeWindow } from '@/criteria/filter/timeWindow';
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

export const SET_FILTER_TIME = createAction<TimeFilter | undefined>('SET_FILTER_TIME');
export const CLEAR_FILTER_TIME = createAction('CLEAR_FILTER_TIME');
export const SET_DEFAULT_FILTER_TIME = createAction<TimeFilter>('SET_DEFAULT_FILTER_TIME');
export const setFilterTime = SET_FILTER_TIME;
export const setDefaultFilterTime = SET_DEFAULT_FILTER_TIME;
export const clearFilterTime = CLEAR_FILTER_TIME;
export const filterTime = modelReducer<TimeFilter>(SET_FILTER_TIME, CLEAR_FILTER_TIME);

function LegTimes(legs: readonly Leg[], origin: string, destination: string): LegTimes | undefined {
  if (!legs.length) return undefined;
  const [min, max] = ends(legs.map(({ DurationInMin }) => DurationInMin));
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
export const initTimeFilter = (): Step => (dispatch, getState) => {
  const { base, searchCriteria } = getState().Flight.search;
  if (!base.results || !searchCriteria) return;
  const model = TimeFilter(base.results, searchCriteria);
  dispatch(setFilterTime(model));
  dispatch(setDefaultFilterTime(model));
};

const suits = (leg: Leg, times: LegTimes | undefined) =>
  !times ||
  (leg.DurationInMin <= times.duration.maxSelected &&
    isWithin(leg.DepartureDateCal, times.takeOff) &&
    (leg.ArrivalDateCal === undefined || isWithin(leg.ArrivalDateCal, times.landOn)));

export function applyTimeFilter(offers: readonly FlightOffer[], model: TimeFilter, isReturnList: boolean) {
  if (!model.departure) return offers;
  const own = isReturnList ? model.return : model.departure;
  return offers.filter(
    ({ leg, bundledReturnLeg }) => suits(leg, own) && (!bundledReturnLeg || suits(bundledReturnLeg, model.return)),
  );
}

type Range = Pick<TimeWindow, 'minSelected' | 'maxSelected'>;
export interface HeldTimes {
  readonly takeOff: Range;
  readonly landOn: Range;
  readonly duration?: Pick<LegTimes['duration'], 'maxSelected'>;
}
const select = (times: LegTimes, { takeOff, landOn, duration = times.duration }: HeldTimes): LegTimes => {
  const within = (window: TimeWindow, { minSelected, maxSelected }: Range) => ({ ...window, minSelected, maxSelected });
  return {
    ...times,
    takeOff: within(times.takeOff, takeOff),
    landOn: within(times.landOn, landOn),
    duration: { ...times.duration, maxSelected: duration.maxSelected },
  };
};
export const updateReducer =
  (heldDeparture: HeldTimes, heldReturn?: HeldTimes): Step =>
  (dispatch, getState) => {
    const { departure, return: back } = getState().Flight.search.filterAndSort.filter.filterTime;
    if (!departure) return;
    dispatch(
      setFilterTime({
        departure: select(departure, heldDeparture),
        return: back && heldReturn ? select(back, heldReturn) : back,
      }),
    );
  };
