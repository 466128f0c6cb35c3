import accounts from './accounts';
import type { Area } from './api';
import door from './door';
import pages from './pages';
import pictures from './pictures';
import reference from './reference';

/** Each area answers its own paths. */
export const areas: readonly Area[] = [accounts, reference, pages, pictures, door];
