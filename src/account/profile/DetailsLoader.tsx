import { useEffect, useEffectEvent, useState } from 'react';
import { useDispatch } from '@/core/state';
import { userActions } from '@/core/userActions';
import { LoadError } from '@/ui/LoadError';
import { Skeleton } from '@/ui/Skeleton';

/** Shown until the profile has loaded, since saving an empty form would erase it. */
export function DetailsLoader({ count }: { readonly count: number }) {
  const dispatch = useDispatch();
  const [hasFailed, setFailed] = useState(false);
  const load = async () => {
    setFailed(false);
    await dispatch(userActions.fillUserDetails(undefined, true));
    setFailed(true);
  };
  const loadOnMount = useEffectEvent(load);
  useEffect(() => void loadOnMount(), []);
  return hasFailed ? <LoadError onRetry={load} /> : <Skeleton height={72} count={count} />;
}
