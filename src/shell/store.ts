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
import { merged, type Tree } from './tree';

/** What the home screen and a search need; the areas bring the rest. */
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
const combined = (tree: Reducers): Reducer => {
  const entries = Object.entries(tree).map(([name, node]) => [
    name,
    typeof node === 'function' ? node : combined(node ?? {}),
  ]);
  return entries.length ? combineReducers(Object.fromEntries(entries)) : (state = {}) => state;
};

/** A logout keeps what belongs to the device and not to the traveller. */
const kept = ({ StaticData, Home, Activity, Tutorials }: RootState) => ({ StaticData, Home, Activity, Tutorials });
const rootReducer = (...parts: readonly ReducersOf<RootState>[]) => {
  const slices: Reducer<RootState, UnknownAction, Partial<RootState>> = combined(merged(parts as readonly Reducers[]));
  return (state: RootState | undefined, action: UnknownAction) =>
    slices(state && action.type === LOGOUT.type ? kept(state) : state, action);
};

/** `firstTexts` let the home screen draw before the whole dictionary has loaded. */
export const createStore = (firstTexts: LanguageDictionary = {}) => {
  const store = configureStore({
    reducer: rootReducer(firstReducers),
    preloadedState: { StaticData: { languages: { isFilled: false, values: firstTexts } } } as unknown as RootState,
    devTools: false,
    // Both checks walk through thousands of offers at every action
    middleware: (standard) => standard({ immutableCheck: false, serializableCheck: false }),
  });
  const addReducers = (parts: readonly ReducersOf<RootState>[]) =>
    store.replaceReducer(rootReducer(firstReducers, ...parts));
  return { ...store, addReducers };
};
