import type { Area } from '@/core/area';
import { later } from '@/core/later';
import { withCards } from '@/ui/results/withCards';

const results = later(() => import('./results/screens'));
const booking = later(() => import('./screens'));

export const area = {
  rest: () => import('./rest'),
  screens: {
    Hotel: {
      HotelSearchResults: {
        SearchResults: withCards(results('HotelSearchResultsScreen'), { head: 78, card: 206 }),
        HotelSortOrFilter: results('HotelSortOrFilterScreen'),
      },
      HotelAllocate: booking('HotelAllocateScreen'),
      HotelGuests: booking('HotelGuestsScreen'),
      HotelReservation: booking('HotelReservationScreen'),
      HotelCheckout: booking('HotelCheckoutScreen'),
    },
  },
} satisfies Area;
