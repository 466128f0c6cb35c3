export { RefundInsuranceDetailScreen } from '@/basket/insurance/RefundInsuranceDetailScreen';
export { BankScreen } from '@/payment/BankScreen';
export { FlightPassengersScreen } from './FlightPassengersScreen';
export { ReserveScreen } from './ReserveScreen';
