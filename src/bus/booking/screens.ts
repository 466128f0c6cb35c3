export { RefundInsuranceDetailScreen } from '@/basket/insurance/RefundInsuranceDetailScreen';
export { BusBookingScreen } from './BusBookingScreen';
export { BusCheckoutScreen } from './BusCheckoutScreen';
