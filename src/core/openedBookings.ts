import { secureStorage } from '@/platform/secureStorage';
import { post, type SecurityHeaderModel } from './requests';

/** Finds a booking by code and surname. */
interface BookingRequest {
  readonly path: string;
  readonly body: object;
}
/** Bookings opened by code and surname since the app started. The server grants access per session. */
let openedBookings: readonly BookingRequest[] = [];
export const clearOpenedBookings = () => {
  openedBookings = [];
};
export const addOpenedBooking = (request: BookingRequest) => {
  const others = openedBookings.filter((other) => JSON.stringify(other) !== JSON.stringify(request));
  openedBookings = [...others, request];
};

/** Reopens the bookings in a new session; false if none could be opened. */
export async function reopenBookings(header: SecurityHeaderModel): Promise<boolean> {
  let isOpen = false;
  for (const { path, body } of openedBookings) isOpen = !(await post(path, header, body)).failure || isOpen;
  return isOpen;
}

// Pending payments need the bookings after a restart, too. Surnames are personal data, so they are stored encrypted.

const storageKey = 'OPENED_BOOKINGS';
const ignoreFailure = () => null;
export const storeOpenedBookings = async () => {
  if (openedBookings.length) await secureStorage.set(storageKey, JSON.stringify(openedBookings)).catch(ignoreFailure);
};
export const restoreOpenedBookings = async () => {
  const stored: readonly BookingRequest[] = JSON.parse(
    (await secureStorage.get(storageKey).catch(ignoreFailure)) ?? '[]',
  );
  for (const request of stored) addOpenedBooking(request);
};
export const removeStoredBookings = () => secureStorage.remove(storageKey).catch(ignoreFailure);
