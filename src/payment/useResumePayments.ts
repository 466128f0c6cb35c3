import { useEffect } from 'react';
import { useDispatch } from '@/core/state';
import { pollPendingPayments } from './resumePayments';

/** Checks payments with an unknown outcome when the page opens. */
export function useResumePayments() {
  const dispatch = useDispatch();
  useEffect(() => void dispatch(pollPendingPayments()), [dispatch]);
}
