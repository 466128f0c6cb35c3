import { combineReducers, configureStore, type Reducer, type UnknownAction } from '@reduxjs/toolkit';
import { Activity } from '@/core/activity';
import type { ReducersOf } from '@/core/area';
import type { LanguageDictionary } from '@/core/dictionary';
import { extras, lormoStory } from '@/core/home';
import { securityHeader } from '@/core/session';
import type { RootState } from '@/core/state';
import { Tutorials } from '@/core/tutorials';
import { LOGOUT } from '@/core/userActions';
import { user } from '@/core/userStore';
import { busSearchCriteria } from '@/criteria/busSearch';
import { flightSearchCriteria } from '@/criteria/flightSearch';
import { hotelSearchCriteria } from '@/criteria/hotelSearch';
import { searchForm } from '@/criteria/searchForm';
import { chooseCurrency, chooseLanguage } from '@/refdata/choosers/slice';
import { StaticData } from '@/refdata/slice';
import { mergeTrees, type Tree } from './tree';

/** For the home screen and the search forms; the areas add theirs. */
export const firstReducers = {
  StaticData,
  SessionTracer: { securityHeader, user },
  Activity,
  Tutorials,
  Home: { extras, chooseCurrency, chooseLanguage, base: { homeEntry: { lormoStory, searchForm } } },
  Flight: { search: { searchCriteria: flightSearchCriteria } },
  Bus: { search: { searchCriteria: busSearchCriteria } },
  Hotel: { search: { searchCriteria: hotelSearchCriteria } },
  Payment: {},
  Shared: {},
} satisfies ReducersOf<RootState>;

type Reducers = Tree<Reducer>;
const combineTree = (tree: Reducers): Reducer => {
  const entries = Object.entries(tree).map(([name, node]) => [
    name,
    typeof node === 'function' ? node : combineTree(node ?? {}),
  ]);
  return entries.length ? combineReducers(Object.fromEntries(entries)) : (state = {}) => state;
};

/** The state that survives a sign-out. */
const pickDeviceState = ({ StaticData, Home, Activity, Tutorials }: RootState) => ({
  StaticData,
  Home,
  Activity,
  Tutorials,
});
const rootReducer = (...parts: readonly ReducersOf<RootState>[]) => {
  const slices: Reducer<RootState, UnknownAction, Partial<RootState>> = combineTree(
    mergeTrees(parts as readonly Reducers[]),
  );
  return (state: RootState | undefined, action: UnknownAction) =>
    slices(state && action.type === LOGOUT.type ? pickDeviceState(state) : state, action);
};

/** `firstTexts` are enough to render the home screen; the others load later. */
export const createStore = (firstTexts: LanguageDictionary = {}) => {
  const store = configureStore({
    reducer: rootReducer(firstReducers),
    preloadedState: { StaticData: { languages: { isFilled: false, values: firstTexts } } } as unknown as RootState,
    devTools: false,
    // Both checks are too slow with thousands of offers
    middleware: (standard) => standard({ immutableCheck: false, serializableCheck: false }),
  });
  const addReducers = (parts: readonly ReducersOf<RootState>[]) =>
    store.replaceReducer(rootReducer(firstReducers, ...parts));
  return { ...store, addReducers };
};
