import type { Area } from '@/core/area';
import { later } from '@/core/later';
import { withCards } from '@/ui/results/withCards';

const results = later(() => import('./results/SearchResultsScreen'));
const refine = later(() => import('./refine/screens'));

const screens = {
  SearchResults: withCards(results('SearchResultsScreen'), { head: 100, card: 158, hasLink: true }),
  FlightSort: refine('FlightSortScreen'),
  FlightFilter: refine('FlightFilterNavigator'),
  FlightPriceChart: refine('FlightPriceChartScreen'),
};
export const area = {
  rest: () => import('./rest'),
  // Bookings and ticket changes both look for flights
  screens: {
    Flight: { FlightSearchResults: screens },
    Home: { Drawer: { Reissue: { ReissueNewOffer: { ReissueFlightSearch: screens } } } },
  },
} satisfies Area;
