import type { Browser } from '@playwright/test';
import { Calls, type Fault } from './calls';
import { Diary } from './diary';
import type { View } from './screen';
import { type Agreed, elsewhere, home, type Journey, type Step, see, tap, told } from './steps';
import { Traveller } from './traveller';
import { nonsense, poorMessage, standstill } from './verdicts';
import { isReading, lateness, ways } from './ways';

export const broken = 'the journey breaks off by itself';
const patience = 15_000;
/** What a page offers that couldn't load. */
const tryAgain = tap(/^(Tekrar dene|Try again|Erneut versuchen)$/);
const tired = Symbol('the traveller goes back');
/** Without what a field's mask adds. */
const plain = (text = '') => text.toLowerCase().replace(/[^\p{L}\d]/gu, '');
const some = (lines: readonly string[]) => lines.slice(0, 6).join(' | ').slice(0, 160);

export type Outcome = Awaited<ReturnType<typeof attempt>>;
/** Someone makes the journey: undisturbed, or with a `fault` of the `usual` run. */
export async function attempt(
  { browser, url, agreed }: { readonly browser: Browser; readonly url: string; readonly agreed: readonly Agreed[] },
  journey: Journey,
  fault?: Fault,
  usual?: { readonly sent: Awaited<ReturnType<typeof Calls>>['sent']; readonly odd: ReadonlySet<string> },
) {
  const someone = await Traveller(browser);
  const { page, now, pass, find, look } = someone;
  const isMeant = ({ call, ways: some }: Agreed) => !!fault && call.test(fault.name) && some.includes(fault.way);
  const diary = Diary(
    someone,
    agreed.filter(isMeant).map(({ what }) => what),
  );
  const { tell, note } = diary;
  const { sent, secrets, state } = await Calls(someone, diary, fault);
  const lasts = ways[fault?.way ?? '']?.lasts ?? 0;
  const steps: readonly Step[] = [{ does: 'open', name: '' }, see(home), ...journey.steps];
  const messages: string[] = [];
  /** The steps whose fields are filled in. */
  const typed = new Set<number>();
  /** The steps that could be done at least once. */
  const made = new Set<number>();
  /** What looks like nonsense, yet stands there undisturbed too. */
  const odd = new Set<string>();
  /** What stood on the screen before the last step that could be done. */
  let before: readonly string[] = [];
  let isTired = false;
  let tries = 0;
  /** Where it was tried again. */
  let last: number | undefined;
  /** The steps before which a page was asked to load again. */
  const reloaded = new Set<number>();

  /** Reads and closes a popup, unless it is what the journey waits for. */
  const readPopup = async (awaited?: Step) => {
    const popup = await someone.popup();
    if (!popup || (awaited && (await find(awaited)))) return;
    messages.push(popup.message);
    tell(`popup: ${popup.message}`);
    const poor = poorMessage(popup.message);
    if (poor) await note(poor, popup.message.slice(0, 80));
    await popup.close();
  };
  const until = async (test: () => Promise<unknown>, ms: number, awaited?: Step) => {
    const start = now();
    for (let end = start + ms; ; ) {
      if (await test()) return true;
      if (fault?.way === 'late' && state.hit && fault.step && !isTired) throw tired;
      const heard = messages.length;
      await readPopup(awaited);
      // It has said what there is to say
      if (state.hit && messages.length > heard) end = Math.min(end, now() + 3000);
      if (now() > end && someone.isQuiet()) return false;
      await pass(Math.min(500, 100 + (now() - start) / 20));
    }
  };
  const perform = async (step: Step, ms = patience, index = -1) => {
    tell(told(step));
    if (step.does === 'see') return until(() => find(step), ms, step);
    state.acting = index;
    if (step.does === 'open') await (step.name ? page.reload() : page.goto(url));
    else if (step.does === 'back') await someone.goBack();
    else if (step.does === 'rest') await someone.rest(61);
    else return act(step, ms, index);
    return true;
  };
  const act = async (step: Step, ms: number, index: number) => {
    // Time to read what comes up
    if (state.hit && now() < state.hit + 2000) await pass(1500);
    await readPopup(step);
    const { lines } = await look();
    // A card number also as fields show it
    if (step.isSecret) secrets.push(step.value!, step.value!.replace(/\d{4}(?=\d)/g, '$& '));
    const isTwice = fault?.way === 'twice' && index === fault.step && !state.hit;
    const isDone = await until(() => someone.act(step, isTwice), ms, step);
    if (isTwice) state.hit = now();
    // What came up after the last thing that could be done counts as said
    if (isDone) before = lines;
    return isDone;
  };

  /** The step to go on from with a tap that can be done here: the first of the fields before it that lost its text. */
  const firstToDo = async (tap: number, isHere: boolean) => {
    let from = tap;
    while (steps[from - 1]?.does === 'type') from -= 1;
    const found = await Promise.all(steps.slice(from, tap).map(find));
    const fields = found.filter((field) => !!field);
    if (fields.length < found.length) return;
    for (const [at, field] of fields.entries()) {
      const { name, value } = steps[from + at]!;
      const held = await field.evaluate((one) =>
        one instanceof HTMLSelectElement ? (one.selectedOptions[0]?.label ?? '') : one.value,
      );
      if (plain(held) === plain(value)) continue;
      if (typed.has(from + at) && isHere) await note('what was typed is gone', `${name}: "${held}"`);
      return from + at;
    }
    return tap;
  };
  /** Where the traveller tries again: the latest tap that can be done from here, or from a screen before. */
  const takeUp = async (failed: number, last?: number) => {
    for (let backs = 0; backs < 6; backs++) {
      for (let i = failed; i > 1; i--) {
        if (steps[i]!.does !== 'tap' || (i === last && !backs) || !(await find(steps[i]!))) continue;
        const from = await firstToDo(i, !backs);
        if (from !== undefined) return from;
      }
      if (!(await someone.canGoBack())) return;
      tell('back');
      await someone.goBack();
    }
  };

  const judgeChange = async (old: View, fresh: View) => {
    const gone = old.lines.filter((line) => !fresh.lines.includes(line));
    const come = fresh.lines.filter((line) => !old.lines.includes(line));
    if (old.path !== fresh.path || gone.length > old.lines.length / 2)
      await note('a late reply leads to another screen', `${some(old.lines)} → ${some(fresh.lines)}`);
    else if (gone.length + come.length)
      await note('a late reply changes the screen', `gone: ${some(gone)}; come: ${some(come)}`);
  };
  /** A reply is under way, and the traveller types on or turns to something else. What comes then may change nothing. */
  const goElsewhere = async ({ step, name }: Fault) => {
    isTired = true;
    await pass(300);
    const cause = steps[step]!;
    const isTyping = cause.does === 'type';
    if (!isTyping && (await someone.canGoBack())) {
      tell('back');
      await someone.goBack();
    }
    const others = isTyping ? [{ ...cause, value: `${cause.value}q` }] : (journey.instead ?? elsewhere);
    let isDone = true;
    for (const other of others) isDone &&= await perform(other, Math.max(500, state.hit + lateness - now()));
    while (now() < state.hit + lateness) await pass(300);
    await pass(1500);
    await someone.settle();
    const old = await look();
    state.isFree = true;
    await page.waitForTimeout(20);
    await someone.when(someone.isQuiet);
    for (let i = 0; i < 6; i++) await pass(500);
    const fresh = await look();
    const popup = await someone.popup();
    if (popup) await readPopup();
    const stands = standstill(fresh);
    if (stands) await note(stands, 'after a late reply');
    // Whoever asked for a change is told of it, wherever that is; whom a busy sign held back has gone nowhere
    if (!isDone || (!isReading(name) && fresh.dialogs > old.dialogs)) return;
    if (popup) await note('a late reply brings up a popup', popup.message);
    else await judgeChange(old, fresh);
  };

  /** What must hold once something that was waited for is there. */
  const judgeArrival = async (step: Step, i: number) => {
    const isAsked = (call: { step: number; name: string }) => call.step < i && !isReading(call.name);
    const asked = step.isClaim ? usual?.sent.filter(isAsked).at(-1) : undefined;
    const isConfirmed = sent.some(({ name, status = 0 }) => name === asked?.name && status > 0 && status < 300);
    if (asked && asked.name === fault?.name && !isConfirmed)
      await note('claims a success that the server has not confirmed', told(step));
    // The sign of success lies over the page for a while
    if (step.isClaim) await pass(3000);
    await someone.settle();
    const strange = nonsense(await look());
    if (strange && !fault) odd.add(strange);
    else if (strange && state.hit && !usual?.odd.has(strange)) await note('shows nonsense', strange);
  };
  /** Where to go on after a step that couldn't be done; undefined: the journey ends here. */
  const recover = async (step: Step, i: number) => {
    const seen = await look();
    const there = `no ${told(step)}; there is: ${some(seen.lines)}`;
    if (!fault || !state.hit) {
      diary.found.clear();
      return void (await note(broken, there));
    }
    if (fault.way === 'twice') return void (await note('a double tap leads astray', there));
    // It counts already, and has given way to what it led to
    const next = steps.findIndex(({ does }, at) => at > i && does === 'see');
    if (made.has(i) && next > 0 && (await find(steps[next]!))) return next;
    // It was done the first time, and the client passes on what the server says to a second one
    const isRefused = sent.some((call) => call.name === fault.name && !call.isDisturbed && (call.status ?? 0) >= 400);
    if (tries && messages.length && isRefused) return;
    const isOut = now() < state.hit + lasts;
    const hasWords = seen.lines.some((line) => !before.includes(line) && /\p{L}+\s+\p{L}+/u.test(line));
    const stands = standstill(seen);
    let mayReload = !reloaded.has(i) && !!(await find(tryAgain));
    if (stands && !(isOut && seen.taps)) await note(stands, there);
    else if (!isOut && !messages.length && !hasWords && !mayReload) await note('fails without a word', there);
    if (isOut && (await until(() => find(step), state.hit + lasts + 20_000 - now(), step))) return i;
    // A page offers it once it has given up
    mayReload ||= isOut && !reloaded.has(i) && !!(await find(tryAgain));
    if (mayReload) {
      reloaded.add(i);
      tell(told(tryAgain));
      if (await someone.act(tryAgain)) return i;
    }
    tries += 1;
    last = tries > 4 ? undefined : await takeUp(i, last);
    if (last === undefined) await note('can’t be completed without a reload', there);
    return last;
  };
  const travel = async () => {
    for (let i = 0; i < steps.length; ) {
      const step = steps[i]!;
      if (!(await perform(step, patience, i))) {
        const next = await recover(step, i);
        if (next === undefined) return;
        i = next;
        continue;
      }
      made.add(i);
      if (step.does === 'type') typed.add(i);
      if (step.does === 'see') {
        typed.clear();
        await judgeArrival(step, i);
        // So that each call belongs to the step that caused it
        for (let n = 0; n < (i === 1 && fault?.step !== 0 ? 2 : 0); n++) {
          await pass(3000);
          await someone.when(someone.isQuiet);
        }
        await pass(300);
      }
      i += 1;
    }
    if (fault?.way === 'late' && state.hit && fault.step) throw tired;
  };
  const judgeTwice = async ({ step }: Fault) => {
    const changes = usual!.sent.filter((call) => call.step === step && !isReading(call.name));
    for (const { name, body } of changes) {
      const times = (list: readonly (typeof changes)[number][]) =>
        list.filter((call) => call.name === name && call.body === body).length;
      if (times(sent) > times(usual!.sent)) await note('a double tap sends a change twice', name);
    }
  };

  const fail = (error: unknown) => note('the run failed', `${error}`.split('\n')[0]);
  const tooLong = new Promise<never>((_, fail) => {
    setTimeout(() => fail(new Error('no end after ten minutes')), 600_000);
  });
  await Promise.race([travel(), tooLong])
    .catch((error) => (error === tired ? goElsewhere(fault!) : fail(error)))
    .catch(fail);
  if (fault?.way === 'twice') await judgeTwice(fault);
  const places = secrets.length ? await someone.placesOf(secrets).catch(() => []) : [];
  for (const place of places) await note(`a secret in ${place}`);
  await someone.leave();
  const { found, story } = diary;
  return { sent, found, odd, story, wasHit: state.hit > 0 };
}
