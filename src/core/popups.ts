import { type AlertButton, type AlertOptions, showAlert } from '@/platform/alert';
import { getLanguage, lastText, textsThere } from './dictionary';
import type { Step } from './state';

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
  buttons: [{ text: lastText('AutomatedOfferMasterYes') ?? 'Tamam' }],
  type: PopupType.AlertPopup,
  options: {},
  ...description,
});

export const afterInteractions = (step: () => void) => {
  // Some browsers lack it
  if ('requestIdleCallback' in globalThis) requestIdleCallback(step, { timeout: 1000 });
  else setTimeout(step);
};

/** Shows the popup as the platform's alert once the screen has settled. Nothing waits for it. */
export const AlertPopup = ({ title, message, buttons, options }: PopupModel) => {
  const { cancelable = true, onDismiss } = options;
  const own = buttons.map(({ text, onPress }) => ({
    text,
    onPress: async () => {
      await onPress?.();
      await onDismiss?.();
    },
  }));
  afterInteractions(() => setTimeout(() => showAlert(title, message, own, { cancelable, onDismiss }), 100));
};

/** Only alerts have a presenter: a popup of another type shows nothing. */
export const showPopup = (description: Partial<PopupModel>) => {
  const popup = PopupModel(description);
  if (popup.type === PopupType.AlertPopup) AlertPopup(popup);
};

/** Runs a step that speaks, as soon as the texts are there. */
const speak =
  (step: Step): Step =>
  (dispatch, getState) => {
    if (getState().StaticData.languages.isFilled) dispatch(step);
    else void dispatch(textsThere()).then(() => dispatch(step));
  };
/** A popup with the text of a key. */
export const showMessage = (key: string, popup: Partial<PopupModel> = {}): Step =>
  speak((dispatch) => showPopup({ ...popup, message: dispatch(getLanguage(key)) ?? '' }));
/** For a popup whose one button leads on. */
export const leadOn =
  (step: Step<unknown>): Step<Partial<PopupModel>> =>
  (dispatch) => ({
    buttons: [{ text: dispatch(getLanguage('MasterOkayTamamUppercase')) ?? '', onPress: () => void dispatch(step) }],
    options: { cancelable: false },
  });
/** A question; its texts are given by their keys, and `agreed` follows a yes. `about` stands above: what it is about. */
export const confirm = (key: string, no: string, yes: string, agreed: () => unknown, about = ''): Step =>
  speak((dispatch) => {
    const text = (name: string) => dispatch(getLanguage(name)) ?? '';
    const message = about ? `${about}\n\n${text(key)}` : text(key);
    showPopup({ message, buttons: [{ text: text(no) }, { text: text(yes), onPress: agreed }] });
  });
