/*
 * Builds and updates the option lists of a filter, and creates the reducer that stores a filter's
 * model. The list helpers return new arrays and leave their input unchanged, so a result can go
 * straight into the payload of `set`. An undefined list stays undefined in `setAllSelected` and
 * `toggleOption`.
 */
import type { ActionCreatorWithOptionalPayload, ActionCreatorWithoutPayload } from '@reduxjs/toolkit';
import { createReducer } from '@reduxjs/toolkit';

export interface FilterOption {
  readonly key: number | string;
  readonly isSelected: boolean;
}
export type FilterOptions = readonly FilterOption[];

/** Applies a previous selection to new options. */
export const restoreSelection = <Option extends FilterOption>(
  options: readonly Option[],
  previous: FilterOptions = [],
): readonly Option[] => {
  // A key missing here gives undefined, so the option keeps its own flag, while a stored false
  // still wins over a default of true. Keys match by type too: 1 doesn't find '1'.
  const marks = new Map(previous.map(({ key, isSelected }) => [key, isSelected]));
  return options.map((option) => ({ ...option, isSelected: marks.get(option.key) ?? option.isSelected }));
};

export const setAllSelected = <Option extends FilterOption>(
  options: readonly Option[] | undefined,
  isSelected: boolean,
) => options?.map((option) => ({ ...option, isSelected }));
export const toggleOption = <Option extends FilterOption>(
  options: readonly Option[] | undefined,
  key: FilterOption['key'],
) => options?.map((option) => (option.key === key ? { ...option, isSelected: !option.isSelected } : option));

/** `{}`, which hides nothing, until the filter's tab is first opened. */
export const createFilterReducer = <Model extends object>(
  set: ActionCreatorWithOptionalPayload<Model | undefined>,
  clear: ActionCreatorWithoutPayload,
) =>
  createReducer({} as Model, (on) =>
    on
      .addCase(set, (state, { payload }) => (payload ? { ...(state as Model), ...payload } : state))
      .addCase(clear, () => ({}) as Model),
  );
