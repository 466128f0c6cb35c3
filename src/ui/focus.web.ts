import type { View } from 'react-native';
import type * as Phone from './focus';

/** What has the focus. */
export const lastTouched: typeof Phone.lastTouched = () => document.activeElement as unknown as View | null;
export const setTouched = () => {};

/** The page stays where it is: it may be moving there already. */
export const takeFocus: typeof Phone.takeFocus = (view) => {
  const element = view as unknown as HTMLElement | null;
  if (element?.isConnected) element.focus({ preventScroll: true });
};

export const isTyping: typeof Phone.isTyping = () => !!document.activeElement?.matches('input, textarea');
