import { createAction, createReducer } from '@reduxjs/toolkit';

interface Chooser {
  readonly isVisible: boolean;
}
declare module '@/core/state' {
  interface HomeState {
    readonly chooseCurrency: Chooser;
    readonly chooseLanguage: Chooser;
  }
}
export const CHOOSE_CURRENCY = createAction<Chooser>('CHOOSE_CURRENCY');
export const CHOOSE_LANGUAGE = createAction<Chooser>('CHOOSE_LANGUAGE');

const createChooserReducer = (action: typeof CHOOSE_CURRENCY) =>
  createReducer<Chooser>({ isVisible: false }, (on) =>
    on.addCase(action, (state, { payload }) => ({ ...state, ...payload })),
  );
export const chooseCurrency = createChooserReducer(CHOOSE_CURRENCY);
export const chooseLanguage = createChooserReducer(CHOOSE_LANGUAGE);

/** The home screen renders both choosers and stays mounted, so any screen can open them. */
export const setChooseCurrencyVisibility = (isVisible: boolean) => CHOOSE_CURRENCY({ isVisible });
export const setChooseLanguageVisibility = (isVisible: boolean) => CHOOSE_LANGUAGE({ isVisible });
