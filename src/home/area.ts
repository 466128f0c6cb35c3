import { HomeEntryScreen } from './HomeEntryScreen';
import { SearchFormScreen } from './SearchFormScreen';

export const screens = { HomeEntry: HomeEntryScreen, SearchForm: SearchFormScreen };
