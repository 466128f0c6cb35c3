import { endSessions } from '../../sandbox/sessions';
import type { Memory, NativeView } from './phone';
import { AppEnded, type RealisticPhone } from './realisticPhone';

/** Picks a random item. */
type Pick = <const One extends string | number>(list: readonly One[]) => One;
interface Interruption {
  /**
   * `goes on`: the scenario continues normally. `may end`: it continues, or a popup says why not. `is left`: the user
   * is on another screen.
   */
  readonly outcome: 'goes on' | 'may end' | 'is left';
  readonly only?: 'android' | 'ios';
  readonly run: (phone: RealisticPhone, pick: Pick) => unknown;
}

const minute = 60_000;
/** In the background for `ms`. Both systems let the app run on for some seconds before they suspend it. */
const leaveApp = async (phone: RealisticPhone, ms: number) => {
  const runOn = 4000;
  phone.isInFront = false;
  phone.native.emit('appStateDidChange', { app_state: 'background' });
  await phone.wait(runOn);
  phone.suspend(ms - runOn);
  phone.isInFront = true;
  phone.native.emit('appStateDidChange', { app_state: 'active' });
  await phone.wait(100);
};
const setConnected = (phone: RealisticPhone, isConnected: boolean) => {
  phone.isOnline = isConnected;
  const type = isConnected ? 'WIFI' : 'NONE';
  phone.native.emitModuleEvent('ExpoNetwork', 'onNetworkStateChanged', {
    isConnected,
    isInternetReachable: isConnected,
    type,
  });
};
const loseNetwork = async (phone: RealisticPhone, ms: number) => {
  setConnected(phone, false);
  await phone.wait(ms);
  setConnected(phone, true);
};
const measure = (phone: RealisticPhone, width: number, height: number, fontScale = 1) => {
  const windowPhysicalPixels = { width: width * 3, height: height * 3, scale: 3, fontScale, densityDpi: 480 };
  phone.native.emit('didUpdateDimensions', { windowPhysicalPixels, screenPhysicalPixels: windowPhysicalPixels });
};
const back = (phone: RealisticPhone) => {
  const { page } = phone;
  if (/ModalHostView/.test(page.name)) phone.native.event(page, 'topRequestClose');
  else phone.native.emit('hardwareBackPress');
};
/** Finds the screen that a swipe back closes: the top one of the innermost stack with several screens. */
const findSwipedScreen = ({ name, children }: NativeView): NativeView | undefined => {
  const isStack = name === 'RNSScreenStack';
  const inner = (isStack ? children.slice(-1) : children).map(findSwipedScreen).findLast((found) => found);
  return inner ?? (isStack && children.length > 1 ? children.at(-1) : undefined);
};
const swipeBack = (phone: RealisticPhone) => {
  const screen = phone.native.tree.map(findSwipedScreen).findLast((found) => found);
  if (!screen || phone.isCovered || /ModalHostView/.test(phone.page.name)) return;
  // iOS reports a swipe that the app prevents, and has already closed the screen otherwise
  const event = screen.props.preventNativeDismiss ? 'topNativeDismissCancelled' : 'topDismissed';
  phone.native.event(screen, event, { dismissCount: 1 });
};

const message = (data: object, words = true) => ({
  request: {
    identifier: 'one',
    trigger: { type: 'push' },
    content: { title: words ? 'Lormo' : null, body: words ? 'Yeni kampanyalar var' : null, data },
  },
});
const links = [
  '/Home',
  '/Home/Reservations',
  '/Home/Travels',
  '/Home/UseCampaignCode?campaignCode=LORMO10',
  '/Home/ReservationControl',
  '/Home/RecentBaskets/Refund',
  '/Home/Refund?basketId=1',
  '/Home/RefundOfferHistory?basketId=1',
  '/Home/RecentBaskets/Reissue',
  '/Home/Reissue?basketId=1',
  '/Home/ReissueOfferHistory?basketId=1',
  '/Home/OnlineCheckin?pnr=ABC123&lastName=Kaya',
  '/Home/ConvertCCPoints',
  '/Home/PointHistory',
  '/Home/Invitation',
  '/davetiye/abc',
  '/Home/FlightSearchForm',
  '/Home/FAQ',
  '/Home/Campaigns',
  '/Home/Nothing',
];
const endApp = async (phone: RealisticPhone, more: Partial<Memory> = {}) => {
  // The system only ends background apps
  await leaveApp(phone, minute);
  throw new AppEnded({ ...phone.end(), ...more });
};

export const interruptions: { readonly [name: string]: Interruption } = {
  'in the background for 10 s during slow requests': {
    outcome: 'goes on',
    run: async (phone) => {
      phone.latency = 6000;
      await leaveApp(phone, 10_000);
      phone.latency = 300;
    },
  },
  'in the background for 2 minutes': { outcome: 'goes on', run: (phone) => leaveApp(phone, 2 * minute) },
  'in the background for 2 hours': { outcome: 'may end', run: (phone) => leaveApp(phone, 120 * minute) },
  'in the background for 2 hours, session expired': {
    outcome: 'may end',
    run: (phone) => {
      endSessions(phone.memory.key);
      return leaveApp(phone, 120 * minute);
    },
  },
  'in the background until the next day': {
    outcome: 'may end',
    run: (phone) => {
      const now = phone.native.now();
      // Until 6:00, before the flights of the next day depart
      return leaveApp(phone, new Date(now).setHours(30, 0) - now);
    },
  },
  'offline for 5 s': { outcome: 'goes on', run: (phone) => loseNetwork(phone, 5000) },
  'offline for 40 s': { outcome: 'goes on', run: (phone) => loseNetwork(phone, 40_000) },
  'a lost reply': {
    outcome: 'may end',
    run: (phone) => {
      phone.lostReplies = 1;
    },
  },
  'slow requests': {
    outcome: 'goes on',
    run: (phone) => {
      phone.latency = 6000;
    },
  },
  'double tap': {
    outcome: 'goes on',
    run: (phone, pick) => {
      phone.doubleTapDelay = pick([30, 100, 250]);
    },
  },
  'back button': { outcome: 'is left', only: 'android', run: back },
  'back button, twice': {
    outcome: 'is left',
    only: 'android',
    run: async (phone, pick) => {
      back(phone);
      await phone.wait(pick([30, 100, 300]));
      back(phone);
    },
  },
  'swipe back': { outcome: 'is left', only: 'ios', run: swipeBack },
  'unfolded phone': { outcome: 'goes on', run: (phone) => measure(phone, 700, 800) },
  'larger font': { outcome: 'goes on', run: (phone) => measure(phone, 360, 800, 1.3) },
  'other currency': {
    outcome: 'goes on',
    run: (phone, pick) => {
      const { store, userActions } = phone.global.lormo!;
      store.dispatch(userActions.setCurrency(pick(['EUR', 'USD', 'SAR'])));
    },
  },
  'other language': {
    outcome: 'goes on',
    run: (phone, pick) => {
      const { store, userActions } = phone.global.lormo!;
      const language = pick(['en', 'de']);
      const change = async () => {
        // Only available in the menu
        if (phone.route !== 'HomeEntry') return;
        store.dispatch(userActions.setLanguage(language));
        await phone.wait(1000);
        store.dispatch(userActions.setLanguage('tr'));
      };
      // After the current tap has ended
      phone.nextEvent = { after: 200, run: change };
    },
  },
  'push message received': {
    outcome: 'goes on',
    run: async (phone) => {
      phone.native.emitModuleEvent(
        'ExpoNotificationsEmitter',
        'onDidReceiveNotification',
        message({ url: '/Home/Campaigns' }),
      );
      await phone.wait(300);
      // Ignored while the app starts
      if (phone.showsPopup('kampanyalar')) await phone.tap('button', 'Tamam');
    },
  },
  'push message opened': {
    outcome: 'is left',
    run: async (phone, pick) => {
      await leaveApp(phone, 5000);
      const notification = message({ url: pick(links) });
      const response = { actionIdentifier: 'expo.modules.notifications.actions.DEFAULT', notification };
      phone.native.emitModuleEvent('ExpoNotificationsEmitter', 'onDidReceiveNotificationResponse', response);
    },
  },
  'link opened': {
    outcome: 'is left',
    run: async (phone, pick) => {
      await leaveApp(phone, 5000);
      phone.native.emit('url', { url: `lormo:/${pick(links)}` });
    },
  },
  'app ended and restarted': { outcome: 'is left', run: (phone) => endApp(phone) },
  'app ended, started by a link': {
    outcome: 'is left',
    run: (phone, pick) => endApp(phone, { link: `lormo:/${pick(links)}` }),
  },
  'app ended, started by a push message': {
    outcome: 'is left',
    run: (phone, pick) => endApp(phone, { push: { notification: message({ url: pick(links) }) } }),
  },
  // Android does this when it ends an activity
  'activity recreated': { outcome: 'is left', only: 'android', run: (phone) => phone.native.recreateWindow() },
};
