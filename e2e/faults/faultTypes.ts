import type { Route } from '@playwright/test';
import { corruptReply } from './corruptReply';

const refuse = (Name: string) => (route: Route) =>
  route.fulfill({
    status: 400,
    json: { Name, Message: '', Type: 'ErrorCodeAll', InnerErrors: null, ShowDetails: false },
  });
const dropConnection = (route: Route) => route.abort('connectionreset');
const html = '<html><body><h1>502 Bad Gateway</h1></body></html>';

interface FaultType {
  /** How long retries fail too, in milliseconds. */
  readonly lasts?: number;
  /** For data changes only. */
  readonly isForChanges?: boolean;
  /** `which`: index of the field to corrupt. May return details as text. */
  readonly respond?: (route: Route, isFirst: boolean, which: number) => Promise<unknown>;
}
/** Failures of a call or tap. */
export const faultTypes: { readonly [name: string]: FaultType } = {
  // No reply for ten seconds, then the network is back
  silence: { lasts: 10_000, respond: dropConnection },
  // No reply for longer than the client retries
  dead: { lasts: 75_000, respond: dropConnection },
  // The request succeeds, but the reply is lost
  lost: {
    lasts: 10_000,
    isForChanges: true,
    respond: async (route, isFirst) => {
      if (isFirst) await route.fetch();
      await dropConnection(route);
    },
  },
  // A gateway error
  html: { respond: (route) => route.fulfill({ status: 502, contentType: 'text/html', body: html }) },
  // Succeeds with an empty response
  empty: {
    respond: async (route) => {
      await route.fetch();
      await route.fulfill({ status: 200, body: '' });
    },
  },
  // A list that is null, a field of another type
  null: { respond: corruptReply('no list') },
  type: { respond: corruptReply('another type') },
  refused: { respond: refuse('UnknownError') },
  session: { respond: refuse('AuthenticationError') },
  // The reply takes eight seconds; the user goes back and does something else
  late: {},
  // A double tap
  twice: {},
};
export const lateReplyDelay = 8000;

const reads = [
  /\/(meta|analytics|pricemessage)\/(?!contact)/i,
  /\/(get|check|query|validate|search|quote|installments|BusTrip|flightPassengers|pointHistory)[^/]*$/i,
  /\/(creditCardPoints|storedCardPoints|AnonymousLogin|InsertLogs)[^/]*$/i,
  /\/(userDetail|reservations|\w*bookings)$/i,
];
/** All other calls count as changes. */
export const isReadCall = (call: string) => reads.some((some) => some.test(call));
