import { combineReducers, configureStore, type Reducer, type UnknownAction } from '@reduxjs/toolkit';
import { externalCampaign } from '@/content/campaigns/externalCampaign';
import { flightCampaign } from '@/content/campaigns/flightCampaign';
import { Activity } from '@/core/activity';
import type { LanguageDictionary } from '@/core/dictionary';
import { extras, lormoStory } from '@/core/home';
import { securityHeader } from '@/core/session';
import type { RootState } from '@/core/state';
import { Tutorials } from '@/core/tutorials';
import { LOGOUT } from '@/core/userActions';
import { user } from '@/core/userStore';
import { busSearchCriteria } from '@/criteria/busSearch';
import { hotelSearchCriteria } from '@/criteria/hotelSearch';
import { searchForm } from '@/criteria/searchForm';
import { allocate, passengers } from '@/flight/booking/slice';
import { search as flightSearch } from '@/flight/search/slice';
import { chooseCurrency, chooseLanguage } from '@/refdata/choosers/slice';
import { StaticData } from '@/refdata/slice';

/** A slice whose area has not come yet. */
const empty = <State extends object>(state = {} as State) => state;

const slices: Reducer<RootState, UnknownAction, Partial<RootState>> = combineReducers({
  StaticData,
  SessionTracer: combineReducers({ securityHeader, user }),
  Activity,
  Tutorials,
  Home: combineReducers({
    extras,
    chooseCurrency,
    chooseLanguage,
    externalCampaign,
    flightCampaign,
    base: combineReducers({ homeEntry: combineReducers({ lormoStory, searchForm }) }),
  }),
  Flight: combineReducers({ search: flightSearch, allocate, passengers }),
  Bus: combineReducers({ search: combineReducers({ searchCriteria: busSearchCriteria }) }),
  Hotel: combineReducers({ search: combineReducers({ searchCriteria: hotelSearchCriteria }) }),
  Payment: empty<RootState['Payment']>,
  Shared: empty<RootState['Shared']>,
});

/** A logout keeps what belongs to the device and not to the traveller. */
const kept = ({ StaticData, Home, Activity, Tutorials }: RootState) => ({ StaticData, Home, Activity, Tutorials });
export const rootReducer = (state: RootState | undefined, action: UnknownAction) =>
  slices(state && action.type === LOGOUT.type ? kept(state) : state, action);

/** `firstTexts` let the home screen draw before the whole dictionary has loaded. */
export const createStore = (firstTexts: LanguageDictionary = {}) =>
  configureStore({
    reducer: rootReducer,
    preloadedState: { StaticData: { languages: { isFilled: false, values: firstTexts } } } as unknown as RootState,
    devTools: false,
    // Both checks walk through thousands of offers at every action
    middleware: (standard) => standard({ immutableCheck: false, serializableCheck: false }),
  });
