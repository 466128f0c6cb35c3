export { HotelAllocateScreen } from './detail/HotelAllocateScreen';
export { HotelGuestsScreen } from './guests/HotelGuestsScreen';
export { HotelCheckoutScreen } from './payment/HotelCheckoutScreen';
export { HotelReservationScreen } from './payment/HotelReservationScreen';
