/*
 * Places the card point conversion, point history and invitation screens in the home drawer, and
 * passes each screen's module to `lazyComponents` as a dynamic import, so none of them is imported
 * statically here.
 */
import type { Area } from '@/core/area';
import { lazyComponents } from '@/core/lazyComponents';

const convert = lazyComponents(() => import('./convert/ConvertCCPointsScreen'));
const history = lazyComponents(() => import('./history/PointHistoryScreen'));
const invite = lazyComponents(() => import('./invite/InvitationScreen'));

export const area = {
  loadResources: () => import('./resources'),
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
