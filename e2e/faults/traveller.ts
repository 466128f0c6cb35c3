import type { Browser, ElementHandle, Page } from '@playwright/test';
import { known, settled } from '../inPage';
import { keep, seek, view } from './screen';
import type { Step } from './steps';

const sleep = (ms: number) => new Promise((done) => setTimeout(done, ms));
/** Milliseconds of a real clock, on a busy machine. */
const reach = 8000;
let count = 0;

/** Taps twice where the finger is, as people do when nothing seems to happen. */
const tapTwice = async (aim: ElementHandle<Element>, { mouse }: Page) => {
  await aim.click({ trial: true, timeout: reach });
  const { x, y, width, height } = (await aim.boundingBox())!;
  await mouse.move(x + width / 2, y + height / 2);
  for (const clickCount of [1, 2]) {
    await mouse.down({ clickCount });
    await mouse.up({ clickCount });
    await sleep(120);
  }
};

export type Traveller = Awaited<ReturnType<typeof Traveller>>;
/**
 * Someone with a phone, who goes by what the screen says: finds, taps and types, reads popups, looks around. The page has
 * a clock of its own, so that waiting for ten seconds takes a fraction of one.
 */
export async function Traveller(browser: Browser) {
  count += 1;
  const id = count;
  const context = await browser.newContext({
    viewport: { width: 375, height: 812 },
    locale: 'tr-TR',
    timezoneId: 'Europe/Istanbul',
    // The sandbox then keeps this one's account and switches apart from all others
    extraHTTPHeaders: { 'sandbox-key': `traveller-${process.pid}-${id}` },
  });
  await context.addInitScript(known);
  const page = await context.newPage();
  await page.clock.install();
  let [skipped, loading, held, lastLoad, isGone] = [0, 0, 0, 0, false];
  const onLoad = (change: number) => () => {
    loading += change;
    lastLoad = Date.now();
  };
  page.on('request', onLoad(1));
  page.on('requestfinished', onLoad(-1));
  page.on('requestfailed', () => {
    loading -= 1;
    lastLoad = 0; // Nothing will come of it
  });

  /** Lets the page's time pass, in one go. */
  const pass = async (ms: number) => {
    await page.clock.runFor(ms).catch(() => undefined);
    skipped += ms;
    await sleep(10);
  };
  const when = async (test: () => boolean) => {
    for (let i = 0; i < 2000 && !isGone && !test(); i++) await sleep(10);
  };
  const find = async ({ does, name }: Step) => {
    const wanted = typeof name === 'string' ? { name } : { pattern: [name.source, name.flags] as const };
    for (const scrolls of [false, true])
      for (const frame of page.frames()) {
        const found = await frame
          .evaluateHandle(seek, { isField: does === 'type', isTapped: does === 'tap', ...wanted, scrolls })
          .catch(() => undefined);
        const element = found?.asElement();
        if (element) return element as ElementHandle<HTMLInputElement>;
      }
  };
  return {
    id,
    page,
    pass,
    when,
    find,
    /** The page's time. */
    now: () => Date.now() + skipped,
    /** Whether nothing has been loading for a moment, but for replies that are held back. */
    isQuiet: () => loading <= held && Date.now() - lastLoad > 200,
    holdBack: async (test: () => boolean) => {
      held += 1;
      await when(test);
      held -= 1;
    },
    look: () => page.evaluate(view),
    /** Screens slide by the browser's own clock. */
    settle: () => page.evaluate(settled),
    /** Taps or types; false when that can't be done now. */
    act: async (step: Step, isTwice = false) => {
      const aim = await find(step);
      if (!aim) return false;
      const work = async () => {
        const [text, timeout] = [step.value ?? '', reach];
        if (step.does === 'type' && (await aim.evaluate((field) => field.localName === 'select')))
          return aim.selectOption({ label: text }, { timeout });
        if (step.does === 'type') return aim.fill(text, { timeout });
        return isTwice ? tapTwice(aim, page) : aim.click({ timeout: reach });
      };
      const isDone = await work().then(
        () => true,
        () => false,
      );
      // The next screen slides in
      for (let i = 0; i < 4 && isDone; i++) await pass(150);
      return isDone;
    },
    /** The popup in front: what it says, and its first button's tap. */
    popup: async () => {
      const popup = await page.$('[role=alertdialog]');
      if (!popup) return;
      const buttons = await popup.$$('[role=button], button');
      const labels = await Promise.all(buttons.map((button) => button.innerText().catch(() => '')));
      const lines = (await popup.innerText().catch(() => '')).split('\n');
      return {
        message: lines.filter((line) => line.trim() && !labels.includes(line)).join(' '),
        close: async () => {
          await buttons[0]?.click({ timeout: reach }).catch(() => undefined);
          await pass(300);
        },
      };
    },
    canGoBack: () => page.evaluate(() => navigation.canGoBack),
    goBack: async () => {
      await page.evaluate(() => history.back());
      await pass(700);
      // The side menu closes by the browser's own clock
      await sleep(400);
    },
    rest: async (minutes: number) => {
      await page.clock.fastForward(minutes * 60_000);
      skipped += minutes * 60_000;
    },
    placesOf: (secrets: readonly string[]) => page.evaluate(keep, secrets),
    leave: () => {
      isGone = true;
      return context.close();
    },
  };
}
