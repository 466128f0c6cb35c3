import { useEffect, useEffectEvent, useState } from 'react';
import { useLive } from '@/core/live';
import { useDispatch, useSelector } from '@/core/state';
import { justPaid } from '@/payment/justPaid';
import type { TripLists } from '../slice';
import { loadTrips } from './steps';

/** A list of what was bought: what was there shows at once, while it is asked for anew. */
export function useTrips(list: keyof TripLists) {
  const dispatch = useDispatch();
  const items = useSelector(({ Shared }) => Shared.trips[list]);
  const [isMissing, setMissing] = useState(false);
  const load = async () => {
    setMissing(false);
    setMissing(!(await dispatch(loadTrips(list))));
  };
  const begin = useEffectEvent(() => void load());
  // A refund or a change that was opened from here has come back
  const refresh = useSelector(({ Shared }) => Shared.recentBaskets.refresh);
  // A payment of unknown outcome may turn out to be made while this is open
  const paid = useLive(justPaid, (all) => all);
  // biome-ignore lint/correctness/useExhaustiveDependencies: their change asks for the list anew
  useEffect(() => begin(), [refresh, paid]);
  return { items, paid, load, isMissing };
}
