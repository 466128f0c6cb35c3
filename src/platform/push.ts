import * as Notifications from 'expo-notifications';
import { Platform } from 'react-native';

export interface PushMessage {
  readonly title: string;
  readonly body: string;
  /** `url`: a path of the link table; `params`: extra parameters of the screen that it opens. */
  readonly data: { readonly url?: string; readonly params?: string };
}
export interface PushHandlers {
  readonly inFront: (message: PushMessage) => void;
  /** While the client is in the background or not running, and for the message that launched it. */
  readonly behind: (message: PushMessage) => void;
}

/** An iPhone hands it over beside the message's content. */
const dataOf = ({ content, trigger }: Notifications.NotificationRequest): PushMessage['data'] =>
  content.data ?? (trigger && 'payload' in trigger ? trigger.payload : undefined) ?? {};
const read = ({ request }: Notifications.Notification): PushMessage => ({
  title: request.content.title ?? '',
  body: request.content.body ?? '',
  data: dataOf(request),
});
let remove = () => {};

/** Each call replaces the handlers of the one before, so that a message never shows twice. */
export const listenToPush = ({ inFront, behind }: PushHandlers) => {
  remove();
  const received = Notifications.addNotificationReceivedListener((message) => inFront(read(message)));
  const open = ({ notification }: Notifications.NotificationResponse) => {
    // It would count as the message that launched the client at the next registration
    Notifications.clearLastNotificationResponse();
    behind(read(notification));
  };
  const opened = Notifications.addNotificationResponseReceivedListener(open);
  remove = () => {
    received.remove();
    opened.remove();
  };
  const launched = Notifications.getLastNotificationResponse();
  if (launched) open(launched);
};
/** `name`: how Android's settings call the messages. The channel's id stands in app.json, too. */
export const askForPush = async (name: string) => {
  const importance = Notifications.AndroidImportance.DEFAULT;
  if (Platform.OS === 'android') await Notifications.setNotificationChannelAsync('default', { name, importance });
  await Notifications.requestPermissionsAsync();
};
/** Phones without the push service's registration have no token, and the client works without. */
export const pushToken = async () => {
  try {
    return String((await Notifications.getDevicePushTokenAsync()).data);
  } catch {
    return '';
  }
};
