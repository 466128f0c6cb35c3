import { createAction, createReducer } from '@reduxjs/toolkit';
import { secure } from '@/platform/secure';
import { openAgain } from './openedBookings';
import { type Failure, isIdle, type Reply, type SecurityHeaderModel } from './requests';
import { isError } from './serverError';
import type { Step } from './state';
import { remove } from './storage';

export type { SecurityHeaderModel } from './requests';

declare module './state' {
  interface SessionTracerState {
    readonly securityHeader: SecurityHeaderModel;
  }
}

export const SET_SECURITY_HEADER = createAction<SecurityHeaderModel>('SET_SECURITY_HEADER');
export const securityHeader = createReducer<SecurityHeaderModel>({}, (on) =>
  on.addCase(SET_SECURITY_HEADER, (_, { payload }) => payload),
);

const entry = 'SESSION';
let stored: SecurityHeaderModel = {};
const timeOf = ({ lastUpdateTime = '' }: SecurityHeaderModel) => Date.parse(lastUpdateTime) || 0;
/** Each call renews the time: the secure store, which is slow, hears of it once a minute. */
const store = (header: SecurityHeaderModel) => {
  const isSame = header.sessionId === stored.sessionId && header.sessionToken === stored.sessionToken;
  if (isSame && timeOf(header) - timeOf(stored) < 60_000) return;
  stored = header;
  if (header.sessionId) secure.set(entry, JSON.stringify(header)).catch(() => undefined);
  else void removeSession();
};
export const removeSession = () => {
  stored = {};
  return secure.remove(entry).catch(() => undefined);
};

type Waiter = (failure?: Failure) => void;
let waiting: readonly Waiter[] = [];
const release = (failure?: Failure) => {
  const released = waiting;
  waiting = [];
  for (const goOn of released) goOn(failure);
};

/** Sets the session and stores it with its user; an empty one clears it. */
export const setSecurityHeader = (session: SecurityHeaderModel) => {
  const header = { lastUpdateTime: new Date().toISOString(), ...session };
  store(header);
  // Who signs in while a silent login has no answer yet needn't wait for it
  if (header.sessionId) release();
  return SET_SECURITY_HEADER(header);
};

let restoring: Promise<unknown> | undefined;
/** Hands in the load of the stored user and session. */
export const setRestoring = (load: Promise<unknown>) => {
  restoring = load.catch(() => undefined);
};
/** What speaks to the server before any screen does waits for it: else it would begin a session in place of the stored one. */
export const restored = () => restoring;

/** After the user has been restored: a session of somebody else is none. */
export const loadSession = (): Step<Promise<void>> => async (dispatch, getState) => {
  // Earlier versions kept it in the open
  void remove('SECURITY_HEADER');
  const header: SecurityHeaderModel = JSON.parse((await secure.get(entry)) ?? '{}');
  if (header.sessionId && header.userId === getState().SessionTracer.user.authData.userId) {
    stored = header;
    dispatch(SET_SECURITY_HEADER(header));
  }
};

/** Signs in as the current user and sets the session. It is built on this file, so it is handed in at start-up. */
let autoLogin: () => Step<Promise<{ readonly failure?: Failure }>> = () => async () => ({});
export const setAutoLogin = (step: typeof autoLogin) => {
  autoLogin = step;
};

const isUsable = (header: SecurityHeaderModel) => {
  const { sessionId, sessionToken, lastUpdateTime } = header;
  const isSet = [sessionId, sessionToken].every((text) => text && text !== '0');
  return isSet && !!lastUpdateTime && !isIdle(header);
};

let isValidating = false;

/**
 * Renews a usable session and replaces any other by a silent login; tells why there is none. Calls that start meanwhile
 * wait for the same one.
 */
export const validateAndLogin = (): Step<Promise<Failure | undefined>> => async (dispatch, getState) => {
  const { sessionId, sessionToken, userId, ...header } = getState().SessionTracer.securityHeader;
  if (isUsable({ sessionId, sessionToken, ...header })) {
    dispatch(setSecurityHeader({ sessionId, sessionToken, userId }));
    return undefined;
  }
  if (isValidating)
    return new Promise((done) => {
      waiting = [done, ...waiting];
    });
  isValidating = true;
  let failure: Failure | undefined;
  try {
    dispatch(setSecurityHeader({}));
    ({ failure } = await dispatch(autoLogin()));
    if (failure && failure !== 'silence') ({ failure } = await dispatch(autoLogin()));
  } catch {
    failure = 'silence';
  }
  isValidating = false;
  release(failure);
  return failure;
};

const sessionErrors = [
  'ErrorCodeAllSecurityHeaderEmptyError',
  'ErrorCodeAllSecurityHeaderSesssionTokenEmptyError',
  'ErrorCodeAllAuthenticationError',
] as const;

/** The server has forgotten the session: the same call, sent again, goes in a new one. */
export const isSessionOver = (failure?: Failure) => isError(failure, ...sessionErrors);

/** The road of every call: a valid session first; when the server refuses it, the next call signs in anew. */
export const API_CALL =
  <Data, Arguments = undefined>(
    call: (args: Arguments, header: SecurityHeaderModel) => Promise<Reply<Data>>,
    args?: Arguments,
  ): Step<Promise<Reply<Data>>> =>
  async (dispatch, getState) => {
    const began = Date.now();
    const failure = await dispatch(validateAndLogin());
    // The call itself would wait as long again
    if (failure === 'silence' && Date.now() - began > 30_000) return { failure };
    const { securityHeader } = getState().SessionTracer;
    const send = () => call(args as Arguments, securityHeader);
    const first = await send();
    const isNotOwn = isError(first.failure, 'BasketBelongsToOtherUserError');
    const reply = isNotOwn && (await openAgain(securityHeader)) ? await send() : first;
    if (!isSessionOver(reply.failure)) return reply;
    // A late refusal of an old session says nothing about the one that has replaced it
    const isCurrent = getState().SessionTracer.securityHeader.sessionId === securityHeader.sessionId;
    if (isCurrent) dispatch(setSecurityHeader({}));
    // Without a session the reason is what the login said
    return failure ? { failure } : reply;
  };

/** The road of a question: when the server has forgotten the session, it is asked again in the next one. */
export const ask =
  <Data, Arguments = undefined>(
    call: (args: Arguments, header: SecurityHeaderModel) => Promise<Reply<Data>>,
    args?: Arguments,
  ): Step<Promise<Reply<Data>>> =>
  async (dispatch) => {
    const reply = await dispatch(API_CALL(call, args));
    return isSessionOver(reply.failure) ? dispatch(API_CALL(call, args)) : reply;
  };
