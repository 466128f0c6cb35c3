import { useEffect, useRef } from 'react';
import { AccessibilityInfo } from 'react-native';
import { device } from '@/platform/device';

/**
 * iPhones have no live regions: they are told what has changed by itself, and say it after what they are saying.
 * `isNews`: what comes with the widget counts too.
 */
export function useAnnounced(words = '', isNews = true) {
  const said = useRef(isNews ? '' : words);
  useEffect(() => {
    if (device.os === 'ios' && words && words !== said.current)
      AccessibilityInfo.announceForAccessibilityWithOptions(words, { queue: true });
    said.current = words;
  }, [words]);
}
