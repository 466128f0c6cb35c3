import { accounts } from './accounts';
import { buses } from './buses';
import type { Replies } from './fields';
import { flights } from './flights';
import { hotels } from './hotels';
import { payments } from './payments';
import { points } from './points';
import { reference } from './reference';
import { trips } from './trips';

/**
 * The fields of each successful reply that clients can rely on, by the path of the call. The sandbox sends no others.
 *
 * Failures have a status from 400 and `{ Type, Name, Message, InnerErrors, ShowDetails }`. Type and name together are
 * the key of the error's text; the message follows that text if `ShowDetails` is true.
 */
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
