import { createTestApi, startClient } from '@/core/testBed';

const api = createTestApi();
const bus = { searchReference: 'S', tripReference: 'T', langCode: 'tr' };
const Details = { Reference: 'T', DepartureTime: '2027-01-25T10:00:00', PaxPrices: [{ Total: 750, Currency: 'TRY' }] };

test('reads a seat map in any form that the API sends', async () => {
  const { tripDetails }: typeof import('./api') = require('./api');
  const SeatBlocksList = [
    { Number: 1, BlockType: '5', Reference: 11, Price: 790 },
    { Number: '2', BlockType: 5, Reference: '12', Price: 0 },
    null,
    { Number: '3', BlockType: 3, Reference: '13' },
  ];
  api.answers.BusTripDetails = { body: { TripDetails: { Reference: 'P', Details, SeatBlocksList } } };
  const { data } = await tripDetails(bus, {});
  // Without a price of its own, a seat costs as much as the trip; unreadable cells keep their place
  expect(data![0]!.SeatBlocks).toEqual([
    { Number: 1, BlockType: 5, Reference: 11, Price: 790 },
    { Number: '2', BlockType: 5, Reference: '12', Price: 750 },
    { BlockType: 2, Reference: '', Price: 750 },
    { Number: '3', BlockType: 3, Reference: '13', Price: 750 },
  ]);
});

test.each([
  ['a list', { IsAllowed: false, NotAvailableSeats: [12, '14'] }, { isAllowed: false, notAvailableSeats: '12, 14' }],
  ['a text', { IsAllowed: 0, NotAvailableSeats: '12' }, { isAllowed: false, notAvailableSeats: '12' }],
  ['a number', { NotAvailableSeats: 12 }, { isAllowed: false, notAvailableSeats: '12' }],
  ['missing', { IsAllowed: false }, { isAllowed: false, notAvailableSeats: '7' }],
  ['missing for free seats', { IsAllowed: 'true' }, { isAllowed: true }],
  ['missing, like everything else', {}, undefined],
])('taken seats: %s', async (_, body, expected) => {
  const { seatAvailability }: typeof import('./api') = require('./api');
  api.answers.BusTripSeatAvailability = { body };
  const selectedSeats = [{ SeatNumber: 7, Reference: 'A', PassengerGender: 0 }] as const;
  const { data } = await seatAvailability({ ...bus, selectedSeats }, {});
  if (expected) expect(data).toMatchObject(expected);
  else expect(data).toBeUndefined();
});

const createSeatMap = (bus: number) => ({
  Reference: `search ${bus}`,
  Details: { Reference: `trip ${bus}` },
  SeatBlocks: [1, 2].map((place) => ({ Number: `${place}`, Reference: `seat ${bus}${place}`, BlockType: 5 })),
});
const selectedSeats = (Reference: string, SeatNumber: string) => [{ Reference, SeatNumber, PassengerGender: 1 }];
test.each([
  [
    'a bus',
    1,
    {
      SearchReference: 'search 1',
      TripReference: 'trip 1',
      LanguageCode: 'tr',
      IsInNextNight: true,
      SelectedSeats: selectedSeats('seat 11', '1'),
    },
  ],
  [
    'a connection',
    2,
    {
      SearchReference: 'search',
      AllocatedTrips: [
        { tripReference: 'trip 1', isNextNight: true, selectedSeats: selectedSeats('seat 11', '1') },
        { tripReference: 'trip 2', isNextNight: true, selectedSeats: selectedSeats('seat 22', '2') },
      ],
    },
  ],
])('holds the selected seats of %s', async (_, count, expected) => {
  api.answers.BusTripSeatAvailability = { body: { IsAllowed: true } };
  const { dispatch } = startClient();
  const { onContinueClick }: typeof import('./thunks') = require('./thunks');
  const choices = ['seat 11', 'seat 22'].map((seat) => new Map([[seat, 'female']]));
  const selection = { seatMaps: [1, 2].map(createSeatMap).slice(0, count), choices: choices.slice(0, count) };
  const trip = { IsNextNight: true };
  let isOpen = true;
  const hold = () =>
    dispatch(onContinueClick({ ...selection, trip, searchReference: 'search', isOpen: () => isOpen } as never));
  await hold();
  expect(JSON.parse(api.getCallsTo('allocate')[0]!.text)).toEqual({ AppVersion: expect.any(Number), ...expected });

  // Closed while the availability is checked
  isOpen = false;
  expect(await hold()).toBeUndefined();
  expect(api.getCallsTo('allocate')).toHaveLength(1);
});
