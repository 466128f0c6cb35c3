import type * as Phone from './updates';

/** No-op: browsers load the latest version anyway. */
export const checkForUpdate: typeof Phone.checkForUpdate = async () => undefined;
