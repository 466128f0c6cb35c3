import type { BusTrip } from './trip';

/** Buses keep Turkey's clocks. */
const ahead = 3 * 3_600_000;
/** Whether a ticket that is bought now can still be given back online: that ends some time before the bus leaves. */
export const isCancellable = (
  { CancellationPolicy: policy, DepartureDateCal: start }: Pick<BusTrip, 'CancellationPolicy' | 'DepartureDateCal'>,
  now = Date.now(),
) => !!policy?.IsAllowed && now < start - ahead - (policy.MinutesBeforeTrip ?? 0) * 60_000;
