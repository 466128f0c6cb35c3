import type { Area } from '@/core/area';
import type { Texts } from '@/core/dictionary';
import { HomeEntryScreen } from './HomeEntryScreen';
import { SearchFormScreen } from './SearchFormScreen';

const nothing: { readonly texts?: Texts } = {};

/** Its own texts and its part of the state are there from the start; no screen shows the deals, only the gallery. */
export const area = {
  rest: async () => (process.env.EXPO_PUBLIC_GALLERY ? import('./deals/texts') : nothing),
  screens: {
    Home: { Drawer: { HomeBase: { HomeEntry: { HomeEntry: HomeEntryScreen, SearchForm: SearchFormScreen } } } },
  },
} satisfies Area;
