import type * as Phone from './apple';

/** The browser counts as an Android phone, and those offer no Apple sign-in. */
export const appleSignIn: typeof Phone.appleSignIn = async () => undefined;
