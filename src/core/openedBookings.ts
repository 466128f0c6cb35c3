import type { Reply, SecurityHeaderModel } from './requests';

interface Search {
  readonly bookingCode?: string;
  readonly lastName?: string;
}
interface OpenedBooking {
  readonly code: string;
  readonly reopen: (header: SecurityHeaderModel) => Promise<Reply<unknown>>;
}
/** Bookings opened by code and surname since the app started. The server grants access per session. */
let openedBookings: readonly OpenedBooking[] = [];
export const clearOpenedBookings = () => {
  openedBookings = [];
};

/** Wraps a call that finds a booking by code and surname, to repeat it in later sessions. */
export const withReopening =
  <Given extends Search, Data>(call: (search: Given, header: SecurityHeaderModel) => Promise<Reply<Data>>) =>
  async (search: Given, header: SecurityHeaderModel): Promise<Reply<Data>> => {
    const reply = await call(search, header);
    const { bookingCode: code, lastName } = search;
    if (reply.data && code && lastName)
      openedBookings = [
        ...openedBookings.filter((other) => other.code !== code),
        { code, reopen: (next) => call(search, next) },
      ];
    return reply;
  };

/** Reopens the bookings in a new session; false if none could be opened. */
export async function reopenBookings(header: SecurityHeaderModel): Promise<boolean> {
  let isOpen = false;
  for (const { reopen } of openedBookings) isOpen = !(await reopen(header)).failure || isOpen;
  return isOpen;
}
