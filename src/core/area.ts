import type { Reducer } from '@reduxjs/toolkit';
import type { ComponentType } from 'react';
import type { Texts } from './dictionary';
import type { Routes, routes } from './routes';
import type { RootState } from './state';

export type ReducersOf<State> = {
  // biome-ignore lint/suspicious/noExplicitAny: actions and preloaded states differ
  readonly [Name in keyof State]?: Reducer<State[Name], any, any> | ReducersOf<State[Name]>;
};
/** An area's components by route: a screen, a custom navigator, or the screens of a plain stack. */
export type Screens<Names extends Routes> = {
  readonly [Name in keyof Names]?: ComponentType | (Names[Name] extends Routes ? Screens<Names[Name]> : never);
};

/** Everything the shell needs to know about an area. */
export interface Area {
  /** Texts and reducers, loaded after the first screen and before any other. */
  readonly loadResources?: () => Promise<{ readonly texts?: Texts; readonly reducers?: ReducersOf<RootState> }>;
  readonly screens?: Screens<typeof routes>;
}
