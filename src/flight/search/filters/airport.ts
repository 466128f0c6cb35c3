import { createAction } from '@reduxjs/toolkit';
import type { Step } from '@/core/state';
import { type Marks, modelReducer, tick } from '@/criteria/filter/options';
import type { FlightOffer, Leg, SearchResults } from '../searchResults';
import { type Option, offer, type Prices } from './options';

export interface AirportOption extends Option {
  readonly code: string;
}
type Airports = readonly AirportOption[];
/** Where flights start: at the origin, at the destination, between two flights. A place without options is left out. */
export interface AirportFilter {
  readonly departures?: Airports;
  readonly returns?: Airports;
  readonly stops?: Airports;
}

export const SET_FILTER_AIRPORT = createAction<AirportFilter | undefined>('SET_FILTER_AIRPORT');
export const CLEAR_FILTER_AIRPORT = createAction('CLEAR_FILTER_AIRPORT');
export const SET_DEFAULT_FILTER_AIRPORT = createAction<AirportFilter>('SET_DEFAULT_FILTER_AIRPORT');
export const setFilterAirport = SET_FILTER_AIRPORT;
export const setDefaultFilterAirport = SET_DEFAULT_FILTER_AIRPORT;
export const clearFilterAirport = CLEAR_FILTER_AIRPORT;
export const filterAirport = modelReducer<AirportFilter>(SET_FILTER_AIRPORT, CLEAR_FILTER_AIRPORT);

const options = (prices: Prices<string>): Airports | undefined =>
  prices.size ? Array.from(prices, ([code, price], key) => ({ key, isSelected: true, code, price })) : undefined;

export function AirportFilter({ isBundle, bundles, departures, returns }: SearchResults): AirportFilter {
  const starts: Prices<string> = new Map();
  const returnStarts: Prices<string> = new Map();
  const stops: Prices<string> = new Map();
  const returnStops: Prices<string> = isBundle ? stops : new Map();
  const add = (leg: Leg, price: number, first: Prices<string>, others: Prices<string>) => {
    offer(first, leg.Origin, price);
    for (const { Origin } of leg.Segments.slice(1)) offer(others, Origin, price);
  };
  for (const { leg, bundledReturnLeg, price } of isBundle ? bundles : departures) {
    add(leg, price, starts, stops);
    if (bundledReturnLeg) add(bundledReturnLeg, price, returnStarts, stops);
  }
  for (const { leg, price } of returns) add(leg, price, returnStarts, returnStops);
  // Where both ways connect, the price is that of the way back
  return {
    departures: options(starts),
    returns: options(returnStarts),
    stops: options(new Map([...stops, ...returnStops])),
  };
}
export const initAirportFilter = (): Step => (dispatch, getState) => {
  const { results } = getState().Flight.search.base;
  if (!results) return;
  const model = AirportFilter(results);
  dispatch(setFilterAirport(model));
  dispatch(setDefaultFilterAirport(model));
};

export function applyAirportFilter(offers: readonly FlightOffer[], model: AirportFilter) {
  const { departures = [], returns = [], stops = [] } = model;
  const all = [...departures, ...returns, ...stops];
  const excluded = new Set(all.flatMap(({ isSelected, code }) => (isSelected ? [] : code)));
  if (!excluded.size) return offers;
  const isOpen = (leg: Leg) => !leg.Segments.some(({ Origin }) => excluded.has(Origin));
  return offers.filter(({ leg, bundledReturnLeg }) => isOpen(leg) && (!bundledReturnLeg || isOpen(bundledReturnLeg)));
}

interface Held {
  readonly items: Marks;
}
export const updateReducer =
  (held: { readonly departures: Held; readonly returns?: Held; readonly stops?: Held }): Step =>
  (dispatch, getState) => {
    const { departures, returns, stops } = getState().Flight.search.filterAndSort.filter.filterAirport;
    if (!departures) return;
    dispatch(
      setFilterAirport({
        departures: tick(departures, held.departures.items),
        returns: returns && tick(returns, held.returns?.items),
        stops: stops && tick(stops, held.stops?.items),
      }),
    );
  };
