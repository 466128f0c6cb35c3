import { device } from '@/platform/device';
import { type Failure as Break, onUnhandledFailure } from '@/platform/failures';
import { setLormoAnimVisible } from './activity';
import { getLanguage, textsThere } from './dictionary';
import { resetRoute, searchAnew } from './navigation';
import { isPaying } from './paying';
import { afterInteractions, leadOn, type PopupModel, showPopup } from './popups';
import { type Failure, onUnread, post, type SecurityHeaderModel } from './requests';
import { errorCode, isSearchOver, UnknownError } from './serverError';
import { API_CALL, restored } from './session';
import { APPLICATION_VERSION, URL_LOG } from './settings';
import type { Step } from './state';
import { DeviceType } from './user';

export const EXCEPTION_TYPE = { ApiErrors: 0, UIErrors: 1, JSErrors: 2, Unknown: 3 } as const;

/** `message` is JSON text, `className` the name of the step that reports. */
export interface ExceptionModel {
  readonly type: number;
  readonly message: string;
  readonly className: string;
  readonly sessionId: string;
}
export const ExceptionModel = (fields: Partial<ExceptionModel> = {}): ExceptionModel => ({
  type: EXCEPTION_TYPE.Unknown,
  message: '',
  className: '',
  sessionId: '',
  ...fields,
});
export interface LogModel {
  readonly userId: number;
  readonly deviceType: number;
  readonly appVersion: string;
  readonly osVersion: string;
  readonly errors: readonly ExceptionModel[];
}
export const LogModel = (userId: number, errors: LogModel['errors']): LogModel => ({
  userId,
  deviceType: DeviceType,
  appVersion: APPLICATION_VERSION,
  osVersion: device.osVersion,
  errors,
});

export const sendLog = ({ log }: { readonly log: LogModel }, header: SecurityHeaderModel) =>
  post(URL_LOG, header, {
    // Here it is text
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

/** Reports go out once: one that fails is lost. */
export const logException =
  (exception: Partial<ExceptionModel>): Step<Promise<void>> =>
  async (dispatch, getState) => {
    await restored();
    const { securityHeader, user } = getState().SessionTracer;
    const entry = ExceptionModel({ ...exception, sessionId: securityHeader.sessionId ?? '' });
    const log = LogModel(user.authData.userId, [entry]);
    await dispatch(API_CALL(sendLog, { log })).catch(() => undefined);
  };

export const showUnknownError = (): Step<Promise<void>> => async (dispatch) => {
  await dispatch(textsThere());
  const message = dispatch(getLanguage('ErrorCodeAllUnknownError')) || 'Bilinmeyen bir hata ile karşılaşıldı..';
  showPopup({ message });
};

/** They only say that a session has ended. */
const unreported = new Set([
  'ErrorCodeAllSecurityHeaderEmptyError',
  'ErrorCodeAllSecurityHeaderSesssionTokenEmptyError',
]);
/**
 * Says why a call failed and reports it; where nothing but a new search helps, the button leads there. `callerName` is
 * the name of the step that made it.
 */
export const handleApiError =
  (failure: Failure, callerName: string, popupExtras: Partial<PopupModel> = {}, silent = false): Step<Promise<void>> =>
  async (dispatch) => {
    const error = failure === 'silence' ? UnknownError : failure;
    const code = errorCode(error);
    if (!silent) {
      await dispatch(textsThere());
      const text = (dispatch(getLanguage(code)) ?? '') + (error.showDetails ? (error.message ?? '') : '');
      const wayOn = isSearchOver(failure) ? dispatch(leadOn(searchAnew())) : undefined;
      showPopup({ ...popupExtras, ...wayOn, message: text || JSON.stringify(error) });
    }
    if (unreported.has(code)) return;
    const { ApiErrors: type } = EXCEPTION_TYPE;
    void dispatch(logException({ type, message: JSON.stringify(error), className: callerName }));
  };

/** A failure inside a screen. */
export const handleUIErrors =
  (error?: { readonly message: string } | null, info?: unknown, silent = false): Step =>
  (dispatch) => {
    dispatch(setLormoAnimVisible(false));
    if (!silent) afterInteractions(() => setTimeout(() => dispatch(showUnknownError()), 600));
    const message = JSON.stringify({ error: error?.message ?? 'error object is null in UI exception', trace: info });
    void dispatch(logException({ type: EXCEPTION_TYPE.UIErrors, message, className: 'UNKNOWN' }));
  };

const reportFailure =
  (failure: Break, isFatal: boolean): Step =>
  (dispatch) => {
    const nothing = 'error object is null in promise exception';
    const { message: error = failure ? `${failure}` : nothing, stack: trace = nothing } = failure ?? {};
    const message = JSON.stringify({ error, trace, isFatal });
    void dispatch(logException({ type: EXCEPTION_TYPE.JSErrors, message, className: 'UNKNOWN' }));
  };
/** Failures that belong to the normal work of the network, the social sign-in and the secure store. */
const isExpected = (failure: Break) =>
  !!failure &&
  (`${failure.message}`.includes('Network request failed') ||
    failure.domain === 'com.google.GIDSignIn' ||
    failure.code === 'E_CRYPTO_FAILED' ||
    (!!failure.line && !!failure.sourceURL));

/**
 * Catches what nobody handled: back to the home screen, with a popup and a report. Who pays only has the report, and
 * learns the outcome where he is.
 */
export const attachGlobalJSErrorHandler = (): Step => (dispatch) => {
  onUnread((path, why) => {
    const message = JSON.stringify({ error: `${path} can't be read: ${why}` });
    void dispatch(logException({ type: EXCEPTION_TYPE.ApiErrors, message, className: 'UNKNOWN' }));
  });
  const goHome = () => {
    dispatch(setLormoAnimVisible(false));
    dispatch(resetRoute());
  };
  onUnhandledFailure({
    rejected: (failure) => {
      if (isExpected(failure)) return;
      if (isPaying()) return dispatch(reportFailure(failure, false));
      goHome();
      setTimeout(() => {
        dispatch(setLormoAnimVisible(false));
        void dispatch(showUnknownError());
        dispatch(reportFailure(failure, false));
      }, 1000);
    },
    thrown: (failure, isFatal) => {
      if (isPaying()) return dispatch(reportFailure(failure, isFatal));
      goHome();
      if (isFatal) void dispatch(showUnknownError());
      if (failure) dispatch(reportFailure(failure, isFatal));
    },
  });
};
