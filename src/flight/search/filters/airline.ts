/*
 * Filters flights by marketing airline. After a search, initAirlineFilter builds the options and
 * stores the same list twice, as the selection and as the default. updateReducer merges a draft
 * into the selection, and applyAirlineFilter narrows the offers by it. Until the list exists,
 * updates do nothing and all offers pass.
 */
import { createAction, createReducer } from '@reduxjs/toolkit';
import type { Thunk } from '@/core/state';
import { type FilterOptions, restoreSelection } from '@/criteria/filter/options';
import type { FlightOffer, Leg, SearchResults } from '../searchResults';
import { getAllOffers, type Option, type Prices, recordLowestPrice } from './options';

interface AirlineOption extends Option {
  readonly airlineCode: string;
}
export interface AirlineFilter {
  readonly items?: readonly AirlineOption[];
}

export const setFilterAirline = createAction<AirlineFilter['items']>('SET_FILTER_AIRLINE');
export const setDefaultFilterAirline = createAction<AirlineFilter['items']>('SET_DEFAULT_FILTER_AIRLINE');
export const clearFilterAirline = createAction('CLEAR_FILTER_AIRLINE');
export const filterAirline = createReducer<AirlineFilter>({}, (on) =>
  on.addCase(setFilterAirline, (_, { payload }) => ({ items: payload })).addCase(clearFilterAirline, () => ({})),
);

/**
 * Each airline is listed once, with the lowest price of an offer it takes part in. The key is its
 * place by first appearance: flights of TK for 300, PC for 100 and PC with TK for 200 give TK key
 * 0 at 200 and PC key 1 at 100.
 */
export function getAirlineOptions(results: SearchResults): readonly AirlineOption[] {
  const airlines: Prices<string> = new Map();
  for (const { leg, bundledReturnLeg, price } of getAllOffers(results)) {
    for (const { MarketingAirline } of leg.Segments) recordLowestPrice(airlines, MarketingAirline, price);
    for (const { MarketingAirline } of bundledReturnLeg?.Segments ?? [])
      recordLowestPrice(airlines, MarketingAirline, price);
  }
  return Array.from(airlines, ([airlineCode, price], key) => ({
    key,
    isSelected: true,
    price,
    airlineCode,
  }));
}
export const initAirlineFilter = (): Thunk => (dispatch, getState) => {
  const { results } = getState().Flight.search.base;
  if (!results) return;
  const items = getAirlineOptions(results);
  dispatch(setFilterAirline(items));
  dispatch(setDefaultFilterAirline(items));
};

/**
 * Returns the same array while everything is selected, which also covers an empty list. With
 * nothing selected, no offer remains.
 */
export function applyAirlineFilter(offers: readonly FlightOffer[], { items }: AirlineFilter) {
  if (!items || items.every(({ isSelected }) => isSelected)) return offers;
  const selected = new Set(items.flatMap(({ isSelected, airlineCode }) => (isSelected ? airlineCode : [])));
  // One matching segment is enough, on either way of a combined offer.
  const hasSelectedAirline = (leg: Leg) => leg.Segments.some(({ MarketingAirline }) => selected.has(MarketingAirline));
  return offers.filter(
    ({ leg, bundledReturnLeg }) =>
      hasSelectedAirline(leg) || (bundledReturnLeg && hasSelectedAirline(bundledReturnLeg)),
  );
}

export const updateReducer =
  (draft: FilterOptions): Thunk =>
  (dispatch, getState) => {
    const { items } = getState().Flight.search.filterAndSort.filter.filterAirline;
    if (items) dispatch(setFilterAirline(restoreSelection(items, draft)));
  };
