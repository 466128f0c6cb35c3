import type * as Phone from './lasting';

// Over plain http a browser encrypts nothing, and secrets aren't stored in the open
export const isLasting: typeof Phone.isLasting = !!globalThis.crypto?.subtle;
