import { useEffect, useEffectEvent, useState } from 'react';
import { useDispatch } from '@/core/state';
import { userActions } from '@/core/userActions';
import { NotLoaded } from '@/ui/NotLoaded';
import { Skeleton } from '@/ui/Skeleton';

/** In place of a form that shows the member's details before they are there: saved as it is, it would erase them. */
export function DetailsComing({ count }: { readonly count: number }) {
  const dispatch = useDispatch();
  const [isOver, setOver] = useState(false);
  const load = async () => {
    setOver(false);
    await dispatch(userActions.fillUserDetails(undefined, true));
    setOver(true);
  };
  const ask = useEffectEvent(load);
  useEffect(() => void ask(), []);
  return isOver ? <NotLoaded retry={load} /> : <Skeleton height={72} count={count} />;
}
