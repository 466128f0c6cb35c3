import type { Area } from '@/core/area';
import { later } from '@/core/later';

const results = later(() => import('./results/screens'));
const booking = later(() => import('./screens'));

export const area = {
  rest: () => import('./rest'),
  screens: {
    Hotel: {
      HotelSearchResults: {
        SearchResults: results('HotelSearchResultsScreen'),
        HotelSortOrFilter: results('HotelSortOrFilterScreen'),
      },
      HotelAllocate: booking('HotelAllocateScreen'),
      HotelGuests: booking('HotelGuestsScreen'),
      HotelReservation: booking('HotelReservationScreen'),
      HotelCheckout: booking('HotelCheckoutScreen'),
    },
  },
} satisfies Area;
