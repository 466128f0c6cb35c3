import type { Browser } from '@playwright/test';
import { Calls, type Fault } from './calls';
import { faultTypes, isReadCall, lateReplyDelay } from './faultTypes';
import { RunLog } from './runLog';
import type { ScreenContent } from './screen';
import { findDeadEnd, findNonsense, findPoorMessage } from './screenChecks';
import { SimulatedUser } from './simulatedUser';
import { describeStep, type ExpectedFinding, home, type Journey, leavePageSteps, type Step, see, tap } from './steps';

export const broken = 'the journey fails without a fault';
const stepTimeout = 15_000;
/** The retry button of failed pages. */
const tryAgain = tap(/^(Tekrar dene|Try again|Erneut versuchen)$/);
const goBackSignal = Symbol('the user goes back');
/** Ignores case and input masks. */
const normalizeText = (text = '') => text.toLowerCase().replace(/[^\p{L}\d]/gu, '');
const joinLines = (lines: readonly string[]) => lines.slice(0, 6).join(' | ').slice(0, 160);

export type Outcome = Awaited<ReturnType<typeof attempt>>;
/** Runs a journey, undisturbed or with a `fault`; `baseline` is the undisturbed run. */
export async function attempt(
  {
    browser,
    url,
    expectedFindings,
  }: { readonly browser: Browser; readonly url: string; readonly expectedFindings: readonly ExpectedFinding[] },
  journey: Journey,
  fault?: Fault,
  baseline?: { readonly sent: Awaited<ReturnType<typeof Calls>>['sent']; readonly odd: ReadonlySet<string> },
) {
  const user = await SimulatedUser(browser);
  const { page, now, pass, find, look } = user;
  const isMeant = ({ call, faultTypes: some }: ExpectedFinding) =>
    !!fault && call.test(fault.name) && some.includes(fault.type);
  const runLog = RunLog(
    user,
    expectedFindings.filter(isMeant).map(({ what }) => what),
  );
  const { log, note } = runLog;
  const { sent, secrets, state } = await Calls(user, runLog, fault);
  const lasts = faultTypes[fault?.type ?? '']?.lasts ?? 0;
  const steps: readonly Step[] = [{ action: 'open', name: '' }, see(home), ...journey.steps];
  const messages: string[] = [];
  /** Steps whose fields are filled in. */
  const typed = new Set<number>();
  /** Steps that succeeded at least once. */
  const done = new Set<number>();
  /** Nonsense that also appears without a fault. */
  const odd = new Set<string>();
  /** The screen's text before the last successful step. */
  let before: readonly string[] = [];
  let isTired = false;
  let tries = 0;
  /** The step of the last retry. */
  let last: number | undefined;
  let furthestFailure = 0;
  /** Taps that succeed on other screens too, but from which the journey can't continue. */
  const deadEnds = new Set<number>();
  /** Steps at which the retry button was used. */
  const reloaded = new Set<number>();

  /** Reads and closes a popup, unless the journey waits for it. */
  const readPopup = async (awaited?: Step) => {
    const popup = await user.popup();
    if (!popup || (awaited && (await find(awaited)))) return;
    messages.push(popup.message);
    log(`popup: ${popup.message}`);
    const poor = findPoorMessage(popup.message);
    if (poor) await note(poor, popup.message.slice(0, 80));
    await popup.close();
  };
  const until = async (test: () => Promise<unknown>, ms: number, awaited?: Step) => {
    const start = now();
    for (let end = start + ms; ; ) {
      if (await test()) return true;
      if (fault?.type === 'late' && state.faultTime && fault.step && !isTired) throw goBackSignal;
      const messageCount = messages.length;
      await readPopup(awaited);
      // Stop waiting soon after a message
      if (state.faultTime && messages.length > messageCount) end = Math.min(end, now() + 3000);
      if (now() > end && user.isQuiet()) return false;
      await pass(Math.min(500, 100 + (now() - start) / 20));
    }
  };
  const perform = async (step: Step, ms = stepTimeout, index = -1) => {
    log(describeStep(step));
    if (step.action === 'see') return until(() => find(step), ms, step);
    state.currentStep = index;
    if (step.action === 'open') await (step.name ? page.reload() : page.goto(url));
    else if (step.action === 'back') await user.goBack();
    else if (step.action === 'rest') await user.rest(61);
    else return act(step, ms, index);
    return true;
  };
  const act = async (step: Step, ms: number, index: number) => {
    // Wait for error messages
    if (state.faultTime && now() < state.faultTime + 2000) await pass(1500);
    await readPopup(step);
    const { lines } = await look();
    // Also look for the formatted number
    if (step.isSecret) secrets.push(step.value!, step.value!.replace(/\d{4}(?=\d)/g, '$& '));
    const isTwice = fault?.type === 'twice' && index === fault.step && !state.faultTime;
    const isDone = await until(() => user.act(step, isTwice), ms, step);
    if (isTwice) state.faultTime = now();
    // New text since this step counts as a message
    if (isDone) before = lines;
    return isDone;
  };

  /** Returns the step to resume from: the first field before the tap that lost its text, or the tap itself. */
  const firstToDo = async (tap: number, isHere: boolean) => {
    let from = tap;
    while (steps[from - 1]?.action === 'type') from -= 1;
    const found = await Promise.all(steps.slice(from, tap).map(find));
    const fields = found.filter((field) => !!field);
    if (fields.length < found.length) return;
    for (const [at, field] of fields.entries()) {
      const { name, value } = steps[from + at]!;
      const held = await field.evaluate((one) =>
        one instanceof HTMLSelectElement ? (one.selectedOptions[0]?.label ?? '') : one.value,
      );
      if (normalizeText(held) === normalizeText(value)) continue;
      if (typed.has(from + at) && isHere) await note('typed text is lost', `${name}: "${held}"`);
      return from + at;
    }
    return tap;
  };
  /** Returns the step to retry from: the latest tap that is possible here or on a previous screen. */
  const findRetryStep = async (failed: number, last?: number) => {
    for (let backs = 0; backs < 6; backs++) {
      for (let i = failed; i > 1; i--) {
        if (steps[i]!.action !== 'tap' || deadEnds.has(i) || (i === last && !backs) || !(await find(steps[i]!)))
          continue;
        const from = await firstToDo(i, !backs);
        if (from !== undefined) return from;
      }
      if (!(await user.canGoBack())) return;
      log('back');
      await user.goBack();
    }
  };

  const checkLateChange = async (old: ScreenContent, fresh: ScreenContent) => {
    const gone = old.lines.filter((line) => !fresh.lines.includes(line));
    const come = fresh.lines.filter((line) => !old.lines.includes(line));
    if (old.path !== fresh.path || gone.length > old.lines.length / 2)
      await note('a late reply leads to another screen', `${joinLines(old.lines)} → ${joinLines(fresh.lines)}`);
    else if (gone.length + come.length)
      await note('a late reply changes the screen', `gone: ${joinLines(gone)}; come: ${joinLines(come)}`);
  };
  /** While a request is pending, types or navigates. The late response must not change anything. */
  const leaveDuringRequest = async ({ step, name }: Fault) => {
    isTired = true;
    await pass(300);
    const cause = steps[step]!;
    const isTyping = cause.action === 'type';
    if (!isTyping && (await user.canGoBack())) {
      log('back');
      await user.goBack();
    }
    const others = isTyping ? [{ ...cause, value: `${cause.value}q` }] : (journey.instead ?? leavePageSteps);
    let isDone = true;
    for (const other of others)
      isDone &&= await perform(other, Math.max(500, state.faultTime + lateReplyDelay - now()));
    while (now() < state.faultTime + lateReplyDelay) await pass(300);
    await pass(1500);
    await user.settle();
    const old = await look();
    state.isFree = true;
    await page.waitForTimeout(20);
    await user.when(user.isQuiet);
    for (let i = 0; i < 6; i++) await pass(500);
    const fresh = await look();
    const popup = await user.popup();
    if (popup) await readPopup();
    const stands = findDeadEnd(fresh);
    if (stands) await note(stands, 'after a late reply');
    // A change may open a popup anywhere, and a busy overlay may have blocked the navigation
    if (!isDone || (!isReadCall(name) && fresh.dialogs > old.dialogs)) return;
    if (popup) await note('a late reply opens a popup', popup.message);
    else await checkLateChange(old, fresh);
  };

  /** Checks the screen once the expected text has appeared. */
  const checkArrival = async (step: Step, i: number) => {
    const isAsked = (call: { step: number; name: string }) => call.step < i && !isReadCall(call.name);
    const asked = step.isClaim ? baseline?.sent.filter(isAsked).at(-1) : undefined;
    const isConfirmed = sent.some(({ name, status = 0 }) => name === asked?.name && status > 0 && status < 300);
    if (asked && asked.name === fault?.name && !isConfirmed)
      await note('claims a success that the server has not confirmed', describeStep(step));
    // A success overlay covers the page for a while
    if (step.isClaim) await pass(3000);
    await user.settle();
    const strange = findNonsense(await look());
    if (strange && !fault) odd.add(strange);
    else if (strange && state.faultTime && !baseline?.odd.has(strange)) await note('shows invalid text', strange);
  };
  /** Returns the step to continue from after a failed one; undefined ends the journey. */
  const recover = async (step: Step, i: number) => {
    const seen = await look();
    const there = `no ${describeStep(step)}; there is: ${joinLines(seen.lines)}`;
    if (!fault || !state.faultTime) {
      runLog.found.clear();
      return void (await note(broken, there));
    }
    if (fault.type === 'twice') return void (await note('a double tap breaks the journey', there));
    // Already done, and the next screen is open
    const next = steps.findIndex(({ action }, at) => at > i && action === 'see');
    if (done.has(i) && next > 0 && (await find(steps[next]!))) return next;
    // The first attempt succeeded, so the server rejects the retry and the client reports that
    const isRefused = sent.some((call) => call.name === fault.name && !call.isDisturbed && (call.status ?? 0) >= 400);
    if (tries && messages.length && isRefused) return;
    const isOut = now() < state.faultTime + lasts;
    const hasWords = seen.lines.some((line) => !before.includes(line) && /\p{L}+\s+\p{L}+/u.test(line));
    const stands = findDeadEnd(seen);
    let canReload = !reloaded.has(i) && !!(await find(tryAgain));
    if (stands && !(isOut && seen.taps)) await note(stands, there);
    else if (!isOut && !messages.length && !hasWords && !canReload) await note('fails without a message', there);
    if (isOut && (await until(() => find(step), state.faultTime + lasts + 20_000 - now(), step))) return i;
    // The retry button may appear late
    canReload ||= isOut && !reloaded.has(i) && !!(await find(tryAgain));
    if (canReload) {
      reloaded.add(i);
      log(describeStep(tryAgain));
      if (await user.act(tryAgain)) return i;
    }
    tries += 1;
    if (last !== undefined && i < furthestFailure) deadEnds.add(last);
    furthestFailure = Math.max(furthestFailure, i);
    last = tries > 4 ? undefined : await findRetryStep(furthestFailure, last);
    if (last === undefined) await note('can only be completed after a reload', there);
    return last;
  };
  const travel = async () => {
    for (let i = 0; i < steps.length; ) {
      const step = steps[i]!;
      if (!(await perform(step, stepTimeout, i))) {
        const next = await recover(step, i);
        if (next === undefined) return;
        i = next;
        continue;
      }
      done.add(i);
      if (step.action === 'type') typed.add(i);
      if (step.action === 'see') {
        typed.clear();
        await checkArrival(step, i);
        // Attributes each call to the step that caused it
        for (let n = 0; n < (i === 1 && fault?.step !== 0 ? 2 : 0); n++) {
          await pass(3000);
          await user.when(user.isQuiet);
        }
        await pass(300);
      }
      i += 1;
    }
    if (fault?.type === 'late' && state.faultTime && fault.step) throw goBackSignal;
  };
  const checkDoubleTap = async ({ step }: Fault) => {
    const changes = baseline!.sent.filter((call) => call.step === step && !isReadCall(call.name));
    for (const { name, body } of changes) {
      const times = (list: readonly (typeof changes)[number][]) =>
        list.filter((call) => call.name === name && call.body === body).length;
      if (times(sent) > times(baseline!.sent)) await note('a double tap sends a change twice', name);
    }
  };

  const fail = (error: unknown) => note('the run failed', `${error}`.split('\n')[0]);
  const tooLong = new Promise<never>((_, fail) => {
    setTimeout(() => fail(new Error('not finished after ten minutes')), 600_000);
  });
  await Promise.race([travel(), tooLong])
    .catch((error) => (error === goBackSignal ? leaveDuringRequest(fault!) : fail(error)))
    .catch(fail);
  if (fault?.type === 'twice') await checkDoubleTap(fault);
  const places = secrets.length ? await user.findSecrets(secrets).catch(() => []) : [];
  for (const place of places) await note(`a secret in ${place}`);
  await user.leave();
  const { found, logLines } = runLog;
  return { sent, found, odd, logLines, wasHit: state.faultTime > 0 };
}
