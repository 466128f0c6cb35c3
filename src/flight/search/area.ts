import { later } from '@/core/later';

const results = later(() => import('./results/SearchResultsScreen'));
const refine = later(() => import('./refine/screens'));

/** The stack of the results, which bookings and ticket changes both open. */
export const screens = {
  SearchResults: results('SearchResultsScreen'),
  FlightSort: refine('FlightSortScreen'),
  FlightFilter: refine('FlightFilterNavigator'),
  FlightPriceChart: refine('FlightPriceChartScreen'),
};
