import { createErrorResponse, createSessionResponse, createTestApi, startClient } from './testBed';

const api = createTestApi();

test('reopens bookings by code and surname in new sessions, until sign-out', async () => {
  let sessions = 0;
  let authorizedSession = '';
  const getSessionId = ({ headers }: { readonly headers: object }) => `${Object(headers)['lormo-session-id']}`;
  api.answers.AnonymousLogin = () => createSessionResponse(`S${++sessions}`);
  api.answers.getBasket = (call) => {
    authorizedSession = getSessionId(call);
    return { body: { BasketId: 7 } };
  };
  api.answers.cancel = (call) =>
    getSessionId(call) === authorizedSession
      ? { body: { done: true } }
      : createErrorResponse('ErrorCodeAll', 'BasketBelongsToOtherUserError');
  const client = startClient();
  const bookings: typeof import('./openedBookings') = require('./openedBookings');
  const { post }: typeof import('./requests') = require('./requests');
  const cancel = () => client.dispatch(client.API_CALL((_: unknown, header) => post('/cancel', header, {})));

  bookings.addOpenedBooking({ path: '/getBasket', body: { bookingCode: { code: 'K7PQ2M', lastName: 'Öz' } } });
  expect((await cancel()).failure).toBeUndefined();
  client.dispatch(client.setSecurityHeader({}));
  expect((await cancel()).failure).toBeUndefined();
  expect(api.getCallsTo('getBasket').map(getSessionId)).toEqual(['S1', 'S2']);
  await bookings.storeOpenedBookings();

  await client.dispatch(client.userActions.logout());
  expect((await cancel()).failure).toMatchObject({ name: 'BasketBelongsToOtherUserError' });
  expect(api.getCallsTo('getBasket')).toHaveLength(2);
  // For a pending payment
  await bookings.restoreOpenedBookings();
  expect((await cancel()).failure).toBeUndefined();
});
