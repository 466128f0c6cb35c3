import { useEffect, useEffectEvent, useState } from 'react';
import { useDispatch, useSelector } from '@/core/state';
import type { TripLists } from '../slice';
import { loadTrips } from './steps';

/** A list of what was bought: what was there shows at once, while it is asked for anew. */
export function useTrips(list: keyof TripLists) {
  const dispatch = useDispatch();
  const items = useSelector(({ Shared }) => Shared.trips[list]);
  const [state, setState] = useState<'loading' | 'there' | 'missing'>('loading');
  const load = async () => {
    setState('loading');
    setState((await dispatch(loadTrips(list))) ? 'there' : 'missing');
  };
  const begin = useEffectEvent(() => void load());
  // A refund or a change that was opened from here has come back
  const refresh = useSelector(({ Shared }) => Shared.recentBaskets.refresh);
  // biome-ignore lint/correctness/useExhaustiveDependencies: its change asks for the list anew
  useEffect(() => begin(), [refresh]);
  return { items, load, isLoading: state === 'loading', isMissing: state === 'missing' };
}
