import type { Request, Route } from '@playwright/test';
import { countFields } from './corruptReply';
import { faultTypes, lateReplyDelay } from './faultTypes';
import type { RunLog } from './runLog';
import type { SimulatedUser } from './simulatedUser';

export interface SentCall {
  /** Method and path. */
  readonly name: string;
  /** 1 for the first call of this name. */
  readonly nth: number;
  /** The journey's step that caused it. */
  readonly step: number;
  readonly body: string;
  status?: number;
  isDisturbed?: boolean;
  /** Number of corruptible reply fields, by fault type. */
  fields?: { readonly [way: string]: number };
}
/** A failure of one call or, for `twice`, a double tap in a step. */
export interface Fault extends Pick<SentCall, 'name' | 'step'> {
  readonly nth?: number;
  readonly type: string;
  /** Index of the field to corrupt. */
  readonly which?: number;
}

/** Records the client's requests and injects the fault. */
export async function Calls(user: SimulatedUser, { log, note }: RunLog, fault?: Fault) {
  const { page, now } = user;
  const faultType = faultTypes[fault?.type ?? ''];
  const sent: SentCall[] = [];
  const secrets: string[] = [];
  const callsByRequest = new Map<Request, SentCall>();
  /** `currentStep`: the last active step; `faultTime`: time of the fault; `isFree`: releases late replies. */
  const state = { currentStep: 0, faultTime: 0, isFree: false };
  const containsSecret = (text: string) => secrets.some((secret) => text.includes(secret));

  page.on('response', (reply) => {
    const call = callsByRequest.get(reply.request());
    if (!call) return;
    call.status = reply.status();
    if (!fault)
      void reply.json().then(
        (body) => {
          call.fields = countFields(body);
        },
        () => undefined,
      );
    log(`← ${call.status} ${call.name}${call.isDisturbed ? ', disturbed' : ''}`);
  });
  page.on('request', (request) => {
    const [url, body] = [decodeURIComponent(request.url()), request.postData() ?? ''];
    const isLog = /InsertLogs|analytics$|envelope/.test(url);
    if (containsSecret(url) || (isLog && containsSecret(body))) void note('a secret is sent to the log', url);
    if (/InsertLogs/.test(url) && /"ExceptionType":[12]/.test(body))
      void note('an error in a screen or thunk', body.slice(body.indexOf('"Message"')).slice(0, 160));
  });
  page.on('console', (line) => void (containsSecret(line.text()) && note('a secret in the console')));
  page.on('pageerror', ({ message }) => void note('an uncaught error', message.slice(0, 120)));

  const disturb = async (route: Route, call: SentCall) => {
    if (!fault || !faultType) return route.continue();
    if (fault.type === 'twice') {
      const began = now();
      if (state.currentStep === fault.step) await user.holdBack(() => now() > began + 1000);
      return route.continue();
    }
    const isFirst = call.name === fault.name && call.nth === fault.nth;
    const isRepeat =
      call.name === fault.name && call.nth > fault.nth! && now() < state.faultTime + (faultType.lasts ?? 0);
    if (!isFirst && !isRepeat) return route.continue();
    if (isFirst) state.faultTime = now();
    call.isDisturbed = true;
    if (faultType.respond) {
      const more = await faultType.respond(route, isFirst, fault.which ?? 0);
      return typeof more === 'string' ? log(more) : undefined;
    }
    // There is no way back from the start, so just go on
    await user.holdBack(() => state.isFree || (!fault.step && now() > state.faultTime + lateReplyDelay));
    return route.continue();
  };
  await page.route(
    ({ pathname }) => /\/v1\/|\/ip\//.test(pathname),
    (route) => {
      const request = route.request();
      const { pathname, search } = new URL(request.url());
      const name = `${request.method()} ${pathname}`;
      const nth = 1 + sent.filter((call) => call.name === name).length;
      const call = { name, nth, step: state.currentStep, body: request.postData() ?? search };
      sent.push(call);
      callsByRequest.set(request, call);
      log(`→ ${name}`);
      return disturb(route, call).catch(() => undefined);
    },
  );
  return { sent, secrets, state };
}
