import { type AlertButton, type AlertOptions, showAlert } from '@/platform/alert';
import { getCurrentText, getLanguage, waitForTexts } from './dictionary';
import type { Thunk } from './state';

export const PopupType = { None: 'None', AlertPopup: 'AlertPopup', ToastPopup: 'ToastPopup' } as const;
export interface PopupModel {
  readonly title: string;
  readonly message: string;
  readonly buttons: readonly AlertButton[];
  readonly type: keyof typeof PopupType;
  readonly options: AlertOptions;
}
export const PopupModel = (description: Partial<PopupModel> = {}): PopupModel => ({
  title: '',
  message: '',
  buttons: [{ text: getCurrentText('AutomatedOfferMasterYes') ?? 'Tamam' }],
  type: PopupType.AlertPopup,
  options: {},
  ...description,
});

export const afterInteractions = (callback: () => void) => {
  // Safari has no requestIdleCallback
  if ('requestIdleCallback' in globalThis) requestIdleCallback(callback, { timeout: 1000 });
  else setTimeout(callback);
};

/** Shows the platform's alert once the app is idle. Returns immediately. */
export const AlertPopup = ({ title, message, buttons, options }: PopupModel) => {
  const { cancelable = true, onDismiss } = options;
  const alertButtons = buttons.map(({ text, onPress }) => ({
    text,
    onPress: async () => {
      await onPress?.();
      await onDismiss?.();
    },
  }));
  afterInteractions(() => setTimeout(() => showAlert(title, message, alertButtons, { cancelable, onDismiss }), 100));
};

/** Only shows alerts; other popup types are ignored. */
export const showPopup = (description: Partial<PopupModel>) => {
  const popup = PopupModel(description);
  if (popup.type === PopupType.AlertPopup) AlertPopup(popup);
};

const whenTextsLoaded =
  (thunk: Thunk): Thunk =>
  (dispatch, getState) => {
    if (getState().StaticData.languages.isFilled) dispatch(thunk);
    else void dispatch(waitForTexts()).then(() => dispatch(thunk));
  };
export const showMessage = (key: string, popup: Partial<PopupModel> = {}): Thunk =>
  whenTextsLoaded((dispatch) => showPopup({ ...popup, message: dispatch(getLanguage(key)) ?? '' }));
/** Popup options with a single OK button. */
export const getContinueButton =
  (thunk: Thunk<unknown>): Thunk<Partial<PopupModel>> =>
  (dispatch) => ({
    buttons: [{ text: dispatch(getLanguage('MasterOkayTamamUppercase')) ?? '', onPress: () => void dispatch(thunk) }],
    options: { cancelable: false },
  });
/** Asks a question. All texts are keys, except `subject`, which is shown above the question. */
export const confirm = (key: string, no: string, yes: string, onConfirm: () => unknown, subject = ''): Thunk =>
  whenTextsLoaded((dispatch) => {
    const text = (name: string) => dispatch(getLanguage(name)) ?? '';
    const message = subject ? `${subject}\n\n${text(key)}` : text(key);
    showPopup({ message, buttons: [{ text: text(no) }, { text: text(yes), onPress: onConfirm }] });
  });
