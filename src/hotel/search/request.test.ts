import { createTestApi } from '@/core/testBed';

const api = createTestApi();

test('searches with the age of each child', async () => {
  const { hotelSearch }: typeof import('./thunks') = require('./thunks');
  const guests = [
    { id: 1, count: 1 },
    { id: 2, count: 2, ages: [4, 9] },
  ];
  const date = { checkIn: '2027-03-04', checkOut: '2027-03-06' };
  const searchCriteria = { location: { location: { id: 'izmir' } }, date, preferences: { guests } };
  await hotelSearch({ searchCriteria: searchCriteria as never, scrollIndex: 0 }, {});
  expect(JSON.parse(api.getCallsTo('search')[0]!.text).SearchForm.SearchFilters).toEqual([
    {
      CheckinDate: '2027.03.04',
      CheckoutDate: '2027.03.06',
      Destination: 'izmir',
      Occupancies: [
        {
          PaxList: [
            { Type: 1, Count: 1, Age: 30 },
            { Type: 2, Count: 1, Age: 4 },
            { Type: 2, Count: 1, Age: 9 },
          ],
        },
      ],
    },
  ]);
});
