import type { Area } from '@/core/area';
import { lazyComponents } from '@/core/lazyComponents';

const payment = lazyComponents(() => import('./BankScreen'));
const bank = payment('BankScreen');

/** All payment flows share one bank page. */
export const area = {
  loadResources: () => import('./resources'),
  screens: {
    Payment: { Bank: bank },
    Bus: { BusBank: bank },
    Hotel: { HotelBank: bank },
    Home: {
      Drawer: { Reissue: { ReissueOfferPayment: { ReissueBank: bank } }, ConvertCCPoints: { CCPointsBank: bank } },
    },
  },
} satisfies Area;
