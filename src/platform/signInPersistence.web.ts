import type * as Phone from './signInPersistence';

// Web Crypto needs HTTPS, and secrets are never stored unencrypted
export const isSignInPersistent: typeof Phone.isSignInPersistent = !!globalThis.crypto?.subtle;
