import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent, useRef } from 'react';
import { AppState } from 'react-native';

/** Runs when a screen regains focus or the app returns to the foreground: its data may be stale. */
export function useOnReturn(callback: () => unknown) {
  const isFocused = useIsFocused();
  const wasLeft = useRef(false);
  const returned = useEffectEvent(() => {
    if (wasLeft.current) void callback();
    wasLeft.current = false;
  });
  useEffect(() => {
    if (!isFocused) {
      wasLeft.current = true;
      return;
    }
    returned();
    const subscription = AppState.addEventListener('change', (state) => {
      if (state === 'background') wasLeft.current = true;
      else if (state === 'active') returned();
    });
    return () => subscription.remove();
  }, [isFocused]);
}
