import type { Area, Call } from './api';
import { type Booking, bookingsOf, type Person } from './bookings';
import { kept } from './kept';

/** Whom members have deleted from their earlier travellers and contacts. */
const deleted = kept('deletedTravellers', () => ({}) as Record<string, true>);

const slashed = (date = '') => date.slice(0, 10).split('-').reverse().join('/');
const plain = ({ FirstName, LastName, BirthDate = '', CitizenNo = '', Type = 0 }: Partial<Person>) =>
  [FirstName, LastName, BirthDate, CitizenNo, Type].join(' ').toLocaleUpperCase('tr');
const travellerName = (one: Person) => plain({ ...one, BirthDate: slashed(one.BirthDate) });
const contactName = ({ Email, MobilePhoneNumber }: Partial<Person>) => `${Email} ${MobilePhoneNumber}`;

const known = (one: object = {}) => Object.fromEntries(Object.entries(one).filter(([, value]) => value !== undefined));

/** Those of a member's flights and buses, each once, the latest first and as he last was. */
function distinct(call: Call<unknown>, nameOf: (one: Person) => string, isWanted = (_: Person) => true) {
  const { key, traveller } = call;
  const isBooked = ({ kind, owner, state }: Booking) => kind !== 'hotel' && owner === traveller.id && state !== 'held';
  const found = new Map<string, Person>();
  // A passport is asked for on some journeys only
  for (const { travellers } of bookingsOf(key).filter(isBooked).reverse())
    for (const one of travellers)
      if (isWanted(one)) found.set(nameOf(one), { ...one, ...known(found.get(nameOf(one))) });
  return [...found].filter(([name]) => !deleted(key)[`${traveller.id} ${name}`]).map(([, one]) => one);
}

const travellerHistory: Area = {
  'POST /v1/accounts/user/flightPassengers': (call) => ({
    body: {
      DistinctPassengers: distinct(call, travellerName).map(({ Email, MobilePhoneNumber, ...traveller }) => traveller),
      DistinctContacts: distinct(call, contactName, ({ IsContact }) => !!IsContact),
    },
  }),
  // It names the birth date as "17/05/1990"
  'POST /v1/accounts/user/deletePassengerFromHistory': (call: Call<{ Passenger?: Partial<Person> }>) => {
    deleted(call.key)[`${call.traveller.id} ${plain(call.body.Passenger ?? {})}`] = true;
    return {};
  },
  'POST /v1/accounts/user/deleteContactFromHistory': (call: Call<{ Contact?: Partial<Person> }>) => {
    deleted(call.key)[`${call.traveller.id} ${contactName(call.body.Contact ?? {})}`] = true;
    return {};
  },
};
export default travellerHistory;
