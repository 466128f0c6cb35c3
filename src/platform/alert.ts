import { Alert } from 'react-native';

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

export const showAlert: ShowAlert = (title, message, buttons, { cancelable, onDismiss }) =>
  Alert.alert(
    title,
    message,
    buttons.map(({ text, onPress }) => ({ text, onPress: () => void onPress?.() })),
    { cancelable, onDismiss: () => void onDismiss?.() },
  );
