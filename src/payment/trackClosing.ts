import { withBusyOverlay } from '@/core/busyOverlay';
import { onNavigation, trackCurrentScreen } from '@/core/navigation';
import type { Thunk } from '@/core/state';

/**
 * Returns a function that waits for a task until the user closes the screen that is current now. It returns undefined if
 * they did. The task goes on in any case.
 */
export const trackClosing = () => {
  const isOpen = trackCurrentScreen();
  return async <Result>(task: Promise<Result>): Promise<Result | undefined> => {
    let stopListening = () => {};
    const closed = new Promise<undefined>((resolve) => {
      stopListening = onNavigation(() => {
        if (!isOpen()) resolve(undefined);
      });
    });
    try {
      const result = isOpen() ? await Promise.race([task, closed]) : undefined;
      return isOpen() ? result : undefined;
    } finally {
      stopListening();
    }
  };
};

/** Shows the busy overlay while an action of the current screen runs. Returns undefined once the user closes the screen. */
export const withOverlayWhileOpen = <Result>(
  thunk: Thunk<Promise<Result>>,
  submitKey?: string,
): Thunk<Promise<Result | undefined>> => {
  const untilClosed = trackClosing();
  return withBusyOverlay((dispatch) => untilClosed(dispatch(thunk)), submitKey);
};
