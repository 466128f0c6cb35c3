import type { ReducersOf } from '@/core/area';
import type { Texts } from '@/core/dictionary';
import { patiently } from '@/core/later';
import type { RootState } from '@/core/state';
import { wait } from '@/core/wait';
import * as areas from './areas';
import type { firstReducers } from './store';

interface Rest {
  readonly texts?: Texts;
  readonly reducers?: ReducersOf<RootState>;
}
/** Texts and reducers of all areas. Their files begin one after the other, so that taps come through. */
export const loadRest = () => {
  const loads = Object.values(areas).flatMap((area) => ('rest' in area ? area.rest : []));
  return Promise.all(
    [() => import('./shared'), ...loads].map(async (load, turn) => {
      await wait(turn);
      return patiently<Rest>(load);
    }),
  );
};

// Each part of the state has its reducer, or the type of `missing` names the part.
type Whole<Union> = (Union extends unknown ? (each: Union) => void : never) extends (all: infer All) => void
  ? All
  : never;
type Loaded<Given> = Given extends { readonly rest: () => Promise<infer File> } ? File : never;
type Handed<File> = File extends { readonly reducers: infer Reducers } ? Reducers : never;
type Given = typeof firstReducers & Whole<Handed<Loaded<(typeof areas)[keyof typeof areas]>>>;
type Missing<State, Reducers> = {
  [Name in keyof State & string]: Name extends keyof Reducers
    ? Reducers[Name] extends (...given: never[]) => unknown
      ? never
      : Missing<State[Name], Reducers[Name]>
    : Name;
}[keyof State & string];
type Complete = [Missing<RootState, Given>] extends [never] ? 'complete' : Missing<RootState, Given>;
export const state = 'complete' satisfies Complete;
