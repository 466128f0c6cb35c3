import type * as Phone from './swipeBack';

/** No-op: a browser's swipe back changes the history, which calls the back button's listeners. */
export const useSwipeBack: typeof Phone.useSwipeBack = () => undefined;
