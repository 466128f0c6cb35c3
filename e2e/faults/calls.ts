import type { Request, Route } from '@playwright/test';
import type { Diary } from './diary';
import { countFields } from './spoil';
import type { Traveller } from './traveller';
import { lateness, ways } from './ways';

export interface Sent {
  /** Method and path. */
  readonly name: string;
  /** The how manieth of this name. */
  readonly nth: number;
  /** The journey's step that caused it. */
  readonly step: number;
  readonly body: string;
  status?: number;
  isDisturbed?: boolean;
  /** How many fields its reply has for each way to spoil one. */
  fields?: { readonly [way: string]: number };
}
/** A way to fail, for one call or, when it is `twice`, for the tap of a step. */
export interface Fault extends Pick<Sent, 'name' | 'step'> {
  readonly nth?: number;
  readonly way: string;
  /** Of the fields that this way spoils. */
  readonly which?: number;
}

/** Sees all that a traveller's client sends, and lets the fault happen to its call. */
export async function Calls(someone: Traveller, { tell, note }: Diary, fault?: Fault) {
  const { page, now } = someone;
  const way = ways[fault?.way ?? ''];
  const sent: Sent[] = [];
  const secrets: string[] = [];
  const callOf = new Map<Request, Sent>();
  /** `acting`: the last step that did something; `hit`: when the fault struck; `isFree`: late replies may come. */
  const state = { acting: 0, hit: 0, isFree: false };
  const tells = (text: string) => secrets.some((secret) => text.includes(secret));

  page.on('response', (reply) => {
    const call = callOf.get(reply.request());
    if (!call) return;
    call.status = reply.status();
    if (!fault)
      void reply.json().then(
        (body) => {
          call.fields = countFields(body);
        },
        () => undefined,
      );
    tell(`← ${call.status} ${call.name}${call.isDisturbed ? ', disturbed' : ''}`);
  });
  page.on('request', (request) => {
    const [address, body] = [decodeURIComponent(request.url()), request.postData() ?? ''];
    const isLog = /InsertLogs|analytics$|envelope/.test(address);
    if (tells(address) || (isLog && tells(body))) void note('a secret leaves the client', address);
    if (/InsertLogs/.test(address) && /"ExceptionType":[12]/.test(body))
      void note('a screen or a step broke', body.slice(body.indexOf('"Message"')).slice(0, 160));
  });
  page.on('console', (line) => void (tells(line.text()) && note('a secret in the console')));
  page.on('pageerror', ({ message }) => void note('an uncaught error', message.slice(0, 120)));

  const disturb = async (route: Route, call: Sent) => {
    if (!fault || !way) return route.continue();
    if (fault.way === 'twice') {
      const began = now();
      if (state.acting === fault.step) await someone.holdBack(() => now() > began + 1000);
      return route.continue();
    }
    const isFirst = call.name === fault.name && call.nth === fault.nth;
    const isRepeat = call.name === fault.name && call.nth > fault.nth! && now() < state.hit + (way.lasts ?? 0);
    if (!isFirst && !isRepeat) return route.continue();
    if (isFirst) state.hit = now();
    call.isDisturbed = true;
    if (way.answer) {
      const more = await way.answer(route, isFirst, fault.which ?? 0);
      return typeof more === 'string' ? tell(more) : undefined;
    }
    // At the start there is no way back: the traveller just goes on
    await someone.holdBack(() => state.isFree || (!fault.step && now() > state.hit + lateness));
    return route.continue();
  };
  await page.route(
    ({ pathname }) => /\/v1\/|\/ip\//.test(pathname),
    (route) => {
      const request = route.request();
      const { pathname, search } = new URL(request.url());
      const name = `${request.method()} ${pathname}`;
      const nth = 1 + sent.filter((call) => call.name === name).length;
      const call = { name, nth, step: state.acting, body: request.postData() ?? search };
      sent.push(call);
      callOf.set(request, call);
      tell(`→ ${name}`);
      return disturb(route, call).catch(() => undefined);
    },
  );
  return { sent, secrets, state };
}
