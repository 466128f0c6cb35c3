import { Alert, AppState, Platform } from 'react-native';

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
  // The current alert may never have appeared. Android would replace an open alert by the next, iOS shows both.
  if (Platform.OS === 'android') current?.();
  else current = undefined;
  showNext();
});

export const showAlert: ShowAlert = (title, message, buttons, { cancelable, onDismiss }) => {
  let shownCount = 0;
  const show = () => {
    shownCount += 1;
    const number = shownCount;
    const closeAnd = (callback?: () => unknown) => () => {
      // Showing the alert again dismisses the one before
      if (number !== shownCount) return;
      if (current === show) current = undefined;
      void callback?.();
      showNext();
    };
    Alert.alert(
      title,
      message,
      buttons.map(({ text, onPress }) => ({ text, onPress: closeAnd(onPress) })),
      { cancelable, onDismiss: closeAnd(onDismiss) },
    );
  };
  waiting.push(show);
  showNext();
};
