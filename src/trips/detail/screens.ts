export { RefundInsuranceDetailScreen } from '@/basket/insurance/RefundInsuranceDetailScreen';
export { BusTicketDetailScreen } from './BusTicketDetailScreen';
export { HotelBookingDetailScreen } from './HotelBookingDetailScreen';
export { TicketDetailScreen } from './TicketDetailScreen';
