import { useEffect, useRef, useState } from 'react';
import type { View } from 'react-native';
import { focusView, getLastTouched, isTyping } from './focus';

/** Moves the accessibility focus to a screen's title on open, and back on close. */
export function useTitleFocus() {
  const title = useRef<View>(null);
  const [opener] = useState(getLastTouched);
  useEffect(() => {
    // Keep the focus of a field on this screen, but not one that a closing modal has restored
    if (getLastTouched() === opener || !isTyping()) focusView(title.current);
    return () => focusView(opener);
  }, [opener]);
  return title;
}
