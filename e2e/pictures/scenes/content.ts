import type { Scenes } from '../visitor';

export const scenes: Scenes = {
  menu: async (t) => {
    await t.open();
    await t.tap('button', 'MetadataNavigatorMenuMobile', true);
    await t.takePicture('guest');
    await t.scroll(900);
    await t.takePicture('guest-end');
    await t.page.keyboard.press('Escape');
    await t.rest();
    await t.signIn('mehmet.demir@example.com');
    await t.takePicture('member-home');
    await t.tap('button', 'MetadataNavigatorMenuMobile', true);
    await t.takePicture('member');
    for (const group of await t.page.locator('[role=menuitem][aria-expanded]').all()) await group.click();
    await t.rest();
    await t.takePicture('member-groups');
    await t.scroll(1200);
    await t.takePicture('member-end');
  },
  choosers: async (t) => {
    await t.open();
    for (const chooser of ['LANGUAGE', 'CURRENCY']) {
      await t.dispatch(`CHOOSE_${chooser}`, { isVisible: true });
      await t.rest(1300);
      await t.takePicture(chooser.toLowerCase());
      await t.dispatch(`CHOOSE_${chooser}`, { isVisible: false });
      await t.rest(1300);
    }
  },
  campaigns: async (t) => {
    await t.open();
    await t.signIn();
    await t.go('Campaigns');
    await t.rest(800);
    await t.takePicture('running');
    await t.tap('button', /%10|10\s?%/);
    await t.takePicture('one');
    await t.page.keyboard.press('Escape');
    await t.rest();
    await t.tap('tab', 'CampaignGeneralOldCampaignsTitle');
    await t.takePicture('ended');
    await t.go('ExternalCampaigns', { campaignId: 11 });
    await t.takePicture('partner');
    await t.page.getByRole('button').filter({ visible: true }).last().click();
    await t.rest(900);
    await t.takePicture('partner-code');
  },
  contact: async (t) => {
    await t.open();
    await t.go('Contact');
    await t.rest(800);
    await t.takePicture('top');
    await t.tap('button', 'MasterSend', true);
    await t.closePopup();
    await t.takePicture('mistake');
    await t.scroll(500);
    await t.takePicture('middle');
    await t.scroll(1500);
    await t.takePicture('end');
  },
  help: async (t) => {
    await t.open();
    for (const route of ['FAQ', 'AboutMembership', 'AboutUs', 'VisaApply', 'LormoStory', 'Notices']) {
      await t.go(route);
      await t.rest(900);
      await t.takePicture(route);
      await t.back();
    }
    await t.page.route('**/pages/hakkimizda/**', (route) => route.abort());
    await t.page.route('**/pages/about-us/**', (route) => route.abort());
    await t.go('AboutUs');
    await t.rest(900);
    await t.takePicture('missing');
  },
  checkin: async (t) => {
    await t.open();
    await t.signIn();
    await t.go('Travels');
    await t.rest(1500);
    await t.page.getByRole('button', { expanded: false }).filter({ visible: true }).first().click();
    await t.rest();
    await t.tap('button', 'FlightOnlineCheckin');
    await t.rest(2000);
    await t.takePicture('airline');
  },
};
