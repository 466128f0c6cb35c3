import { later } from '@/core/later';

const results = later(() => import('./results/SearchResultsScreen'));

/** The stack of the results, which bookings and ticket changes both open. */
export const screens = { SearchResults: results('SearchResultsScreen') };
