import type * as Phone from './apple';

/** No-op: browsers count as Android, which has no Apple sign-in. */
export const appleSignIn: typeof Phone.appleSignIn = async () => undefined;
