import type { Call, RouteHandlers } from './api';
import { type Booking, getBookings, type Person } from './bookings';
import { keyedStore } from './keyedStore';

/** Travellers and contacts that members have deleted from their history. */
const deleted = keyedStore('deletedTravellers', () => ({}) as Record<string, true>);

const slashed = (date = '') => date.slice(0, 10).split('-').reverse().join('/');
const createKey = ({ FirstName, LastName, BirthDate = '', CitizenNo = '', Type = 0 }: Partial<Person>) =>
  [FirstName, LastName, BirthDate, CitizenNo, Type].join(' ').toLocaleUpperCase('tr');
const travellerName = (one: Person) => createKey({ ...one, BirthDate: slashed(one.BirthDate) });
const contactName = ({ Email, MobilePhoneNumber }: Partial<Person>) => `${Email} ${MobilePhoneNumber}`;

const known = (one: object = {}) => Object.fromEntries(Object.entries(one).filter(([, value]) => value !== undefined));

/** Distinct travellers of flights and buses, latest first, with their latest data. */
function getDistinctTravellers(call: Call<unknown>, nameOf: (one: Person) => string, isWanted = (_: Person) => true) {
  const { key, traveller } = call;
  const isBooked = ({ kind, owner, state }: Booking) => kind !== 'hotel' && owner === traveller.id && state !== 'held';
  const found = new Map<string, Person>();
  // Older bookings may add passport data
  for (const { travellers } of getBookings(key).filter(isBooked).reverse())
    for (const one of travellers)
      if (isWanted(one)) found.set(nameOf(one), { ...one, ...known(found.get(nameOf(one))) });
  return [...found].filter(([name]) => !deleted(key)[`${traveller.id} ${name}`]).map(([, one]) => one);
}

const travellerHistory: RouteHandlers = {
  'POST /v1/accounts/user/flightPassengers': (call) => ({
    body: {
      DistinctPassengers: getDistinctTravellers(call, travellerName).map(
        ({ Email, MobilePhoneNumber, ...traveller }) => traveller,
      ),
      DistinctContacts: getDistinctTravellers(call, contactName, ({ IsContact }) => !!IsContact),
    },
  }),
  // Birth dates are sent as "17/05/1990"
  'POST /v1/accounts/user/deletePassengerFromHistory': (call: Call<{ Passenger?: Partial<Person> }>) => {
    deleted(call.key)[`${call.traveller.id} ${createKey(call.body.Passenger ?? {})}`] = true;
    return {};
  },
  'POST /v1/accounts/user/deleteContactFromHistory': (call: Call<{ Contact?: Partial<Person> }>) => {
    deleted(call.key)[`${call.traveller.id} ${contactName(call.body.Contact ?? {})}`] = true;
    return {};
  },
};
export default travellerHistory;
