import type { ThunkAction, ThunkDispatch, UnknownAction } from '@reduxjs/toolkit';
import { useDispatch as useStoreDispatch, useSelector as useStoreSelector } from 'react-redux';

/** Each slice is an interface that the areas extend, so that core doesn't depend on them. */
export interface RootState {
  readonly StaticData: StaticDataState;
  readonly SessionTracer: SessionTracerState;
  readonly Activity: ActivityState;
  readonly Tutorials: TutorialsState;
  readonly Home: HomeState;
  readonly Flight: FlightState;
  readonly Bus: BusState;
  readonly Hotel: HotelState;
  readonly Payment: PaymentState;
  readonly Shared: SharedState;
}
// biome-ignore-start lint/suspicious/noEmptyInterface: extended by module augmentation
export interface StaticDataState {}
export interface SessionTracerState {}
export interface ActivityState {}
export interface TutorialsState {}
export interface HomeState {
  readonly base: { readonly homeEntry: HomeEntryState };
}
export interface HomeEntryState {}
export interface FlightState {
  readonly search: FlightSearchState;
}
export interface FlightSearchState {}
export interface BusState {
  readonly search: BusSearchState;
}
export interface BusSearchState {}
export interface HotelState {
  readonly search: HotelSearchState;
}
export interface HotelSearchState {}
export interface PaymentState {}
export interface SharedState {}
// biome-ignore-end lint/suspicious/noEmptyInterface: extended by module augmentation

export type Thunk<Result = void> = ThunkAction<Result, RootState, unknown, UnknownAction>;
export type Dispatch = ThunkDispatch<RootState, unknown, UnknownAction>;

export const useDispatch = useStoreDispatch.withTypes<Dispatch>();
export const useSelector = useStoreSelector.withTypes<RootState>();
