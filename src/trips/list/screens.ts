export { ReservationsScreen } from './ReservationsScreen';
export { TravelsScreen } from './TravelsScreen';
