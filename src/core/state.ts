import type { ThunkAction, ThunkDispatch, UnknownAction } from '@reduxjs/toolkit';
import { useDispatch as useStoreDispatch, useSelector as useStoreSelector } from 'react-redux';

/** The ten slices. Each is an interface to which its owners add their parts, so that this file knows no area. */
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
// biome-ignore-start lint/suspicious/noEmptyInterface: filled by augmentation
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
// biome-ignore-end lint/suspicious/noEmptyInterface: filled by augmentation

/** An asynchronous action: dispatching it calls it and returns its result. */
export type Step<Result = void> = ThunkAction<Result, RootState, unknown, UnknownAction>;
export type Dispatch = ThunkDispatch<RootState, unknown, UnknownAction>;

export const useDispatch = useStoreDispatch.withTypes<Dispatch>();
export const useSelector = useStoreSelector.withTypes<RootState>();
