import type { Area } from '@/core/area';
import { later } from '@/core/later';
import { withCards } from '@/ui/results/withCards';

const results = later(() => import('./results/BusSearchResultsScreen'));
const refine = later(() => import('./refine/screens'));
const booking = later(() => import('./booking/screens'));

export const area = {
  rest: () => import('./rest'),
  screens: {
    Bus: {
      BusSearchResults: {
        SearchResults: withCards(results('BusSearchResultsScreen'), { head: 100, card: 175 }),
        BusSort: refine('BusSortScreen'),
        BusFilter: refine('BusFilterNavigator'),
      },
      BusBooking: booking('BusBookingScreen'),
      BusCheckout: booking('BusCheckoutScreen'),
      RefundInsuranceDetail: booking('RefundInsuranceDetailScreen'),
    },
  },
} satisfies Area;
