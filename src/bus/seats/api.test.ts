import { createTestApi } from '@/core/testBed';

const api = createTestApi();

test('a seat without a price costs as much as the trip', async () => {
  const { tripDetails }: typeof import('./api') = require('./api');
  const prices = [790, 0, null, undefined];
  const Details = { DepartureTime: '2027-01-25T10:00:00', PaxPrices: [{ Total: 750, Currency: 'TRY' }] };
  const SeatBlocksList = prices.map((Price, at) => ({ Number: `${at}`, BlockType: 5, Reference: `${at}`, Price }));
  api.answers.BusTripDetails = { body: { TripDetails: { Reference: 'P', Details, SeatBlocksList } } };
  const asked = { searchReference: 'S', tripReference: 'T', langCode: 'tr' };
  const { data } = await tripDetails(asked, {} as never);
  expect(data![0]!.SeatBlocks.map(({ Price }) => Price)).toEqual([790, 750, 750, 750]);
});
