import type { Reply, SecurityHeaderModel } from './requests';

interface Search {
  readonly bookingCode?: string;
  readonly lastName?: string;
}
interface Opening {
  readonly code: string;
  readonly ask: (header: SecurityHeaderModel) => Promise<Reply<unknown>>;
}
/** The bookings that were opened by code and surname while the app runs: only the session that was told them knows it. */
let opened: readonly Opening[] = [];
export const forgetOpened = () => {
  opened = [];
};

/** A call that finds a booking. Its code and surname, if it has them, are kept for the sessions to come. */
export const opening =
  <Given extends Search, Data>(call: (search: Given, header: SecurityHeaderModel) => Promise<Reply<Data>>) =>
  async (search: Given, header: SecurityHeaderModel): Promise<Reply<Data>> => {
    const reply = await call(search, header);
    const { bookingCode: code, lastName } = search;
    if (reply.data && code && lastName)
      opened = [...opened.filter((other) => other.code !== code), { code, ask: (next) => call(search, next) }];
    return reply;
  };

/** Tells a session what opened them, the latest last; false when that opened nothing. */
export async function openAgain(header: SecurityHeaderModel): Promise<boolean> {
  let isOpen = false;
  for (const { ask } of opened) isOpen = !(await ask(header)).failure || isOpen;
  return isOpen;
}
