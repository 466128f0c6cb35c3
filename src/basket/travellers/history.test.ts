import { createObservable } from '@/core/observable';
import { createTestApi } from '@/core/testBed';
import { GenderType } from '@/core/user';
import type { TravelForm } from './travelForm';
import { ContactModel, IdentityModel } from './traveller';

const api = createTestApi();

const ada = { FirstName: 'Ada' };
test.each([
  ['reads missing contacts as an empty list', { DistinctPassengers: [ada] }, [[ada], []]],
  ['reads missing passengers as an empty list', { DistinctPassengers: null, DistinctContacts: [ada] }, [[], [ada]]],
  ['returns no lists for an empty response', {}, [undefined, undefined]],
])('%s', async (_, body, expected) => {
  api.answers.flightPassengers = { body };
  const { passengerHistory }: typeof import('./history') = require('./history');
  const { data } = await passengerHistory({ userId: 1 }, {});
  expect([data?.passengers, data?.contacts]).toEqual(expected);
});

const { Male, Female } = GenderType;
test.each([
  ['a flight', undefined, Male.id],
  ['a bus seat booked for a woman', 12, Female.id],
])('fills in a traveller on %s', (_, seatNumber, gender) => {
  const { fillTraveller }: typeof import('./history') = require('./history');
  const tickets = [{ productId: 1, ticketId: 1, paxType: 0, seatNumber }];
  const people = { travellers: [IdentityModel({ gender: Female.id, tickets })], contact: ContactModel() };
  const mailing = { isAsked: false, isAccepted: true };
  const form = createObservable<TravelForm>({
    ...people,
    prefilled: people,
    mailing,
    errors: {},
    insuranceRevision: 0,
  });
  const fill = fillTraveller(form, 0, { FirstName: 'Kerem', Gender: Male.id });
  fill((() => ({ code: 'TR' })) as never, undefined as never, undefined);
  expect(form.get().travellers[0]).toMatchObject({ name: 'Kerem', gender });
});
