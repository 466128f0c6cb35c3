import { useEffect, useEffectEvent, useState } from 'react';
import { useLive } from '@/core/live';
import { useDispatch, useSelector } from '@/core/state';
import { useReturn } from '@/core/useReturn';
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
  // A payment of unknown outcome may turn out to be made while this is open
  const paid = useLive(justPaid, (all) => all);
  // biome-ignore lint/correctness/useExhaustiveDependencies: its change asks for the list anew
  useEffect(() => begin(), [paid]);
  useReturn(load);
  return { items, paid, load, isMissing };
}
