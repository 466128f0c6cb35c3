/*
 * Turns failures into popups for users and log entries for the server. Failed calls enter through
 * `handleApiError`, UI errors through `handleUIErrors`, and uncaught errors through the hooks that
 * `attachGlobalJSErrorHandler` registers, which work only once it has been dispatched. Every
 * report passes through `logException`, which adds the session and user before `sendLog` posts it.
 * Popup texts come from the dictionary, so showing one waits for the texts first, while reporting
 * doesn't depend on them.
 */
import { device } from '@/platform/device';
import { onUnhandledError, type UnhandledError } from '@/platform/unhandledErrors';
import { setLormoAnimVisible } from './activity';
import { getLanguage, waitForTexts } from './dictionary';
import { resetRoute, startNewSearch } from './navigation';
import { isPaying } from './paymentLock';
import { afterInteractions, getContinueButton, type PopupModel, showPopup } from './popups';
import type { Id } from './reply';
import { type Failure, onUnreadableReply, post, type SecurityHeaderModel } from './requests';
import { getErrorCode, needsNewSearch, type Error as ServerError, UnknownError } from './serverError';
import { API_CALL, waitForSessionRestore } from './session';
import { APPLICATION_VERSION, URL_LOG } from './settings';
import type { Thunk } from './state';
import { DeviceType } from './user';

/**
 * These numbers are sent as `ExceptionType`, so changing one changes the meaning of reports for
 * whoever reads them.
 */
export const EXCEPTION_TYPE = { ApiErrors: 0, UIErrors: 1, JSErrors: 2, Unknown: 3 } as const;

/** `message` is JSON, `className` the name of the reporting function. */
export interface ExceptionModel {
  readonly type: number;
  readonly message: string;
  readonly className: string;
  /**
   * Filled in by `logException`, which overrides a value given by its caller.
   */
  readonly sessionId: string;
}
/**
 * The given fields are spread last, so a field explicitly set to undefined replaces its default.
 */
export const ExceptionModel = (fields: Partial<ExceptionModel> = {}): ExceptionModel => ({
  type: EXCEPTION_TYPE.Unknown,
  message: '',
  className: '',
  sessionId: '',
  ...fields,
});
export interface LogModel {
  readonly userId: Id;
  readonly deviceType: number;
  readonly appVersion: string;
  readonly osVersion: string;
  readonly errors: readonly ExceptionModel[];
}
export const LogModel = (userId: Id, errors: LogModel['errors']): LogModel => ({
  userId,
  deviceType: DeviceType,
  appVersion: APPLICATION_VERSION,
  osVersion: device.osVersion,
  errors,
});

/**
 * Maps the model to the key names of the request. A test matches the start of the serialized body,
 * so the order of the first keys matters too.
 */
export const sendLog = ({ log }: { readonly log: LogModel }, header: SecurityHeaderModel) =>
  post(URL_LOG, header, {
    // A string, unlike in other requests
    AppVersion: APPLICATION_VERSION,
    UserId: log.userId,
    DeviceType: log.deviceType,
    OSVersion: log.osVersion,
    Errors: log.errors.map(({ sessionId, className, message, type }) => ({
      SessionId: sessionId,
      ExceptionClassName: className,
      Message: message,
      ExceptionType: type,
    })),
  });

/** Failed reports aren't retried. */
export const logException =
  (exception: Partial<ExceptionModel>): Thunk<Promise<void>> =>
  async (dispatch, getState) => {
    // The state is read only after this wait, so an error early in the start is reported with the
    // restored session and user.
    await waitForSessionRestore();
    const { securityHeader, user } = getState().SessionTracer;
    const entry = ExceptionModel({ ...exception, sessionId: securityHeader.sessionId ?? '' });
    const log = LogModel(user.authData.userId, [entry]);
    // A failed request resolves here. Callers drop this promise, so a rejection would count as
    // unhandled and could be reported again by `onRejection`.
    await dispatch(API_CALL(sendLog, { log })).catch(() => undefined);
  };

/**
 * `||` rather than `??`, so an empty text also gives way to the built-in one.
 */
const getUnknownErrorText: Thunk<string> = (dispatch) =>
  dispatch(getLanguage('ErrorCodeAllUnknownError')) || 'Bilinmeyen bir hata ile karşılaşıldı..';
export const showUnknownError = (): Thunk<Promise<void>> => async (dispatch) => {
  await dispatch(waitForTexts());
  showPopup({ message: dispatch(getUnknownErrorText) });
};

/** Expired sessions aren't worth a report. */
const unreportedCodes = new Set([
  'ErrorCodeAllSecurityHeaderEmptyError',
  'ErrorCodeAllSecurityHeaderSesssionTokenEmptyError',
]);
/** The text of an error, if there is one for users. */
export const getErrorText =
  (error: ServerError): Thunk<string> =>
  (dispatch) =>
    (dispatch(getLanguage(getErrorCode(error))) ?? '') + (error.showDetails ? error.message : '');
/** Whether users can read the reason. For pages that offer a retry instead. */
export const hasErrorText =
  (failure: Failure): Thunk<boolean> =>
  (dispatch) =>
    failure !== 'noResponse' && !!dispatch(getErrorText(failure));

/**
 * Shows and reports the error of a call. If a new search is needed, the button starts it. `callerName`: the function
 * that made the call.
 */
export const handleApiError =
  (failure: Failure, callerName: string, popupExtras: Partial<PopupModel> = {}, silent = false): Thunk<Promise<void>> =>
  async (dispatch) => {
    // 'noResponse' is a plain string without a code or message, so an error object stands in for
    // the text lookup and the report.
    const error = failure === 'noResponse' ? UnknownError : failure;
    if (!silent) {
      await dispatch(waitForTexts());
      // `getErrorText` returns '' for an error with neither a text nor details to show, and the
      // general text replaces it.
      const message = dispatch(getErrorText(error)) || dispatch(getUnknownErrorText);
      const searchButton = needsNewSearch(failure) ? dispatch(getContinueButton(startNewSearch())) : undefined;
      // Later spreads win: the search button overrides a button setting in `popupExtras`, and
      // `message` can't be overridden. Spreading undefined adds nothing.
      showPopup({ ...popupExtras, ...searchButton, message });
    }
    // Comes after the popup, so these errors are still shown.
    if (unreportedCodes.has(getErrorCode(error))) return;
    const { ApiErrors: type } = EXCEPTION_TYPE;
    // Not awaited, so the caller continues without waiting for the report to be sent.
    void dispatch(logException({ type, message: JSON.stringify(error), className: callerName }));
  };

export const handleUIErrors =
  (error?: { readonly message: string } | null, info?: unknown, silent = false): Thunk =>
  (dispatch) => {
    dispatch(setLormoAnimVisible(false));
    // Waits for running interactions and then another 600 ms before asking for the popup. `silent`
    // skips only the popup, not the report.
    if (!silent) afterInteractions(() => setTimeout(() => dispatch(showUnknownError()), 600));
    const message = JSON.stringify({ error: error?.message ?? 'error object is null in UI exception', trace: info });
    void dispatch(logException({ type: EXCEPTION_TYPE.UIErrors, message, className: 'UNKNOWN' }));
  };

const reportFailure =
  (failure: UnhandledError, isFatal: boolean): Thunk =>
  (dispatch) => {
    const fallbackMessage = 'error object is null in promise exception';
    // Anything can be thrown, not just errors. A rejection with the string 'x' has no `message` or
    // `stack`, so `error` becomes 'x' and `trace` the fallback; with null, both become the
    // fallback.
    const { message: error = failure ? `${failure}` : fallbackMessage, stack: trace = fallbackMessage } = failure ?? {};
    const message = JSON.stringify({ error, trace, isFatal });
    void dispatch(logException({ type: EXCEPTION_TYPE.JSErrors, message, className: 'UNKNOWN' }));
  };
/** Expected errors of the network, the social sign-in and the secure store. */
const isExpected = (failure: UnhandledError) =>
  !!failure &&
  (`${failure.message}`.includes('Network request failed') ||
    failure.domain === 'com.google.GIDSignIn' ||
    failure.code === 'E_CRYPTO_FAILED' ||
    (!!failure.line && !!failure.sourceURL));

/** Reports uncaught errors, shows a popup and opens the home screen. During a payment, it only reports them. */
export const attachGlobalJSErrorHandler = (): Thunk => (dispatch) => {
  // Failed reports aren't reported in turn, and other calls only once
  const reportedPaths = new Set([URL_LOG]);
  onUnreadableReply((path, reason) => {
    if (reportedPaths.has(path)) return;
    // Noted before the report is dispatched and kept as long as the handler, so ten unreadable
    // replies from one path give one report.
    reportedPaths.add(path);
    const message = JSON.stringify({ error: `${path} can't be read: ${reason}` });
    void dispatch(logException({ type: EXCEPTION_TYPE.ApiErrors, message, className: 'UNKNOWN' }));
  });
  const goHome = () => {
    dispatch(setLormoAnimVisible(false));
    dispatch(resetRoute());
  };
  onUnhandledError({
    onRejection: (failure) => {
      // Checked first, so expected rejections are dropped even during a payment. `onError` has no
      // such filter.
      if (isExpected(failure)) return;
      // Leaving the screen would interrupt the payment, so there is neither navigation nor a
      // popup.
      if (isPaying()) return dispatch(reportFailure(failure, false));
      goHome();
      // The popup and the report follow one second after the route reset. The animation is hidden
      // again in case something showed it in between.
      setTimeout(() => {
        dispatch(setLormoAnimVisible(false));
        void dispatch(showUnknownError());
        dispatch(reportFailure(failure, false));
      }, 1000);
    },
    // Only fatal errors show a popup. Outside a payment, an empty `failure` still opens the home
    // screen but isn't reported.
    onError: (failure, isFatal) => {
      if (isPaying()) return dispatch(reportFailure(failure, isFatal));
      goHome();
      if (isFatal) void dispatch(showUnknownError());
      if (failure) dispatch(reportFailure(failure, isFatal));
    },
  });
};
