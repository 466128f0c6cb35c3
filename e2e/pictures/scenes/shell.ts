import type { Scenes } from '../visitor';

export const scenes: Scenes = {
  notes: async (t) => {
    await t.open();
    await t.context.setOffline(true);
    await t.rest(400);
    await t.takePicture('offline');
    await t.context.setOffline(false);
    await t.rest(3200);
    const shows = { success: 'ACTIVITY_SUCCESS_TOAST', busy: 'ACTIVITY_INDICATOR', brand: 'LORMO_ANIMATION' };
    for (const [name, action] of Object.entries(shows)) {
      await t.dispatch(action, true);
      await t.rest(900);
      await t.takePicture(name);
      await t.dispatch(action, false);
    }
    await t.rest();
    await t.page.evaluate(() => void lormo!.store.dispatch(lormo!.userActions.rateUs(true)));
    await t.rest();
    await t.takePicture('rate-us');
    await t.popup.getByRole('button').last().click();
    await t.rest();
    await t.tap('button', 'LabelLiveChat');
    await t.rest(900);
    await t.takePicture('chat');
  },
  failure: async (t) => {
    await t.open();
    await t.dispatch('SET_SEARCH_CRITERIA_ROUTES', { origin: null });
    await t.rest();
    await t.takePicture('popup');
    await t.closePopup();
    await t.takePicture('screen');
  },
  missing: async (t) => {
    await t.open();
    await t.rest(3000);
    await t.page.reload();
    await t.page.route(/\.js(\?|$)/, (call) => call.abort());
    await t.button('FlightFlightSearchMobile').click();
    await t.rest(1200);
    await t.takePicture('loading');
    await t.rest(5500);
    await t.takePicture('not-loaded');
  },
  gallery: async (t) => {
    const sections = [
      'Buttons',
      'Choices',
      'Bars',
      'Notes',
      'Fields',
      'Pages',
      'Calendars',
      'Pickers',
      'Frames',
      'Sliders',
    ];
    for (const section of [...sections, 'Chat', 'Glyphs']) {
      await t.open(`/gallery?section=${section}`);
      const all = () => Math.max(...[...document.querySelectorAll('*')].map(({ scrollHeight }) => scrollHeight));
      const height = Math.min(4000, Math.max(400, await t.page.evaluate(all)));
      await t.page.setViewportSize({ width: t.width, height });
      await t.rest(300);
      await t.takePicture(section.toLowerCase());
      await t.page.setViewportSize({ width: t.width, height: t.height });
    }
    const opened = { Frames: ['Sheet', 'Sheet with a list', 'Card'], Pickers: ['City'], Calendars: ['Birth date'] };
    for (const [section, names] of Object.entries(opened))
      for (const name of names) {
        await t.open(`/gallery?section=${section}`);
        await t.button(name, section === 'Frames').click();
        await t.rest(900);
        await t.takePicture(`open-${name.toLowerCase().replaceAll(' ', '-')}`);
      }
  },
};
