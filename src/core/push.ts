import { showAlert } from '@/platform/alert';
import { askForPush, listenToPush, type PushMessage, pushToken } from '@/platform/push';
import { getLanguage } from './dictionary';
import { navigateViaUrl } from './links';
import { validateAndLogin } from './session';
import type { Step } from './state';
import { userActions } from './userActions';

const onNotificationTokenLoad =
  (token: string): Step<Promise<void>> =>
  async (dispatch) => {
    dispatch(userActions.setAuthData({ newKey: token }));
    await dispatch(validateAndLogin());
    await dispatch(userActions.needDetails());
  };

/** Turns push messages into links and hands the device's token to the session. */
export const register = (): Step => (dispatch) => {
  const follow = ({ data }: PushMessage) => {
    if (data.url) void dispatch(navigateViaUrl(data.url));
  };
  const ask = ({ title, body, data: { url, params } }: PushMessage) =>
    showAlert(
      title,
      body,
      [
        {
          text: dispatch(getLanguage('MasterOpenMessage')) ?? 'GİT',
          onPress: () => url && dispatch(navigateViaUrl(url, params)),
        },
        { text: 'OK' },
      ],
      { cancelable: true },
    );
  const inFront = (message: PushMessage) => {
    // Some have no words: they are for the phone
    if (message.title || message.body) ask(message);
  };
  listenToPush({ inFront, behind: follow });
  // Nothing waits for the answer, and a phone that can't ask works without
  askForPush(dispatch(getLanguage('MasterPushMessages')) ?? 'Lormo').catch(() => undefined);
  void pushToken().then((token) => dispatch(onNotificationTokenLoad(token)));
};
