/*
 * Tests that refreshing a hotel purchase takes over the price of the loaded basket, or keeps the
 * reserved one if the basket has none. The thunk runs with a dispatch that sorts out its actions,
 * so the stored result can be read from a list.
 */
import type { UnknownAction } from '@reduxjs/toolkit';
import type { Dispatch } from '@/core/state';
import { createTestApi, startClient } from '@/core/testBed';

const api = createTestApi();
const createPrice = (TotalFare: number) => ({ TotalFare, ServiceCharge: 30, Currency: 'TRY' });

test.each([
  ['shows the new price', [{ Rooms: [{ PriceSummary: createPrice(950) }] }], 980],
  ['keeps the old price if the basket has none', [{ Rooms: [] }], 930],
])('after a price change, %s', async (_, Products, amount) => {
  // 950 + 30 gives 980 from the basket; without rooms, the reserved 900 + 30 stays at 930.
  api.answers.getBasket = { body: { BasketId: 8, Products } };
  const client = startClient();
  const { createHotelPurchase }: typeof import('./purchase') = require('./purchase');
  const { getTotalPrice }: typeof import('./api') = require('./api');
  const { SET_RESERVE_RESULT }: typeof import('../slice') = require('../slice');
  const reservation = { basketId: 8, products: [{ HotelName: 'Martı', PriceSummary: createPrice(900) }], guests: [] };
  const purchase = createHotelPurchase({
    reservation,
    isMember: false,
    currency: 'TRY',
    convert: (money: object) => money,
  } as never);
  const actions: UnknownAction[] = [];
  // Thunks such as the basket query run in the started client; plain actions are gathered and
  // don't reach its store.
  const dispatch = (action: UnknownAction) =>
    typeof action === 'function' ? client.dispatch(action as never) : actions.push(action);
  await purchase.refreshPrice!()(dispatch as unknown as Dispatch, client.getState, undefined);
  const result = actions.find(SET_RESERVE_RESULT.match)!.payload!;
  expect(getTotalPrice(result.products)).toEqual({ amount, currency: 'TRY' });
});
