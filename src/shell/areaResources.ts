import type { ReducersOf } from '@/core/area';
import type { Texts } from '@/core/dictionary';
import { loadWithRetry } from '@/core/lazyComponents';
import type { RootState } from '@/core/state';
import { wait } from '@/core/wait';
import * as areas from './areas';
import type { firstReducers } from './store';

interface AreaResources {
  readonly texts?: Texts;
  readonly reducers?: ReducersOf<RootState>;
}
/** Loads the texts and reducers of all areas. Staggered, to keep the app responsive. */
export const loadAreaResources = () => {
  const loads = Object.values(areas).flatMap((area) => ('loadResources' in area ? area.loadResources : []));
  return Promise.all(
    [() => import('./shared'), ...loads].map(async (load, index) => {
      await wait(index);
      return loadWithRetry<AreaResources>(load);
    }),
  );
};

// Type check: if a reducer is missing, the error names its part of the state.
type Whole<Union> = (Union extends unknown ? (each: Union) => void : never) extends (all: infer All) => void
  ? All
  : never;
type Loaded<Given> = Given extends { readonly loadResources: () => Promise<infer File> } ? File : never;
type Handed<File> = File extends { readonly reducers: infer Reducers } ? Reducers : never;
type Given = typeof firstReducers & Whole<Handed<Loaded<(typeof areas)[keyof typeof areas]>>>;
type Missing<State, Reducers> = {
  [Name in keyof State & string]: Name extends keyof Reducers
    ? Reducers[Name] extends (...args: never[]) => unknown
      ? never
      : Missing<State[Name], Reducers[Name]>
    : Name;
}[keyof State & string];
type Complete = [Missing<RootState, Given>] extends [never] ? 'complete' : Missing<RootState, Given>;
export const state = 'complete' satisfies Complete;
