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

const underWay = new Set<string>();
/**
 * Covers the screen while a step runs. `submit` names what may be sent once at a time: a second press does nothing and
 * gives undefined. Without a network the screen is free again after 10 seconds, with a word, while the step goes on.
 */
export const busily =
  <Result>(step: Step<Promise<Result>>, submit?: string): Step<Promise<Result | undefined>> =>
  async (dispatch) => {
    if (submit && underWay.has(submit)) return;
    if (submit) underWay.add(submit);
    const uncover = dispatch(cover());
    const letGo = () => {
      if (!isNetworkLost()) return;
      clearInterval(watch);
      uncover();
      dispatch(showMessage('ErrorCodeAllInternetConnectionError'));
    };
    let watch: ReturnType<typeof setInterval> | undefined;
    const patience = setTimeout(() => {
      watch = setInterval(letGo, 1000);
      letGo();
    }, 10_000);
    try {
      return await dispatch(step);
    } finally {
      clearTimeout(patience);
      clearInterval(watch);
      uncover();
      if (submit) underWay.delete(submit);
    }
  };
