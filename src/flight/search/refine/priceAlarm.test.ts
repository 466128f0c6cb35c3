import { createTestApi, startClient } from '@/core/testBed';

jest.mock('@/core/navigation', () => ({ resetRoute: () => () => undefined }));

const api = createTestApi();

const place = (code: string, isCity: boolean) => ({ code, isCity });
const offers = (...fares: readonly number[]) => fares.map((singleAdultPriceNetFare) => ({ singleAdultPriceNetFare }));
const day = (start: string, end: string) => ({
  dateFilter: { start: `${start}T00:00:00.000Z`, end: `${end}T00:00:00.000Z` },
});

test.each([
  ['one way', true, 1, 0, null],
  ['both ways', false, 3, 1, day('2027-02-07', '2027-02-08')],
])("alarms for flights %s have the lowest fare in the user's currency", async (_, isOneWay, targetFare, type, back) => {
  const client = startClient();
  client.dispatch(client.userActions.setCurrency('EUR'));
  const results = { currency: 'TRY', isRoundTrip: !isOneWay, departures: offers(80, 50), returns: offers(100) };
  const searchCriteria = {
    tripType: {
      oneWay: { type: { id: 0 }, isSelected: isOneWay },
      roundTrip: { type: { id: 1 }, isSelected: !isOneWay },
    },
    originDestination: { origin: place('IST', true), destination: place('ESB', false) },
    date: { departure: '2027-01-31', return: '2027-02-07' },
  };
  const getState = () => ({
    ...client.getState(),
    Flight: { search: { base: { results }, searchCriteria } },
    StaticData: {
      ...client.getState().StaticData,
      currencyRates: { values: [{ From: 'EUR', To: 'TRY', BuyingRate: 50 }] },
    },
  });
  const dispatch = (action: unknown): unknown =>
    typeof action === 'function' ? action(dispatch, getState) : client.dispatch(action as never);
  const { createFlightAlarm }: typeof import('./priceAlarm') = require('./priceAlarm');
  expect(await dispatch(createFlightAlarm(' ayse@example.com ', true))).toBe(true);
  expect(JSON.parse(api.getCallsTo('CreateFlightAlarm')[0]!.text)).toEqual({
    AppVersion: expect.any(Number),
    email: 'ayse@example.com',
    userId: 0,
    IsMailingAllowed: true,
    ClientChannel: 6,
    criteria: {
      currency: 'EUR',
      targetFare,
      tripType: type,
      origin: { code: 'IST', locationCodeType: 1 },
      destination: { code: 'ESB', locationCodeType: 0 },
      filters: { outgoingLegFilter: day('2027-01-31', '2027-02-01'), incomingLegFilter: back },
    },
  });
});
