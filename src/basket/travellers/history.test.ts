import { testApi } from '@/core/testBed';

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
