import { useEffect, useState } from 'react';
import { useText } from '@/core/dictionary';
import { useSelector } from '@/core/state';

/** After 8 seconds, returns the message, or the offline text without a connection. */
export function useSlowLoadingMessage(message?: string) {
  const offlineMessage = useText()('LabelOffline');
  const isOnline = useSelector(({ Activity }) => Activity.isOnline);
  const [isSlow, setSlow] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setSlow(true), 8000);
    return () => clearTimeout(timer);
  }, []);
  if (!isSlow) return;
  return isOnline ? message : offlineMessage;
}
