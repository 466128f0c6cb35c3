import type { Area } from '@/core/area';
import { lazyComponents } from '@/core/lazyComponents';
import { withSkeleton } from '@/ui/results/withSkeleton';

const results = lazyComponents(() => import('./results/screens'));
const booking = lazyComponents(() => import('./screens'));

export const area = {
  loadResources: () => import('./resources'),
  screens: {
    Hotel: {
      HotelSearchResults: {
        SearchResults: withSkeleton(results('HotelSearchResultsScreen'), { head: 78, card: 206 }),
        HotelSortOrFilter: results('HotelSortOrFilterScreen'),
      },
      HotelAllocate: booking('HotelAllocateScreen'),
      HotelGuests: booking('HotelGuestsScreen'),
      HotelReservation: booking('HotelReservationScreen'),
      HotelCheckout: booking('HotelCheckoutScreen'),
    },
  },
} satisfies Area;
