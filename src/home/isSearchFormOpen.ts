import { currentRouteName } from '@/core/navigation';

/** False after a double tap or when the user has left the form. */
export const isSearchFormOpen = () => ['HomeEntry', 'SearchForm'].includes(currentRouteName() ?? '');
