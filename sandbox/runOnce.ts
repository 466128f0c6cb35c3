import { createHash } from 'node:crypto';
import type { Call, HttpResponse } from './api';
import type { Booking } from './bookings';

const pendingReplies = new Map<string, Promise<HttpResponse>>();
/**
 * Makes an operation idempotent: repeated requests get the first response, even after a restart. Failed operations can
 * be retried. `about` distinguishes operations on the same booking.
 */
export function runOnce(
  { key, path }: Call<unknown>,
  { id, replies }: Booking,
  work: () => HttpResponse | Promise<HttpResponse>,
  about: unknown = '',
): Promise<HttpResponse> {
  const what = `${path} ${createHash('sha256').update(JSON.stringify(about)).digest('base64url')}`;
  const done = replies[what];
  if (done) return Promise.resolve(done);
  const name = `${key} ${id} ${what}`;
  let reply = pendingReplies.get(name);
  if (!reply) {
    reply = Promise.resolve().then(work);
    pendingReplies.set(name, reply);
    reply.then(
      (first) => {
        replies[what] = structuredClone(first);
        pendingReplies.delete(name);
      },
      () => pendingReplies.delete(name),
    );
  }
  return reply;
}
