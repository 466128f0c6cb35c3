import { ACTIVITY_INDICATOR } from './activity';
import { showMessage } from './popups';
import { isNetworkLost } from './requests';
import type { Thunk } from './state';

let overlayCount = 0;
/** Returns a function that hides the overlay. */
export const showBusyOverlay = (): Thunk<() => void> => (dispatch) => {
  overlayCount += 1;
  dispatch(ACTIVITY_INDICATOR(true));
  let isOn = true;
  return () => {
    if (!isOn) return;
    isOn = false;
    overlayCount -= 1;
    if (!overlayCount) dispatch(ACTIVITY_INDICATOR(false));
  };
};

/** A reusable busy overlay. Offline, it closes after 10 seconds with a message. */
const createBusyOverlay = (): Thunk<{ readonly show: () => void; readonly stop: () => void }> => (dispatch) => {
  let seconds = 0;
  let hideOverlay: (() => void) | undefined;
  const show = () => {
    if (hideOverlay) return;
    seconds = 0;
    hideOverlay = dispatch(showBusyOverlay());
  };
  const hide = () => {
    hideOverlay?.();
    hideOverlay = undefined;
  };
  const timer = setInterval(() => {
    // Counts ticks, since timers pause while the app is in the background
    seconds += 1;
    if (!hideOverlay || !isNetworkLost() || seconds < 10) return;
    hide();
    dispatch(showMessage('ErrorCodeAllInternetConnectionError'));
  }, 1000);
  show();
  return {
    show,
    stop: () => {
      clearInterval(timer);
      hide();
    },
  };
};

const runningSubmits = new Map<string, () => void>();
/**
 * Shows the busy overlay while an action runs. Actions with the same `submitKey` run once at a time: a second tap
 * returns undefined and shows the overlay again if it was hidden offline.
 */
export const withBusyOverlay =
  <Result>(thunk: Thunk<Promise<Result>>, submitKey = ''): Thunk<Promise<Result | undefined>> =>
  async (dispatch) => {
    const showAgain = runningSubmits.get(submitKey);
    if (showAgain) return void showAgain();
    const { show, stop } = dispatch(createBusyOverlay());
    if (submitKey) runningSubmits.set(submitKey, show);
    try {
      return await dispatch(thunk);
    } finally {
      stop();
      runningSubmits.delete(submitKey);
    }
  };
