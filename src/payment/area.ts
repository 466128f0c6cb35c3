import type { Area } from '@/core/area';
import { later } from '@/core/later';

const payment = later(() => import('./BankScreen'));
const bank = payment('BankScreen');

/** One bank page stands in every flow that pays. */
export const area = {
  rest: () => import('./rest'),
  screens: {
    Payment: { Bank: bank },
    Bus: { BusBank: bank },
    Hotel: { HotelBank: bank },
    Home: {
      Drawer: { Reissue: { ReissueOfferPayment: { ReissueBank: bank } }, ConvertCCPoints: { CCPointsBank: bank } },
    },
  },
} satisfies Area;
