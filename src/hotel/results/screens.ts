export { HotelSortOrFilterScreen } from '../refine/HotelSortOrFilterScreen';
export { HotelSearchResultsScreen } from './HotelSearchResultsScreen';
