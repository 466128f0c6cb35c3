import accounts from './accounts';
import type { Area } from './api';
import door from './door';

/** Each area answers its own paths. */
export const areas: readonly Area[] = [accounts, door];
