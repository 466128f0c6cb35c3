import type { Area } from '@/core/area';
import { HomeEntryScreen } from './HomeEntryScreen';
import { SearchFormScreen } from './SearchFormScreen';

/** Its texts and its part of the state are there from the start. */
export const area = {
  screens: {
    Home: { Drawer: { HomeBase: { HomeEntry: { HomeEntry: HomeEntryScreen, SearchForm: SearchFormScreen } } } },
  },
} satisfies Area;
