import { createAction, createReducer } from '@reduxjs/toolkit';
import { secureStorage } from '@/platform/secureStorage';
import { reopenBookings } from './openedBookings';
import { isSameId } from './reply';
import { type Failure, isIdle, type Reply, type SecurityHeaderModel } from './requests';
import { isError } from './serverError';
import type { Thunk } from './state';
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

const storageKey = 'SESSION';
let storedSession: SecurityHeaderModel = {};
const getUpdateTime = ({ lastUpdateTime = '' }: SecurityHeaderModel) => Date.parse(lastUpdateTime) || 0;
/** Every call updates the time, but the slow secure store only once a minute. */
const storeSession = (header: SecurityHeaderModel) => {
  const isSame = header.sessionId === storedSession.sessionId && header.sessionToken === storedSession.sessionToken;
  if (isSame && getUpdateTime(header) - getUpdateTime(storedSession) < 60_000) return;
  storedSession = header;
  if (header.sessionId) secureStorage.set(storageKey, JSON.stringify(header)).catch(() => undefined);
  else void removeSession();
};
export const removeSession = () => {
  storedSession = {};
  return secureStorage.remove(storageKey).catch(() => undefined);
};

type SessionCallback = (failure?: Failure) => void;
let waitingCalls: readonly SessionCallback[] = [];
const notifyWaitingCalls = (failure?: Failure) => {
  const callbacks = waitingCalls;
  waitingCalls = [];
  for (const callback of callbacks) callback(failure);
};

/** Sets and stores the session; an empty one clears it. */
export const setSecurityHeader = (session: SecurityHeaderModel) => {
  const header = { lastUpdateTime: new Date().toISOString(), ...session };
  storeSession(header);
  // Signing in also releases calls that wait for a silent login
  if (header.sessionId) notifyWaitingCalls();
  return SET_SECURITY_HEADER(header);
};

let sessionRestore: Promise<unknown> | undefined;
/** The promise that restores user and session. */
export const setSessionRestore = (load: Promise<unknown>) => {
  sessionRestore = load.catch(() => undefined);
};
/** Await this before early requests, which would otherwise replace the stored session. */
export const waitForSessionRestore = () => sessionRestore;

/** Restores the stored session if it belongs to the restored user. */
export const loadSession = (): Thunk<Promise<void>> => async (dispatch, getState) => {
  // Old versions stored it unencrypted
  void remove('SECURITY_HEADER');
  const header: SecurityHeaderModel = JSON.parse((await secureStorage.get(storageKey)) ?? '{}');
  if (header.sessionId && isSameId(header.userId, getState().SessionTracer.user.authData.userId)) {
    storedSession = header;
    dispatch(SET_SECURITY_HEADER(header));
  }
};

/** Signs in as the current user and sets the session. Injected, since its module imports this one. */
let autoLogin: () => Thunk<Promise<{ readonly failure?: Failure }>> = () => async () => ({});
export const setAutoLogin = (createThunk: typeof autoLogin) => {
  autoLogin = createThunk;
};

const isValidSession = (header: SecurityHeaderModel) => {
  const { sessionId, sessionToken, lastUpdateTime } = header;
  const isSet = [sessionId, sessionToken].every((text) => text && text !== '0');
  return isSet && !!lastUpdateTime && !isIdle(header);
};

let isValidating = false;

/** Renews a valid session, or else signs in silently. Returns the failure, if any. Concurrent calls share one login. */
export const validateAndLogin = (): Thunk<Promise<Failure | undefined>> => async (dispatch, getState) => {
  const { sessionId, sessionToken, userId, ...header } = getState().SessionTracer.securityHeader;
  if (isValidSession({ sessionId, sessionToken, ...header })) {
    dispatch(setSecurityHeader({ sessionId, sessionToken, userId }));
    return undefined;
  }
  if (isValidating)
    return new Promise((done) => {
      waitingCalls = [done, ...waitingCalls];
    });
  isValidating = true;
  let failure: Failure | undefined;
  try {
    dispatch(setSecurityHeader({}));
    ({ failure } = await dispatch(autoLogin()));
    if (failure && failure !== 'noResponse') ({ failure } = await dispatch(autoLogin()));
  } catch {
    failure = 'noResponse';
  }
  isValidating = false;
  notifyWaitingCalls(failure);
  return failure;
};

const sessionErrors = [
  'ErrorCodeAllSecurityHeaderEmptyError',
  'ErrorCodeAllSecurityHeaderSesssionTokenEmptyError',
  'ErrorCodeAllAuthenticationError',
] as const;

/** If true, a retry of the call uses a new session. */
export const isSessionExpired = (failure?: Failure) => isError(failure, ...sessionErrors);

/**
 * Sends a call in a valid session. If the server rejects the session, the next call signs in again. Use `queryApi` unless
 * the call needs what the session has loaded, such as its basket.
 */
export const API_CALL =
  <Data, Arguments = undefined>(
    call: (args: Arguments, header: SecurityHeaderModel) => Promise<Reply<Data>>,
    args?: Arguments,
  ): Thunk<Promise<Reply<Data>>> =>
  async (dispatch, getState) => {
    const startedAt = Date.now();
    const failure = await dispatch(validateAndLogin());
    // Offline: the call would only time out as well
    if (failure === 'noResponse' && Date.now() - startedAt > 30_000) return { failure };
    const { securityHeader } = getState().SessionTracer;
    const send = () => call(args as Arguments, securityHeader);
    const first = await send();
    const belongsToOtherUser = isError(first.failure, 'BasketBelongsToOtherUserError');
    const reply = belongsToOtherUser && (await reopenBookings(securityHeader)) ? await send() : first;
    if (!isSessionExpired(reply.failure)) return reply;
    // Ignore late rejections of a session that has been replaced
    const isCurrent = getState().SessionTracer.securityHeader.sessionId === securityHeader.sessionId;
    if (isCurrent) dispatch(setSecurityHeader({}));
    // Without a session, return the login's error
    return failure ? { failure } : reply;
  };

/**
 * Like API_CALL, but sends the call again in a new session if the server rejected the old one. Safe for payments, too,
 * since a rejected call has changed nothing.
 */
export const queryApi =
  <Data, Arguments = undefined>(
    call: (args: Arguments, header: SecurityHeaderModel) => Promise<Reply<Data>>,
    args?: Arguments,
  ): Thunk<Promise<Reply<Data>>> =>
  async (dispatch) => {
    const reply = await dispatch(API_CALL(call, args));
    return isSessionExpired(reply.failure) ? dispatch(API_CALL(call, args)) : reply;
  };
