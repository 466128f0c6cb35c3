import { ACTIVITY_INDICATOR } from './activity';
import { showMessage } from './popups';
import { isNetworkLost } from './requests';
import type { Step } from './state';

let covers = 0;
/** Covers the screen until the result is called. */
export const cover = (): Step<() => void> => (dispatch) => {
  covers += 1;
  dispatch(ACTIVITY_INDICATOR(true));
  let isOn = true;
  return () => {
    if (!isOn) return;
    isOn = false;
    covers -= 1;
    if (!covers) dispatch(ACTIVITY_INDICATOR(false));
  };
};

/** Covers the screen, again when it is told to. Without a network it lets go after 10 seconds, with a word. */
const coverAgain = (): Step<{ readonly again: () => void; readonly end: () => void }> => (dispatch) => {
  let seconds = 0;
  let uncover: (() => void) | undefined;
  const again = () => {
    if (uncover) return;
    seconds = 0;
    uncover = dispatch(cover());
  };
  const letGo = () => {
    uncover?.();
    uncover = undefined;
  };
  const watch = setInterval(() => {
    // Counted, not read from the clock: a phone sleeps while the traveller is in another app
    seconds += 1;
    if (!uncover || !isNetworkLost() || seconds < 10) return;
    letGo();
    dispatch(showMessage('ErrorCodeAllInternetConnectionError'));
  }, 1000);
  again();
  return {
    again,
    end: () => {
      clearInterval(watch);
      letGo();
    },
  };
};

const underWay = new Map<string, () => void>();
/**
 * Covers the screen while a step runs. `submit` names what may be sent once at a time: a second press sends nothing and
 * gives undefined, but covers again a screen that was let go because there is no network.
 */
export const busily =
  <Result>(step: Step<Promise<Result>>, submit = ''): Step<Promise<Result | undefined>> =>
  async (dispatch) => {
    const running = underWay.get(submit);
    if (running) return void running();
    const { again, end } = dispatch(coverAgain());
    if (submit) underWay.set(submit, again);
    try {
      return await dispatch(step);
    } finally {
      end();
      underWay.delete(submit);
    }
  };
