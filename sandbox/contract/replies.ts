import { accounts } from './accounts';
import { buses } from './buses';
import type { Replies } from './fields';
import { flights } from './flights';
import { hotels } from './hotels';
import { payments } from './payments';
import { points } from './points';
import { reference } from './reference';
import { trips } from './trips';

/** The fields of each reply that clients can rely on, by the path of the call. */
export const replies: Replies = {
  ...flights,
  ...buses,
  ...hotels,
  ...payments,
  ...trips,
  ...accounts,
  ...points,
  ...reference,
};
