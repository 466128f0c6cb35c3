import type * as Phone from './spoken';

/** Browsers leave it to the reader which marks are read. */
export const spoken: typeof Phone.spoken = (text) => text;
export const toHear: typeof Phone.toHear = () => ({});
