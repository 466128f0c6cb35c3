import type { AlertButton, AlertOptions, ShowAlert } from './alert';

// The toolkit's alert does nothing in the browser: popups queue here, and the root container draws the first.

export interface Alert extends AlertOptions {
  readonly id: number;
  readonly title: string;
  readonly message: string;
  readonly buttons: readonly AlertButton[];
}
let queue: readonly Alert[] = [];
let count = 0;
const hearers = new Set<() => void>();
const change = (next: typeof queue) => {
  queue = next;
  for (const hear of hearers) hear();
};

export const showAlert: ShowAlert = (title, message, buttons, options) => {
  count += 1;
  change([...queue, { id: count, title, message, buttons, ...options }]);
};
export const firstAlert = () => queue[0];
export const onAlerts = (hear: () => void) => {
  hearers.add(hear);
  return () => void hearers.delete(hear);
};
export const closeAlert = (alert: Alert, button?: AlertButton) => {
  change(queue.filter((other) => other !== alert));
  if (button) button.onPress?.();
  else alert.onDismiss?.();
};
