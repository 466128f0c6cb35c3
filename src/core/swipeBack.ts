import { useNavigation, usePreventRemove } from '@react-navigation/native';
import { Platform } from 'react-native';

/** Handles iOS's swipe back for a screen. Return true to stay on it. */
export function useSwipeBack(onBack: () => boolean, active: boolean) {
  const screen = useNavigation();
  // A swipe is a POP action of the stack. All other actions come from the app, which already decided.
  usePreventRemove(active && Platform.OS === 'ios', ({ data: { action } }) => {
    if (action.type !== 'POP' || !onBack()) screen.dispatch(action);
  });
}
