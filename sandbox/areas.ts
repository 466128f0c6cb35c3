import accounts from './accounts';
import type { Area } from './api';
import campaigns from './campaigns';
import door from './door';
import doorRecords from './doorRecords';
import flightPrices from './flightPrices';
import flightSearch from './flightSearch';
import pages from './pages';
import pictures from './pictures';
import places from './places';
import reference from './reference';

/** Each area answers its own paths. */
export const areas: readonly Area[] = [
  accounts,
  reference,
  places,
  flightSearch,
  flightPrices,
  campaigns,
  pages,
  pictures,
  door,
  doorRecords,
];
