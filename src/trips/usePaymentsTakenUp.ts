import { useEffect } from 'react';
import { useDispatch } from '@/core/state';
import { takeUpPayments } from '@/payment/pay';

/** Where a payment of unknown outcome leads, it is completed if it was made. */
export function usePaymentsTakenUp() {
  const dispatch = useDispatch();
  useEffect(() => void dispatch(takeUpPayments()), [dispatch]);
}
