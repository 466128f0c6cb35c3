import type * as Phone from './updates';

/** In the browser a reload brings the newest script. */
export const checkForUpdate: typeof Phone.checkForUpdate = async () => undefined;
