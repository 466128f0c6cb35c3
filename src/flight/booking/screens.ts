export { RefundInsuranceDetailScreen } from '@/basket/insurance/RefundInsuranceDetailScreen';
export { FlightPassengersScreen } from './FlightPassengersScreen';
export { FlightSummaryScreen } from './FlightSummaryScreen';
export { ReserveScreen } from './ReserveScreen';
