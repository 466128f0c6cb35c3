import type { Scenes } from '../visitor';

export const scenes: Scenes = {
  menu: async (t) => {
    await t.open();
    await t.tap('button', 'MetadataNavigatorMenuMobile', true);
    await t.shot('guest');
    await t.scroll(900);
    await t.shot('guest-end');
    await t.page.keyboard.press('Escape');
    await t.rest();
    await t.signIn('mehmet.demir@example.com');
    await t.shot('member-home');
    await t.tap('button', 'MetadataNavigatorMenuMobile', true);
    await t.shot('member');
    for (const group of await t.page.locator('[role=menuitem][aria-expanded]').all()) await group.click();
    await t.rest();
    await t.shot('member-groups');
    await t.scroll(1200);
    await t.shot('member-end');
  },
  choosers: async (t) => {
    await t.open();
    for (const chooser of ['LANGUAGE', 'CURRENCY']) {
      await t.dispatch(`CHOOSE_${chooser}`, { isVisible: true });
      await t.rest(1300);
      await t.shot(chooser.toLowerCase());
      await t.dispatch(`CHOOSE_${chooser}`, { isVisible: false });
      await t.rest(1300);
    }
  },
};
