import type { ActionCreatorWithOptionalPayload, ActionCreatorWithoutPayload } from '@reduxjs/toolkit';
import { createReducer } from '@reduxjs/toolkit';

/** A line of a filter that can be ticked. */
export interface Mark {
  readonly key: number | string;
  readonly isSelected: boolean;
}
export type Marks = readonly Mark[];

/** The options with the marks that a tab has held meanwhile. */
export const tick = <Line extends Mark>(options: readonly Line[], held: Marks = []): readonly Line[] => {
  const marks = new Map(held.map(({ key, isSelected }) => [key, isSelected]));
  return options.map((option) => ({ ...option, isSelected: marks.get(option.key) ?? option.isSelected }));
};

export const setAll = <Line extends Mark>(options: readonly Line[] | undefined, isSelected: boolean) =>
  options?.map((option) => ({ ...option, isSelected }));
export const flip = <Line extends Mark>(options: readonly Line[] | undefined, key: Mark['key']) =>
  options?.map((option) => (option.key === key ? { ...option, isSelected: !option.isSelected } : option));

/** A filter's model: empty until its tab is first opened; an empty one hides nothing. */
export const modelReducer = <Model extends object>(
  set: ActionCreatorWithOptionalPayload<Model | undefined>,
  clear: ActionCreatorWithoutPayload,
) =>
  createReducer({} as Model, (on) =>
    on
      .addCase(set, (state, { payload }) => (payload ? { ...(state as Model), ...payload } : state))
      .addCase(clear, () => ({}) as Model),
  );
