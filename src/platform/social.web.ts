import type * as Phone from './social';

/** In the browser the provider's own page keeps its sign-in. */
export const signOutSocially: typeof Phone.signOutSocially = async () => undefined;
