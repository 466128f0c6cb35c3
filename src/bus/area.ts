import type { Area } from '@/core/area';
import { lazyComponents } from '@/core/lazyComponents';
import { withSkeleton } from '@/ui/results/withSkeleton';

const results = lazyComponents(() => import('./results/BusSearchResultsScreen'));
const refine = lazyComponents(() => import('./refine/screens'));
const booking = lazyComponents(() => import('./booking/screens'));

export const area = {
  loadResources: () => import('./resources'),
  screens: {
    Bus: {
      BusSearchResults: {
        SearchResults: withSkeleton(results('BusSearchResultsScreen'), { head: 100, card: 175 }),
        BusSort: refine('BusSortScreen'),
        BusFilter: refine('BusFilterNavigator'),
      },
      BusBooking: booking('BusBookingScreen'),
      BusCheckout: booking('BusCheckoutScreen'),
      RefundInsuranceDetail: booking('RefundInsuranceDetailScreen'),
    },
  },
} satisfies Area;
