import { endSessions } from '../../sandbox/sessions';
import { Ended, type LivingPhone } from './livingPhone';
import type { Memory } from './phone';

// What happens to travellers while they use the app

/** Of some, one at random. */
type Pick = <const One extends string | number>(list: readonly One[]) => One;
export interface Happening {
  /**
   * `goes on`: the road leads on as if nothing had been. `may end`: unless a popup says why not. `is left`: the
   * traveller is elsewhere then.
   */
  readonly road: 'goes on' | 'may end' | 'is left';
  readonly only?: 'android' | 'ios';
  readonly run: (phone: LivingPhone, pick: Pick) => unknown;
}

const minute = 60_000;
/** In another app, for so long. */
const leave = async (phone: LivingPhone, ms: number) => {
  phone.native.emit('appStateDidChange', { app_state: 'background' });
  phone.native.sleep(ms);
  phone.native.emit('appStateDidChange', { app_state: 'active' });
  await phone.rest(100);
};
const connect = (phone: LivingPhone, isConnected: boolean) => {
  phone.isOnline = isConnected;
  const type = isConnected ? 'WIFI' : 'NONE';
  phone.native.tell('ExpoNetwork', 'onNetworkStateChanged', { isConnected, isInternetReachable: isConnected, type });
};
const loseNetwork = async (phone: LivingPhone, ms: number) => {
  connect(phone, false);
  await phone.rest(ms);
  connect(phone, true);
};
const measure = (phone: LivingPhone, width: number, height: number, fontScale = 1) => {
  const windowPhysicalPixels = { width: width * 3, height: height * 3, scale: 3, fontScale, densityDpi: 480 };
  phone.native.emit('didUpdateDimensions', { windowPhysicalPixels, screenPhysicalPixels: windowPhysicalPixels });
};
const back = (phone: LivingPhone) => {
  const { page } = phone;
  if (/ModalHostView/.test(page.name)) phone.native.event(page, 'topRequestClose');
  else phone.native.emit('hardwareBackPress');
};

const message = (data: object, words = true) => ({
  request: {
    identifier: 'one',
    trigger: { type: 'push' },
    content: { title: words ? 'Lormo' : null, body: words ? 'Yeni kampanyalar var' : null, data },
  },
});
export const links = [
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
const ends = async (phone: LivingPhone, more: Partial<Memory> = {}) => {
  // Only apps in the background are ended
  await leave(phone, minute);
  throw new Ended({ ...phone.end(), ...more });
};

export const happenings: { readonly [name: string]: Happening } = {
  'is away for 2 minutes': { road: 'goes on', run: (phone) => leave(phone, 2 * minute) },
  'is away for 2 hours': { road: 'may end', run: (phone) => leave(phone, 120 * minute) },
  'is away for 2 hours, forgotten by the server': {
    road: 'may end',
    run: (phone) => {
      endSessions(phone.memory.key);
      return leave(phone, 120 * minute);
    },
  },
  'comes back the next day': { road: 'may end', run: (phone) => leave(phone, 20 * 60 * minute) },
  'loses the network for 5 s': { road: 'goes on', run: (phone) => loseNetwork(phone, 5000) },
  'loses the network for 40 s': { road: 'goes on', run: (phone) => loseNetwork(phone, 40_000) },
  'loses a reply': {
    road: 'may end',
    run: (phone) => {
      phone.losses = 1;
    },
  },
  'waits for slow calls': {
    road: 'goes on',
    run: (phone) => {
      phone.latency = 6000;
    },
  },
  'taps twice': {
    road: 'goes on',
    run: (phone, pick) => {
      phone.gap = pick([30, 100, 250]);
    },
  },
  'presses back': { road: 'is left', only: 'android', run: back },
  'presses back twice': {
    road: 'is left',
    only: 'android',
    run: async (phone, pick) => {
      back(phone);
      await phone.rest(pick([30, 100, 300]));
      back(phone);
    },
  },
  'unfolds the phone': { road: 'goes on', run: (phone) => measure(phone, 700, 800) },
  'wants larger letters': { road: 'goes on', run: (phone) => measure(phone, 360, 800, 1.3) },
  'wants other money': {
    road: 'goes on',
    run: (phone, pick) => {
      const { store, userActions } = phone.global.lormo!;
      store.dispatch(userActions.setCurrency(pick(['EUR', 'USD', 'SAR'])));
    },
  },
  'looks at it in another language': {
    road: 'goes on',
    run: (phone, pick) => {
      const { store, userActions } = phone.global.lormo!;
      const language = pick(['en', 'de']);
      const change = async () => {
        // Only the menu has it
        if (phone.route !== 'HomeEntry') return;
        store.dispatch(userActions.setLanguage(language));
        await phone.rest(1000);
        store.dispatch(userActions.setLanguage('tr'));
      };
      // The finger that presses something has left it by then
      phone.coming = { after: 200, run: change };
    },
  },
  'gets a push message': {
    road: 'goes on',
    run: async (phone) => {
      phone.native.tell('ExpoNotificationsEmitter', 'onDidReceiveNotification', message({ url: '/Home/Campaigns' }));
      await phone.rest(300);
      // Nobody hears it while the app starts
      if (phone.hears('kampanyalar')) await phone.tap('button', 'OK');
    },
  },
  'opens a push message': {
    road: 'is left',
    run: async (phone, pick) => {
      await leave(phone, 5000);
      const notification = message({ url: pick(links) });
      const response = { actionIdentifier: 'expo.modules.notifications.actions.DEFAULT', notification };
      phone.native.tell('ExpoNotificationsEmitter', 'onDidReceiveNotificationResponse', response);
    },
  },
  'opens a link': {
    road: 'is left',
    run: async (phone, pick) => {
      await leave(phone, 5000);
      phone.native.emit('url', { url: `lormo:/${pick(links)}` });
    },
  },
  'opens the app, which was ended': { road: 'is left', run: (phone) => ends(phone) },
  'opens it by a link': { road: 'is left', run: (phone, pick) => ends(phone, { link: `lormo:/${pick(links)}` }) },
  'opens it by a push message': {
    road: 'is left',
    run: (phone, pick) => ends(phone, { push: { notification: message({ url: pick(links) }) } }),
  },
  // Android does so when it ends an activity alone
  'comes back to a new window': { road: 'is left', only: 'android', run: (phone) => phone.native.anew() },
};
