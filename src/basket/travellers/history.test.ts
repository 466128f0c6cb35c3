import { live } from '@/core/live';
import { testApi } from '@/core/testBed';
import { GenderType } from '@/core/user';
import type { TravelForm } from './travelForm';
import { ContactModel, IdentityModel } from './traveller';

const api = testApi();

const ada = { FirstName: 'Ada' };
test.each([
  ['a list left out beside the other is an empty one', { DistinctPassengers: [ada] }, [[ada], []]],
  ['also when it is the travellers’', { DistinctPassengers: null, DistinctContacts: [ada] }, [[], [ada]]],
  ['an answer without any has told nothing', {}, [undefined, undefined]],
])('%s', async (_, body, expected) => {
  api.answers.flightPassengers = { body };
  const { passengerHistory }: typeof import('./history') = require('./history');
  const { data } = await passengerHistory({ userId: 1 }, {});
  expect([data?.passengers, data?.contacts]).toEqual(expected);
});

const { Male, Female } = GenderType;
test.each([
  ['a flight', undefined, Male.id],
  ['a bus, whose seat was taken for a woman', 12, Female.id],
])('an earlier traveller on %s', (_, seatNumber, gender) => {
  const { fillTraveller }: typeof import('./history') = require('./history');
  const tickets = [{ productId: 1, ticketId: 1, paxType: 0, seatNumber }];
  const people = { travellers: [IdentityModel({ gender: Female.id, tickets })], contact: ContactModel() };
  const mailing = { isAsked: false, isAccepted: true };
  const form = live<TravelForm>({ ...people, filledIn: people, mailing, mistakes: {}, insured: 0 });
  const fill = fillTraveller(form, 0, { FirstName: 'Kerem', Gender: Male.id });
  fill((() => ({ code: 'TR' })) as never, undefined as never, undefined);
  expect(form.get().travellers[0]).toMatchObject({ name: 'Kerem', gender });
});
