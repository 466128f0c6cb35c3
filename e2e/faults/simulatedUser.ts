import type { Browser, ElementHandle, Page } from '@playwright/test';
import { pageScript, waitForAnimations } from '../pageFunctions';
import { findElement, findStoredSecrets, readScreen } from './screen';
import type { Step } from './steps';

const sleep = (ms: number) => new Promise((done) => setTimeout(done, ms));
/** Timeout in real milliseconds, for busy machines. */
const reach = 8000;
let count = 0;

/** Taps the same spot twice, like impatient users. */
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

export type SimulatedUser = Awaited<ReturnType<typeof SimulatedUser>>;
/**
 * A simulated user who only relies on the screen: finds, taps, types and reads popups. The page has a fake clock, so
 * that ten seconds pass in a fraction of one.
 */
export async function SimulatedUser(browser: Browser) {
  count += 1;
  const id = count;
  const context = await browser.newContext({
    viewport: { width: 375, height: 812 },
    locale: 'tr-TR',
    timezoneId: 'Europe/Istanbul',
    // Gives each run its own sandbox data and overrides
    extraHTTPHeaders: { 'sandbox-key': `traveller-${process.pid}-${id}` },
  });
  await context.addInitScript(pageScript);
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
    lastLoad = 0; // No reply to wait for
  });

  /** Advances the page's clock. */
  const pass = async (ms: number) => {
    await page.clock.runFor(ms).catch(() => undefined);
    skipped += ms;
    await sleep(10);
  };
  const when = async (test: () => boolean) => {
    for (let i = 0; i < 2000 && !isGone && !test(); i++) await sleep(10);
  };
  const find = async ({ action, name }: Step) => {
    const wanted = typeof name === 'string' ? { name } : { pattern: [name.source, name.flags] as const };
    for (const scrolls of [false, true])
      for (const frame of page.frames()) {
        const found = await frame
          .evaluateHandle(findElement, { isField: action === 'type', isTapped: action === 'tap', ...wanted, scrolls })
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
    /** Whether nothing has been loading for 200 ms, except for held-back replies. */
    isQuiet: () => loading <= held && Date.now() - lastLoad > 200,
    holdBack: async (test: () => boolean) => {
      held += 1;
      await when(test);
      held -= 1;
    },
    look: () => page.evaluate(readScreen),
    /** Screen transitions use the real clock. */
    settle: () => page.evaluate(waitForAnimations),
    /** Taps or types; false if that isn't possible now. */
    act: async (step: Step, isTwice = false) => {
      const aim = await find(step);
      if (!aim) return false;
      const work = async () => {
        const [text, timeout] = [step.value ?? '', reach];
        if (step.action === 'type' && (await aim.evaluate((field) => field.localName === 'select')))
          return aim.selectOption({ label: text }, { timeout });
        if (step.action === 'type') return aim.fill(text, { timeout });
        return isTwice ? tapTwice(aim, page) : aim.click({ timeout: reach });
      };
      const isDone = await work().then(
        () => true,
        () => false,
      );
      // Wait for the transition
      for (let i = 0; i < 4 && isDone; i++) await pass(150);
      return isDone;
    },
    /** The top popup's message, and a function that closes it. */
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
      // The side menu's animation uses the real clock
      await sleep(400);
    },
    rest: async (minutes: number) => {
      await page.clock.fastForward(minutes * 60_000);
      skipped += minutes * 60_000;
    },
    findSecrets: (secrets: readonly string[]) => page.evaluate(findStoredSecrets, secrets),
    leave: () => {
      isGone = true;
      return context.close();
    },
  };
}
