import type { Area } from '@/core/area';
import { lazyComponents } from '@/core/lazyComponents';

const menu = lazyComponents(() => import('./menu/ContentComponent'));
/** The side menu's content. */
export const ContentComponent = menu('ContentComponent');

const help = lazyComponents(() => import('./help/HelpScreens'));
const story = lazyComponents(() => import('./help/LormoStoryScreen'));
const chat = lazyComponents(() => import('./help/LiveChatScreen'));
const campaigns = lazyComponents(() => import('./campaigns/CampaignsScreen'));
const partners = lazyComponents(() => import('./campaigns/ExternalCampaignsScreen'));
const contact = lazyComponents(() => import('./contact/ContactScreen'));
const notices = lazyComponents(() => import('./notices/NoticesScreen'));
const checkin = lazyComponents(() => import('./checkin/OnlineCheckinScreen'));
const LiveChat = chat('LiveChatScreen');

export const area = {
  loadResources: () => import('./resources'),
  screens: {
    Home: {
      Drawer: {
        HomeBase: { HomeEntry: { LiveChat } },
        LiveChat,
        FAQ: help('FAQScreen'),
        AboutMembership: help('AboutMembershipScreen'),
        AboutUs: help('AboutUsScreen'),
        VisaApply: help('VisaApplyScreen'),
        LormoStory: story('LormoStoryScreen'),
        Campaigns: campaigns('CampaignsScreen'),
        ExternalCampaigns: partners('ExternalCampaignsScreen'),
        Contact: contact('ContactScreen'),
        Notices: notices('NoticesScreen'),
        OnlineCheckin: checkin('OnlineCheckinScreen'),
      },
    },
  },
} satisfies Area;
