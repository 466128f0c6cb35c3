import type { Area } from '@/core/area';
import { later } from '@/core/later';

const menu = later(() => import('./menu/ContentComponent'));
/** What the side menu holds. */
export const ContentComponent = menu('ContentComponent');

const help = later(() => import('./help/HelpScreens'));
const story = later(() => import('./help/LormoStoryScreen'));
const chat = later(() => import('./help/LiveChatScreen'));
const campaigns = later(() => import('./campaigns/CampaignsScreen'));
const partners = later(() => import('./campaigns/ExternalCampaignsScreen'));
const contact = later(() => import('./contact/ContactScreen'));
const notices = later(() => import('./notices/NoticesScreen'));
const checkin = later(() => import('./checkin/OnlineCheckinScreen'));
const LiveChat = chat('LiveChatScreen');

export const area = {
  rest: () => import('./rest'),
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
