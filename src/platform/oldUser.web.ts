import type * as Phone from './oldUser';

export const getOldUser: typeof Phone.getOldUser = async () => undefined;
