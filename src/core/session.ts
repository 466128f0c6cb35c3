import { createAction, createReducer } from '@reduxjs/toolkit';
import { type Failure, isIdle, type Reply, type SecurityHeaderModel } from './requests';
import { isError } from './serverError';
import type { Step } from './state';
import { read, write } from './storage';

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

/** Sets the session and stores it. Two empty texts clear it. */
export const setSecurityHeader = (
  sessionId?: string,
  sessionToken?: string,
  lastUpdateTime = new Date().toISOString(),
) => {
  const header = { sessionId, sessionToken, lastUpdateTime };
  void write(header, 'SECURITY_HEADER');
  return SET_SECURITY_HEADER(header);
};

export const loadSession = (): Step<Promise<void>> => async (dispatch) => {
  const stored = await read<SecurityHeaderModel>('SECURITY_HEADER');
  if (typeof stored?.sessionId !== 'string') return;
  const { sessionId, sessionToken, lastUpdateTime } = stored;
  const isTime = Number.isFinite(Date.parse(`${lastUpdateTime}`));
  dispatch(setSecurityHeader(sessionId, sessionToken, isTime ? lastUpdateTime : undefined));
};

/** Signs in as the current user and sets the session. It is built on this file, so it is handed in at start-up. */
let autoLogin: () => Step<Promise<{ readonly failure?: Failure } | undefined>> = () => async () => undefined;
export const setAutoLogin = (step: typeof autoLogin) => {
  autoLogin = step;
};

const isUsable = (header: SecurityHeaderModel) => {
  const { sessionId, sessionToken, lastUpdateTime } = header;
  const isSet = [sessionId, sessionToken].every((text) => text && text !== '0');
  return isSet && !!lastUpdateTime && !isIdle(header);
};

let isValidating = false;
let waiting: readonly (() => void)[] = [];

/** Renews a usable session and replaces any other by a silent login. Calls that start meanwhile wait for the same one. */
export const validateAndLogin = (): Step<Promise<void>> => async (dispatch, getState) => {
  if (isValidating)
    return new Promise((done) => {
      waiting = [done, ...waiting];
    });
  isValidating = true;
  try {
    const { securityHeader } = getState().SessionTracer;
    if (isUsable(securityHeader)) {
      dispatch(setSecurityHeader(securityHeader.sessionId, securityHeader.sessionToken));
    } else {
      dispatch(setSecurityHeader('', ''));
      const response = await dispatch(autoLogin());
      if (response?.failure && response.failure !== 'silence') await dispatch(autoLogin());
    }
  } catch {
    // The calls go on with the session as it is, and the server refuses them
  }
  isValidating = false;
  const released = waiting;
  waiting = [];
  for (const release of released) release();
};

const sessionErrors = [
  'ErrorCodeAllSecurityHeaderEmptyError',
  'ErrorCodeAllSecurityHeaderSesssionTokenEmptyError',
  'ErrorCodeAllAuthenticationError',
] as const;

/** The road of every call: a valid session first; when the server refuses it, the next call signs in anew. */
export const API_CALL =
  <Data, Arguments = undefined>(
    call: (args: Arguments, header: SecurityHeaderModel) => Promise<Reply<Data>>,
    args?: Arguments,
  ): Step<Promise<Reply<Data>>> =>
  async (dispatch, getState) => {
    await dispatch(validateAndLogin());
    const { securityHeader } = getState().SessionTracer;
    const reply = await call(args as Arguments, securityHeader);
    const isRefused = isError(reply.failure, ...sessionErrors);
    // A late refusal of an old session says nothing about the one that has replaced it
    const isCurrent = getState().SessionTracer.securityHeader.sessionId === securityHeader.sessionId;
    if (isRefused && isCurrent) dispatch(setSecurityHeader('', ''));
    return reply;
  };
