import type { Area } from '@/core/area';
import { lazyComponents } from '@/core/lazyComponents';

const booking = lazyComponents(() => import('./screens'));
const RefundInsuranceDetail = booking('RefundInsuranceDetailScreen');

export const area = {
  loadResources: () => import('./resources'),
  screens: {
    Flight: { FlightPassengers: booking('FlightPassengersScreen'), RefundInsuranceDetail },
    Payment: { Reserve: booking('ReserveScreen'), RefundInsuranceDetail },
  },
} satisfies Area;
