/*
 * Derives a member's earlier travellers and contacts from the bookings instead of storing them
 * separately. Deleting one leaves the bookings untouched and only records a key that hides the
 * person from the lists. Listing and deleting must therefore build exactly the same key for the
 * same person.
 */
import type { Call, RouteHandlers } from './api';
import { type Booking, getBookings, type Person } from './bookings';
import { keyedStore } from './keyedStore';

/** Travellers and contacts that members have deleted from their history. */
const deleted = keyedStore('deletedTravellers', () => ({}) as Record<string, true>);

/**
 * Turns "1990-05-17T00:00:00" into "17/05/1990", the form used in delete requests; a missing date
 * stays empty.
 */
const formatBirthDate = (date = '') => date.slice(0, 10).split('-').reverse().join('/');
/**
 * Upper case under Turkish rules, where "i" becomes "İ", makes spellings that differ only in case
 * the same person.
 */
const getPersonKey = ({ FirstName, LastName, BirthDate = '', CitizenNo = '', Type = 0 }: Partial<Person>) =>
  [FirstName, LastName, BirthDate, CitizenNo, Type].join(' ').toLocaleUpperCase('tr');
const getTravellerKey = (one: Person) => getPersonKey({ ...one, BirthDate: formatBirthDate(one.BirthDate) });
const getContactKey = ({ Email, MobilePhoneNumber }: Partial<Person>) => `${Email} ${MobilePhoneNumber}`;

/**
 * A spread would otherwise let an undefined field of a newer booking overwrite a value found in an
 * older one.
 */
const omitUndefined = (one: object = {}) =>
  Object.fromEntries(Object.entries(one).filter(([, value]) => value !== undefined));

/** Distinct travellers of flights and buses, latest first, with their latest data. */
function getDistinctTravellers(call: Call<unknown>, getKey: (one: Person) => string, isWanted = (_: Person) => true) {
  const { key, traveller } = call;
  const isBooked = ({ kind, owner, state }: Booking) => kind !== 'hotel' && owner === traveller.id && state !== 'held';
  // A Map keeps the position of a key's first entry, so adding data from older bookings doesn't
  // disturb the order. Newer values win; older bookings only fill gaps.
  const found = new Map<string, Person>();
  // Older bookings may add passport data
  for (const { travellers } of getBookings(key).filter(isBooked).reverse())
    for (const one of travellers)
      if (isWanted(one)) found.set(getKey(one), { ...one, ...omitUndefined(found.get(getKey(one))) });
  // The member's id is part of the key, so a deletion affects only that member. It also keeps
  // hiding the person if the same details are booked again.
  return [...found].filter(([name]) => !deleted(key)[`${traveller.id} ${name}`]).map(([, one]) => one);
}

const travellerHistory: RouteHandlers = {
  'POST /v1/accounts/user/flightPassengers': (call) => ({
    body: {
      DistinctPassengers: getDistinctTravellers(call, getTravellerKey).map(
        ({ Email, MobilePhoneNumber, ...traveller }) => traveller,
      ),
      DistinctContacts: getDistinctTravellers(call, getContactKey, ({ IsContact }) => !!IsContact),
    },
  }),
  // Birth dates are sent as "17/05/1990"
  'POST /v1/accounts/user/deletePassengerFromHistory': (call: Call<{ Passenger?: Partial<Person> }>) => {
    // The date arrives already formatted, so this uses `getPersonKey` directly and not
    // `getTravellerKey`, which would convert it again.
    deleted(call.key)[`${call.traveller.id} ${getPersonKey(call.body.Passenger ?? {})}`] = true;
    return {};
  },
  'POST /v1/accounts/user/deleteContactFromHistory': (call: Call<{ Contact?: Partial<Person> }>) => {
    deleted(call.key)[`${call.traveller.id} ${getContactKey(call.body.Contact ?? {})}`] = true;
    return {};
  },
};
export default travellerHistory;
