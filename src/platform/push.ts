import * as Notifications from 'expo-notifications';
import { Platform } from 'react-native';

export interface PushMessage {
  readonly title: string;
  readonly body: string;
  /** `url`: a path from links.ts; `params`: extra parameters for its screen. */
  readonly data: { readonly url?: string; readonly params?: string };
}
export interface PushHandlers {
  readonly onForeground: (message: PushMessage) => void;
  /** Called for messages opened from the background, and for the one that launched the app. */
  readonly onBackground: (message: PushMessage) => void;
}

/** iOS delivers the data outside of the content. */
const getData = ({ content, trigger }: Notifications.NotificationRequest): PushMessage['data'] =>
  content.data ?? (trigger && 'payload' in trigger ? trigger.payload : undefined) ?? {};
const parseNotification = ({ request }: Notifications.Notification): PushMessage => ({
  title: request.content.title ?? '',
  body: request.content.body ?? '',
  data: getData(request),
});
let remove = () => {};

/** Replaces the previous handlers, so that no message shows twice. */
export const listenToPush = ({ onForeground, onBackground }: PushHandlers) => {
  remove();
  const received = Notifications.addNotificationReceivedListener((message) => onForeground(parseNotification(message)));
  const open = ({ notification }: Notifications.NotificationResponse) => {
    // Otherwise the next registration would handle it again
    Notifications.clearLastNotificationResponse();
    onBackground(parseNotification(notification));
  };
  const opened = Notifications.addNotificationResponseReceivedListener(open);
  remove = () => {
    received.remove();
    opened.remove();
  };
  const launched = Notifications.getLastNotificationResponse();
  if (launched) open(launched);
};
/** `name`: the channel's name in Android's settings. Its id is also set in app.json. */
export const requestPushPermission = async (name: string) => {
  const importance = Notifications.AndroidImportance.DEFAULT;
  if (Platform.OS === 'android') await Notifications.setNotificationChannelAsync('default', { name, importance });
  await Notifications.requestPermissionsAsync();
};
/** Returns an empty string if the device isn't registered for push messages. */
export const getPushToken = async () => {
  try {
    return String((await Notifications.getDevicePushTokenAsync()).data);
  } catch {
    return '';
  }
};
