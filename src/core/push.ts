import { showAlert } from '@/platform/alert';
import { getPushToken, listenToPush, type PushMessage, requestPushPermission } from '@/platform/push';
import { getLanguage } from './dictionary';
import { navigateViaUrl } from './links';
import { validateAndLogin } from './session';
import type { Thunk } from './state';
import { userActions } from './userActions';

const onNotificationTokenLoad =
  (token: string): Thunk<Promise<void>> =>
  async (dispatch) => {
    // A failed request keeps the earlier token
    if (token) dispatch(userActions.setAuthData({ newKey: token }));
    await dispatch(validateAndLogin());
    await dispatch(userActions.ensureUserDetails());
  };

/** Opens the links of push messages and adds the device token to the session. */
export const register = (): Thunk => (dispatch) => {
  const openLink = ({ data }: PushMessage) => {
    if (data.url) void dispatch(navigateViaUrl(data.url));
  };
  const showPushAlert = ({ title, body, data: { url, params } }: PushMessage) =>
    showAlert(
      title,
      body,
      [
        {
          text: dispatch(getLanguage('MasterOpenMessage')) ?? 'GİT',
          onPress: () => url && dispatch(navigateViaUrl(url, params)),
        },
        { text: dispatch(getLanguage('MasterOkayTamamUppercase')) ?? 'OK' },
      ],
      { cancelable: true },
    );
  const onForeground = (message: PushMessage) => {
    // Silent messages have no text
    if (message.title || message.body) showPushAlert(message);
  };
  listenToPush({ onForeground, onBackground: openLink });
  // Not awaited: the app also works without the permission
  requestPushPermission(dispatch(getLanguage('MasterPushMessages')) ?? 'Lormo').catch(() => undefined);
  void getPushToken().then((token) => dispatch(onNotificationTokenLoad(token)));
};
