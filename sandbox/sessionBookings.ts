import { type Call, type HttpResponse, throwApiError } from './api';
import { addBooking, type Booking, changeState, getBookings, isBought, isUnpaid, type NewBooking } from './bookings';
import { keyedStore } from './keyedStore';
import { getReplyForm } from './replyForms';
import { runOnce } from './runOnce';
import { takeScenario } from './scenarios';
import { isEnded } from './sessions';

/** The booking that each session has started or loaded last. Payments apply to it, since they don't name a booking. */
const activeBookingIds = keyedStore('activeBookings', () => ({}) as Record<string, number>);
/** Bookings that a session has opened by code and surname. */
const openedBookingIds = keyedStore('opened', () => ({}) as Record<string, readonly number[]>);

/** Holds seats, rooms or fares for this session and releases those it held before. */
export function startBooking(call: Call<unknown>, parts: NewBooking): Booking {
  const { key, session } = call;
  const before = findActiveBooking(call);
  if (before?.state === 'held') changeState(before, 'cancelled', 'another choice');
  const booking = addBooking(key, {
    owner: session.traveller?.id,
    device: session.device,
    sessionId: session.id,
    ...parts,
  });
  activeBookingIds(key)[session.id] = booking.id;
  return booking;
}

export const findActiveBooking = ({ key, session }: Call<unknown>): Booking | undefined =>
  getBookings(key).find(({ id }) => id === activeBookingIds(key)[session.id]);
/** A session renewed after an idle hour has no booking, so the client searches again. */
export const getActiveBooking = (call: Call<unknown>): Booking =>
  findActiveBooking(call) ?? throwApiError('ErrorCodeAll', 'SessionInvalidAutomaticSearchError');
/** Returns the booking to complete: the active one, whatever id the request has. */
export function getBookingToComplete(call: Call<unknown>, kind: Booking['kind']): Booking {
  const active = findActiveBooking(call);
  return active?.kind === kind ? active : throwApiError(...getReplyForm(call.headers).lostBasketError);
}
/** Some servers refuse to complete a purchase again. */
export function rejectRepeatedCompletion({ headers }: Call<unknown>) {
  const { repeatedCompletionError } = getReplyForm(headers);
  if (repeatedCompletionError) throwApiError('ErrorCodePayment', repeatedCompletionError);
}
export function completeOnce(call: Call<unknown>, booking: Booking, work: () => HttpResponse) {
  if (isBought(booking)) rejectRepeatedCompletion(call);
  return runOnce(call, booking, work);
}
export function setActiveBooking({ key, session }: Call<unknown>, booking: Booking) {
  activeBookingIds(key)[session.id] = booking.id;
  // The traveller may have signed in after the original session expired
  if (isUnpaid(booking)) booking.owner ??= session.traveller?.id;
}
/** Transfers the active booking to a new session, and an unpaid one to the member who has signed in. */
export function transferBooking(key: string, from: string | undefined, to: { id: string; traveller?: { id: number } }) {
  const id = activeBookingIds(key)[from ?? ''];
  const booking = id === undefined ? undefined : getBookings(key).find((one) => one.id === id);
  if (!booking) return 0;
  activeBookingIds(key)[to.id] = booking.id;
  if (to.traveller && isUnpaid(booking)) booking.owner = to.traveller.id;
  return booking.id;
}

/** Ignores case and accents, which people often leave out. */
const normalizeName = (name = '') => name.trim().toLocaleUpperCase('tr').normalize('NFD').replace(/\p{M}/gu, '');
/** Whether the guest of this session made the booking. Some servers refuse it to other sessions of the same device. */
const isGuestsOwn = ({ session, headers }: Call<unknown>, { device, sessionId }: Booking) =>
  device !== '' &&
  device === session.device &&
  (sessionId === session.id || isEnded(sessionId) || !getReplyForm(headers).hasGuestIds);
/** Whether the session may read the booking: it is buying it, has opened it by code, or belongs to its owner. */
export const canAccess = (call: Call<unknown>, booking: Booking) => {
  const { key, session } = call;
  const { id, owner } = booking;
  return (
    activeBookingIds(key)[session.id] === id ||
    !!openedBookingIds(key)[session.id]?.includes(id) ||
    (owner ? owner === session.traveller?.id : isGuestsOwn(call, booking))
  );
};
/** Finds a booking that belongs to the caller, or that one of its codes and a surname open. */
export function findBooking(
  call: Call<unknown>,
  basketId: unknown,
  by?: { readonly code?: string; readonly lastName?: string },
  kind?: Booking['kind'],
): Booking {
  const { key, session } = call;
  const all = getBookings(key).filter((one) => !kind || one.kind === kind);
  if (by?.code) {
    const found = all.find(
      ({ codes, travellers }) =>
        codes.includes(by.code!.trim().toUpperCase()) &&
        travellers.some(({ LastName }) => normalizeName(LastName) === normalizeName(by.lastName)),
    );
    if (!found) return throwApiError('ErrorCodeAll', 'BasketDoesNotExist');
    openedBookingIds(key)[session.id] = [...(openedBookingIds(key)[session.id] ?? []), found.id];
    return found;
  }
  const found = all.find(({ id }) => id === Number(basketId)) ?? throwApiError('ErrorCodeAll', 'BasketDoesNotExist');
  return canAccess(call, found) ? found : throwApiError('ErrorCodeAll', 'BasketBelongsToOtherUserError');
}

export interface BasketQuery {
  readonly basketId?: number | null;
  readonly bookingCode?: { readonly code?: string; readonly lastName?: string };
}
/** Members see these flights in their trips, also once they have expired. */
const canBePaidLater = ({ flight, codes }: Booking) =>
  codes.length > 0 && !!flight?.products.every(({ IsReservable }) => IsReservable);
/** Whether the buyer has opened the bank's page for another booking since. */
const wasLeft = ({ key, bankOpened = Number.POSITIVE_INFINITY }: Booking) =>
  getBookings(key).some((other) => (other.bankOpened ?? 0) > bankOpened);
/** Scenario: `unpaidHidden`. */
function checkLoadable(call: Call<unknown>, booking: Booking) {
  if (canBePaidLater(booking)) return;
  if (booking.state === 'expired') throwApiError('ErrorCodeAll', 'ReservationCanceledError');
  if (!isUnpaid(booking) || booking.payments.length) return;
  const isHidden = getReplyForm(call.headers).hidesLeftBaskets && wasLeft(booking);
  if (isHidden || takeScenario(call, 'unpaidHidden')) throwApiError('ErrorCodeAll', 'BasketDoesNotExist');
}
/** Loads a booking, which becomes the session's active one. */
export function loadBooking(call: Call<BasketQuery>, kind: Booking['kind']): Booking {
  const booking = findBooking(call, call.body.basketId, call.body.bookingCode, kind);
  checkLoadable(call, booking);
  setActiveBooking(call, booking);
  return booking;
}
