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
  const { withReopening }: typeof import('./openedBookings') = require('./openedBookings');
  const { post }: typeof import('./requests') = require('./requests');
  const find = withReopening((search: { readonly bookingCode?: string; readonly lastName?: string }, header) =>
    post('/getBasket', header, search),
  );
  const cancel = () => client.dispatch(client.API_CALL((_: unknown, header) => post('/cancel', header, {})));

  await client.dispatch(client.API_CALL(find, { bookingCode: 'K7PQ2M', lastName: 'Öz' }));
  client.dispatch(client.setSecurityHeader({}));
  expect((await cancel()).failure).toBeUndefined();
  expect(api.getCallsTo('getBasket').map(getSessionId)).toEqual(['S1', 'S2']);

  await client.dispatch(client.userActions.logout());
  expect((await cancel()).failure).toMatchObject({ name: 'BasketBelongsToOtherUserError' });
  expect(api.getCallsTo('getBasket')).toHaveLength(2);
});
