import { createServer, type IncomingHttpHeaders } from 'node:http';
import type { AddressInfo } from 'node:net';
import { combineReducers, configureStore, type UnknownAction } from '@reduxjs/toolkit';
import type { Dispatch, RootState } from './state';

export interface Call {
  /** The last part of the path. */
  readonly name: string;
  readonly url: string;
  readonly headers: IncomingHttpHeaders;
  readonly text: string;
}
interface MockResponse {
  readonly status?: number;
  readonly headers?: { readonly [name: string]: string };
  readonly body?: unknown;
}
/** "cut" ends the connection without a reply. */
type Reply = MockResponse | 'cut';
export type Answer = Reply | ((call: Call) => Reply | Promise<Reply>);

export const createSessionResponse = (id: string, body: object = {}): MockResponse => ({
  headers: { 'Lormo-Session-Id': id, 'Lormo-Session-Token': `${id}-token` },
  body,
});
export const createErrorResponse = (Type: string, Name: string, fields: object = {}): MockResponse => ({
  status: 400,
  body: { Type, Name, ...fields },
});

let openRequests = 0;
/** Waits until no request has been open for some pauses in a row, since a busy machine connects late. */
const waitForRequests = async (pauses = 2) => {
  let idle = 0;
  for (let attempt = 0; idle < pauses; attempt++) {
    if (attempt > 300) throw new Error('A request is still open');
    await pause();
    // When late, Node runs several timers in a row before it reads replies
    await new Promise(setImmediate);
    idle = openRequests ? 0 : idle + 1;
  }
};

/** A fake travel API for the tests of a file. It is reset before each test, with a working login. */
export function createTestApi() {
  const calls: Call[] = [];
  const answers: { [name: string]: Answer | Answer[] } = {};
  const server = createServer(async (request, response) => {
    openRequests += 1;
    response.on('close', () => {
      openRequests -= 1;
    });
    let text = '';
    for await (const part of request) text += part;
    const { url = '', headers } = request;
    const name = /([^/]*)\/?(\?|$)/.exec(url)?.[1] ?? '';
    const call = { name, url, headers, text };
    calls.push(call);
    const next = answers[name] ?? {};
    const answer = Array.isArray(next) ? ((next.length > 1 ? next.shift() : next[0]) ?? {}) : next;
    const reply = typeof answer === 'function' ? await answer(call) : answer;
    if (reply === 'cut') return request.socket.destroy();
    const { status = 200, headers: responseHeaders = {}, body = {} } = reply;
    response.writeHead(status, responseHeaders).end(typeof body === 'string' ? body : JSON.stringify(body));
  });
  beforeAll(async () => {
    await new Promise<void>((done) => server.listen(0, done));
    // The default API URL is the origin
    Object.assign(globalThis, { location: { origin: `http://127.0.0.1:${(server.address() as AddressInfo).port}` } });
  });
  beforeEach(() => {
    calls.length = 0;
    for (const name in answers) delete answers[name];
    answers.AnonymousLogin = { headers: { 'Lormo-Session-Id': 'S', 'Lormo-Session-Token': 'T' } };
  });
  afterAll(async () => {
    // Without the server, clients would retry for a minute
    await waitForRequests();
    server.close();
    server.closeAllConnections();
  });
  return {
    calls,
    answers,
    waitForRequests: () => waitForRequests(),
    getCallsTo: (name: string) => calls.filter((call) => call.name === name),
  };
}

/**
 * Starts the client's core with real thunks and reducers, but storage in memory. Each client has its own copy of all
 * modules, so `require` the functions under test after it. Calls of functions imported at the top of the file end with
 * 'noResponse', since those were loaded before the API had a URL.
 */
export function startClient({ stored = {}, secrets = {}, texts = {} }: Partial<Record<string, object>> = {}) {
  jest.resetModules();
  const storage = new Map<string, unknown>(Object.entries(stored));
  const keyChain = new Map<string, unknown>(Object.entries(secrets));
  const { deepMerge }: typeof import('@/platform/deepMerge') = require('@/platform/deepMerge');
  const store = (entries: Map<string, unknown>) => {
    const set = async (key: string, value: unknown) => entries.set(key, JSON.parse(JSON.stringify(value)));
    return {
      get: async (key: string) => entries.get(key) ?? null,
      set,
      merge: (key: string, value: object) => set(key, deepMerge(entries.get(key), value)),
      remove: async (key: string) => entries.delete(key),
    };
  };
  jest.doMock('@/platform/storage', () => store(storage));
  jest.doMock('@/platform/secureStorage', () => ({ secureStorage: store(keyChain) }));
  // The Web Locks of Node 24 and later would outlast the client
  jest.doMock('@/platform/lock', () => jest.requireActual('@/platform/lock.ts'));
  const tabs = { announcedSignOuts: 0, signedOut: () => {} };
  const countSignOut = () => {
    tabs.announcedSignOuts += 1;
  };
  const setSignOutListener = (signedOut: () => void) => Object.assign(tabs, { signedOut });
  jest.doMock('@/platform/tabs', () => ({
    otherTabs: { announceSignOut: countSignOut, onSignOut: setSignOutListener },
  }));

  const sessions: typeof import('./session') = require('./session');
  const { userActions, LOGOUT }: typeof import('./userActions') = require('./userActions');
  const { user }: typeof import('./userStore') = require('./userStore');
  const { extras }: typeof import('./home') = require('./home');
  const { Activity }: typeof import('./activity') = require('./activity');
  const alerts: typeof import('@/platform/alert.web') = require('@/platform/alert');
  const slices = combineReducers({
    StaticData: (state = { languages: { isFilled: true, values: texts } }) => state,
    SessionTracer: combineReducers({ securityHeader: sessions.securityHeader, user }),
    Home: combineReducers({ extras }),
    Activity,
  });
  const reducer = (state: ReturnType<typeof slices> | undefined, action: UnknownAction) =>
    slices(state && action.type === LOGOUT.type ? { ...state, SessionTracer: undefined } : state, action);
  const client = configureStore({ reducer, middleware: (all) => all({ immutableCheck: false }) });
  const getState = () => client.getState() as unknown as RootState;
  return {
    ...sessions,
    userActions,
    storage,
    keyChain,
    /**
     * `announcedSignOuts`: sign-outs announced to other browser tabs; `signedOut`: simulates a sign-out in another tab.
     */
    tabs,
    /** The member or the session in the key chain. */
    getSecureRecord: (entry: 'USER' | 'SESSION') => JSON.parse(`${keyChain.get(entry) ?? null}`),
    dispatch: client.dispatch as unknown as Dispatch,
    getState,
    user: () => getState().SessionTracer.user,
    header: () => getState().SessionTracer.securityHeader,
    /** Closes all open popups and returns their messages. */
    closePopups: () => {
      const messages: string[] = [];
      for (let alert = alerts.getFirstAlert(); alert; alert = alerts.getFirstAlert()) {
        messages.push(alert.message);
        alerts.closeAlert(alert);
      }
      return messages;
    },
  };
}

/** Gives up before the test times out, since an endless loop would keep Jest running. */
export const waitUntil = async (condition: () => unknown) => {
  for (let attempt = 0; !condition(); attempt++) {
    if (attempt > 5000) throw new Error(`Still not true: ${condition}`);
    await new Promise((done) => setTimeout(done, 2));
  }
};
export const pause = (ms = 30) => new Promise((done) => setTimeout(done, ms));
/** Waits until all replies have arrived and pending popups have opened. */
export const settle = () => waitForRequests(8);
