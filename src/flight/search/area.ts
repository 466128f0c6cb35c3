/*
 * Mounts one set of search screens at two navigation paths, so a change to the set reaches both.
 */
import type { Area } from '@/core/area';
import { lazyComponents } from '@/core/lazyComponents';
import { withSkeleton } from '@/ui/results/withSkeleton';

const results = lazyComponents(() => import('./results/SearchResultsScreen'));
/**
 * Imported apart from the results, so these three screens share one lazy module that the result
 * list doesn't have to wait for.
 */
const refine = lazyComponents(() => import('./refine/screens'));

const screens = {
  SearchResults: withSkeleton(results('SearchResultsScreen'), { head: 100, card: 122, hasLink: true }),
  FlightSort: refine('FlightSortScreen'),
  FlightFilter: refine('FlightFilterNavigator'),
  FlightPriceChart: refine('FlightPriceChartScreen'),
};
export const area = {
  loadResources: () => import('./resources'),
  // Used for bookings and ticket changes
  screens: {
    Flight: { FlightSearchResults: screens },
    Home: { Drawer: { Reissue: { ReissueNewOffer: { ReissueFlightSearch: screens } } } },
  },
} satisfies Area;
