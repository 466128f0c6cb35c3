import accounts from './accounts';
import type { Area } from './api';
import bank from './bank';
import campaigns from './campaigns';
import door from './door';
import doorRecords from './doorRecords';
import flightBooking from './flightBooking';
import flightPrices from './flightPrices';
import flightSearch from './flightSearch';
import pages from './pages';
import payments from './payments';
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
  flightBooking,
  bank,
  campaigns,
  pages,
  payments,
  pictures,
  door,
  doorRecords,
];
