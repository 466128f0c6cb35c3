import type { View } from 'react-native';
import type * as Phone from './focus';

/** Focused element. */
export const getLastTouched: typeof Phone.getLastTouched = () => document.activeElement as unknown as View | null;
export const setLastTouched = () => {};

/** Doesn't scroll, since the page may already be scrolling. */
export const focusView: typeof Phone.focusView = (view) => {
  const element = view as unknown as HTMLElement | null;
  if (element?.isConnected) element.focus({ preventScroll: true });
};

export const isTyping: typeof Phone.isTyping = () => !!document.activeElement?.matches('input, textarea');
