import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent, useRef } from 'react';
import { AppState } from 'react-native';

/** Runs when the traveller comes back to a screen, from another one or from another app: what it shows may have moved. */
export function useReturn(run: () => unknown) {
  const isFocused = useIsFocused();
  const wasLeft = useRef(false);
  const returned = useEffectEvent(() => {
    if (wasLeft.current) void run();
    wasLeft.current = false;
  });
  useEffect(() => {
    if (!isFocused) {
      wasLeft.current = true;
      return;
    }
    returned();
    const app = AppState.addEventListener('change', (state) => {
      if (state === 'background') wasLeft.current = true;
      else if (state === 'active') returned();
    });
    return () => app.remove();
  }, [isFocused]);
}
