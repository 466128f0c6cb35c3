export { RefundInsuranceDetailScreen } from '@/basket/insurance/RefundInsuranceDetailScreen';
export { FlightPassengersScreen } from './FlightPassengersScreen';
export { ReserveScreen } from './ReserveScreen';
