import { Alert, AppState } from 'react-native';

export interface AlertButton {
  readonly text: string;
  readonly onPress?: () => unknown;
}
export interface AlertOptions {
  readonly cancelable?: boolean;
  readonly onDismiss?: () => unknown;
}
export type ShowAlert = (
  title: string,
  message: string,
  buttons: readonly AlertButton[],
  options: AlertOptions,
) => void;

const waiting: (() => void)[] = [];
let current: (() => void) | undefined;

/** Alerts never appear if they open in the background, and on Android each one replaces the alert before. */
const showNext = () => {
  if (current || AppState.currentState === 'background') return;
  current = waiting.shift();
  current?.();
};
AppState.addEventListener('change', (state) => {
  if (state !== 'active') return;
  // The system may have closed the current alert without a callback
  current = undefined;
  showNext();
});

export const showAlert: ShowAlert = (title, message, buttons, { cancelable, onDismiss }) => {
  const closeAnd = (callback?: () => unknown) => () => {
    if (current === show) current = undefined;
    void callback?.();
    showNext();
  };
  const show = () =>
    Alert.alert(
      title,
      message,
      buttons.map(({ text, onPress }) => ({ text, onPress: closeAnd(onPress) })),
      { cancelable, onDismiss: closeAnd(onDismiss) },
    );
  waiting.push(show);
  showNext();
};
