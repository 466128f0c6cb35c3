import type { BusTrip } from './trip';

/** Bus times are in UTC+3. */
const turkeyOffset = 3 * 3_600_000;
/** Whether a ticket bought now can still be cancelled online, which ends some time before departure. */
export const isCancellable = (
  { CancellationPolicy: policy, DepartureDateCal: start }: Pick<BusTrip, 'CancellationPolicy' | 'DepartureDateCal'>,
  now = Date.now(),
) => !!policy?.IsAllowed && now < start - turkeyOffset - (policy.MinutesBeforeTrip ?? 0) * 60_000;
