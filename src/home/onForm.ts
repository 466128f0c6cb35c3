import { currentRouteName } from '@/core/navigation';

/** Else a search has begun already, as for the second tap of a double tap, or the traveller went elsewhere. */
export const isOnForm = () => ['HomeEntry', 'SearchForm'].includes(currentRouteName() ?? '');
