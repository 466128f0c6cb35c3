import type { Route } from '@playwright/test';
import { spoil } from './spoil';

const refuse = (Name: string) => (route: Route) =>
  route.fulfill({
    status: 400,
    json: { Name, Message: '', Type: 'ErrorCodeAll', InnerErrors: null, ShowDetails: false },
  });
const cut = (route: Route) => route.abort('connectionreset');
const html = '<html><body><h1>502 Bad Gateway</h1></body></html>';

export interface Way {
  /** Repeats of the call meet the same for so many milliseconds. */
  readonly lasts?: number;
  /** Not for calls that only read. */
  readonly isForChanges?: boolean;
  /** `which`: of the fields of a reply. The result may be a text that tells more. */
  readonly answer?: (route: Route, isFirst: boolean, which: number) => Promise<unknown>;
}
/** How a call, or a tap, goes wrong. */
export const ways: { readonly [name: string]: Way } = {
  // No reply for ten seconds, then the network is back
  silence: { lasts: 10_000, answer: cut },
  // No reply for longer than the client keeps asking
  dead: { lasts: 75_000, answer: cut },
  // The server does it, but its reply gets lost
  lost: {
    lasts: 10_000,
    isForChanges: true,
    answer: async (route, isFirst) => {
      if (isFirst) await route.fetch();
      await cut(route);
    },
  },
  // A gateway's page
  html: { answer: (route) => route.fulfill({ status: 502, contentType: 'text/html', body: html }) },
  // The server does it and says nothing
  empty: {
    answer: async (route) => {
      await route.fetch();
      await route.fulfill({ status: 200, body: '' });
    },
  },
  // A list that is null, a field of another type
  null: { answer: spoil('no list') },
  type: { answer: spoil('another type') },
  refused: { answer: refuse('UnknownError') },
  session: { answer: refuse('AuthenticationError') },
  // The reply takes eight seconds; the traveller goes back and does something else
  late: {},
  // A tap comes twice
  twice: {},
};
export const lateness = 8000;

const reads = [
  /\/(meta|analytics|pricemessage)\/(?!contact)/i,
  /\/(get|check|query|validate|search|quote|installments|BusTrip|flightPassengers|pointHistory)[^/]*$/i,
  /\/(creditCardPoints|storedCardPoints|AnonymousLogin|InsertLogs)[^/]*$/i,
  /\/(userDetail|reservations|\w*bookings)$/i,
];
/** All calls that don't just read count as changes. */
export const isReading = (call: string) => reads.some((some) => some.test(call));
