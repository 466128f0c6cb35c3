import type * as Phone from './social';

/** No-op: in browsers, the provider keeps its own session. */
export const signOutFromProvider: typeof Phone.signOutFromProvider = async () => undefined;
