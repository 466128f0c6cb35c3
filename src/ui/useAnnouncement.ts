import { useEffect, useRef } from 'react';
import { AccessibilityInfo } from 'react-native';
import { device } from '@/platform/device';

/** Announces changes on iOS, which has no live regions. `announcesInitial`: also the first message. */
export function useAnnouncement(message = '', announcesInitial = true) {
  const lastMessage = useRef(announcesInitial ? '' : message);
  useEffect(() => {
    if (device.reportedOs === 'ios' && message && message !== lastMessage.current)
      AccessibilityInfo.announceForAccessibilityWithOptions(message, { queue: true });
    lastMessage.current = message;
  }, [message]);
}
