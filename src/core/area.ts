import type { Reducer } from '@reduxjs/toolkit';
import type { ComponentType } from 'react';
import type { Texts } from './dictionary';
import type { Routes, routes } from './routes';
import type { RootState } from './state';

/** Reducers by their place in the state. */
export type ReducersOf<State> = {
  // biome-ignore lint/suspicious/noExplicitAny: reducers differ in what they start from
  readonly [Name in keyof State]?: Reducer<State[Name], any, any> | ReducersOf<State[Name]>;
};
/** What the areas hand in for the routes: a screen, a navigator of their own, or the screens of a plain stack. */
export type Screens<Names extends Routes> = {
  readonly [Name in keyof Names]?: ComponentType | (Names[Name] extends Routes ? Screens<Names[Name]> : never);
};

/** What an area hands over: all that the whole client must know of it. */
export interface Area {
  /** Its texts and its part of the state. They come after the first screen shows, and before any other does. */
  readonly rest?: () => Promise<{ readonly texts?: Texts; readonly reducers?: ReducersOf<RootState> }>;
  readonly screens?: Screens<typeof routes>;
}
