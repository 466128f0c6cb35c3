import { useEffect } from 'react';
import { useDispatch } from '@/core/state';
import { takeUpPayments } from './unfinished';

/** Where a payment of unknown outcome leads: it is asked for again until somebody knows. */
export function usePaymentsTakenUp() {
  const dispatch = useDispatch();
  useEffect(() => {
    const ask = () => void dispatch(takeUpPayments(0));
    ask();
    const asking = setInterval(ask, 10_000);
    return () => clearInterval(asking);
  }, [dispatch]);
}
