import type { Area } from '@/core/area';
import type { Texts } from '@/core/dictionary';
import { HomeEntryScreen } from './HomeEntryScreen';
import { SearchFormScreen } from './SearchFormScreen';

const nothing: { readonly texts?: Texts } = {};

/** Texts and reducers are built in. The deals are only shown in the gallery. */
export const area = {
  loadResources: async () => (process.env.EXPO_PUBLIC_GALLERY ? import('./deals/texts') : nothing),
  screens: {
    Home: { Drawer: { HomeBase: { HomeEntry: { HomeEntry: HomeEntryScreen, SearchForm: SearchFormScreen } } } },
  },
} satisfies Area;
