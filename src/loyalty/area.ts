import type { Area } from '@/core/area';
import { later } from '@/core/later';

const convert = later(() => import('./convert/ConvertCCPointsScreen'));
const history = later(() => import('./history/PointHistoryScreen'));
const invite = later(() => import('./invite/InvitationScreen'));

export const area = {
  rest: () => import('./rest'),
  screens: {
    Home: {
      Drawer: {
        ConvertCCPoints: { ConvertCCPoints: convert('ConvertCCPointsScreen') },
        PointHistory: { PointHistory: history('PointHistoryScreen') },
        Invitation: invite('InvitationScreen'),
      },
    },
  },
} satisfies Area;
