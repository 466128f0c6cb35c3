/*
 * Filters flights by the airports they take off from. AirportFilter names both a type and the
 * function that builds it, which works because TypeScript keeps types and values apart.
 * initAirportFilter stores the model as selection and default, updateReducer merges a draft into
 * the selection, and applyAirportFilter drops offers. A single deselected airport rules an offer
 * out, whereas the airline filter keeps an offer for a single selected airline.
 */
import { createAction } from '@reduxjs/toolkit';
import type { Thunk } from '@/core/state';
import { createFilterReducer, type FilterOptions, restoreSelection } from '@/criteria/filter/options';
import type { FlightOffer, Leg, SearchResults } from '../searchResults';
import { type Option, type Prices, recordLowestPrice } from './options';

interface AirportOption extends Option {
  readonly code: string;
}
type Airports = readonly AirportOption[];
/** Departure airports at the origin, at the destination and for stops. Absent without options. */
export interface AirportFilter {
  readonly departures?: Airports;
  readonly returns?: Airports;
  readonly stops?: Airports;
}

export const setFilterAirport = createAction<AirportFilter | undefined>('SET_FILTER_AIRPORT');
export const setDefaultFilterAirport = createAction<AirportFilter>('SET_DEFAULT_FILTER_AIRPORT');
export const clearFilterAirport = createAction('CLEAR_FILTER_AIRPORT');
export const filterAirport = createFilterReducer<AirportFilter>(setFilterAirport, clearFilterAirport);

/**
 * Gives undefined instead of an empty list, so a search with nonstop flights only has no group for
 * stops.
 */
const options = (prices: Prices<string>): Airports | undefined =>
  prices.size ? Array.from(prices, ([code, price], key) => ({ key, isSelected: true, code, price })) : undefined;

export function AirportFilter({ isBundle, bundles, departures, returns }: SearchResults): AirportFilter {
  const starts: Prices<string> = new Map();
  const returnStarts: Prices<string> = new Map();
  const stops: Prices<string> = new Map();
  // Both legs of a combined offer have the same price, so their stops share one map. Otherwise the
  // return stops are kept apart, and the later entries win when the maps are merged: ESB at 200 on
  // the way out and 250 on the way back is listed at 250, where a shared map would keep 200.
  const returnStops: Prices<string> = isBundle ? stops : new Map();
  const add = (leg: Leg, price: number, first: Prices<string>, others: Prices<string>) => {
    recordLowestPrice(first, leg.Origin, price);
    // The first segment starts at the origin of the leg, so only the later ones start at a stop.
    for (const { Origin } of leg.Segments.slice(1)) recordLowestPrice(others, Origin, price);
  };
  for (const { leg, bundledReturnLeg, price } of isBundle ? bundles : departures) {
    add(leg, price, starts, stops);
    if (bundledReturnLeg) add(bundledReturnLeg, price, returnStarts, stops);
  }
  for (const { leg, price } of returns) add(leg, price, returnStarts, returnStops);
  // For stops on both ways, the return price counts
  return {
    departures: options(starts),
    returns: options(returnStarts),
    stops: options(new Map([...stops, ...returnStops])),
  };
}
export const initAirportFilter = (): Thunk => (dispatch, getState) => {
  const { results } = getState().Flight.search.base;
  if (!results) return;
  const model = AirportFilter(results);
  dispatch(setFilterAirport(model));
  dispatch(setDefaultFilterAirport(model));
};

export function applyAirportFilter(offers: readonly FlightOffer[], model: AirportFilter) {
  const { departures = [], returns = [], stops = [] } = model;
  const all = [...departures, ...returns, ...stops];
  // One set serves all three groups: a code deselected in any of them is excluded wherever a
  // segment starts there.
  const excluded = new Set(all.flatMap(({ isSelected, code }) => (isSelected ? [] : code)));
  if (!excluded.size) return offers;
  // Only origins are compared, so the final arrival airport of a leg has no influence.
  const isOpen = (leg: Leg) => !leg.Segments.some(({ Origin }) => excluded.has(Origin));
  return offers.filter(({ leg, bundledReturnLeg }) => isOpen(leg) && (!bundledReturnLeg || isOpen(bundledReturnLeg)));
}

interface AirportDraft {
  readonly items: FilterOptions;
}
export const updateReducer =
  (draft: {
    readonly departures: AirportDraft;
    readonly returns?: AirportDraft;
    readonly stops?: AirportDraft;
  }): Thunk =>
  (dispatch, getState) => {
    const { departures, returns, stops } = getState().Flight.search.filterAndSort.filter.filterAirport;
    // Without departures there is nothing to restore a draft into. Returns and stops may be absent
    // on their own and then stay undefined.
    if (!departures) return;
    dispatch(
      setFilterAirport({
        departures: restoreSelection(departures, draft.departures.items),
        returns: returns && restoreSelection(returns, draft.returns?.items),
        stops: stops && restoreSelection(stops, draft.stops?.items),
      }),
    );
  };
