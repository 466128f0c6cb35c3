import { useEffect, useState } from 'react';
import { useText } from '@/core/dictionary';
import { useSelector } from '@/core/state';

/** What is said once a wait takes long: without a connection nothing is being done. */
export function useLongWait(says?: string) {
  const offline = useText()('LabelOffline');
  const isOnline = useSelector(({ Activity }) => Activity.isOnline);
  const [isLong, setLong] = useState(false);
  useEffect(() => {
    const patience = setTimeout(() => setLong(true), 8000);
    return () => clearTimeout(patience);
  }, []);
  if (!isLong) return;
  return isOnline ? says : offline;
}
