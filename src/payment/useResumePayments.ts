import { useEffect } from 'react';
import { useDispatch } from '@/core/state';
import { resumePayments } from './resumePayments';

/** Polls payments with an unknown outcome until it is known. */
export function useResumePayments() {
  const dispatch = useDispatch();
  useEffect(() => {
    const resume = () => void dispatch(resumePayments(0));
    resume();
    const timer = setInterval(resume, 10_000);
    return () => clearInterval(timer);
  }, [dispatch]);
}
