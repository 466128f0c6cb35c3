import { createObservable } from './observable';

/** Each call creates a new object, so that a repeated text shows again. */
export const currentToast = createObservable<{ readonly text: string } | undefined>(undefined);
export const showToast = (text?: string) => {
  if (text) currentToast.update(() => ({ text }));
};
