import type { AlertButton, AlertOptions, ShowAlert } from './alert';

// React Native's `Alert` is a no-op in browsers: popups are queued here and shown by `AlertHost`.

export interface Alert extends AlertOptions {
  readonly id: number;
  readonly title: string;
  readonly message: string;
  readonly buttons: readonly AlertButton[];
}
let queue: readonly Alert[] = [];
let count = 0;
const listeners = new Set<() => void>();
const setQueue = (next: typeof queue) => {
  queue = next;
  for (const listener of listeners) listener();
};

export const showAlert: ShowAlert = (title, message, buttons, options) => {
  count += 1;
  setQueue([...queue, { id: count, title, message, buttons, ...options }]);
};
export const getFirstAlert = () => queue[0];
export const subscribeToAlerts = (listener: () => void) => {
  listeners.add(listener);
  return () => void listeners.delete(listener);
};
export const closeAlert = (alert: Alert, button?: AlertButton) => {
  setQueue(queue.filter((other) => other !== alert));
  if (button) button.onPress?.();
  else alert.onDismiss?.();
};
