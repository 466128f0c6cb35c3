import type { Area } from '@/core/area';
import { later } from '@/core/later';

const booking = later(() => import('./screens'));
const RefundInsuranceDetail = booking('RefundInsuranceDetailScreen');

export const area = {
  rest: () => import('./rest'),
  screens: {
    Flight: { FlightPassengers: booking('FlightPassengersScreen'), RefundInsuranceDetail },
    Payment: { Reserve: booking('ReserveScreen'), RefundInsuranceDetail },
  },
} satisfies Area;
