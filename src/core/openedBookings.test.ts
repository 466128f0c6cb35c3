import { refusal, session, startClient, testApi } from './testBed';

const api = testApi();

test('a new session is told again by which code and surname a booking was opened, until somebody signs out', async () => {
  let sessions = 0;
  let knowing = '';
  const idOf = ({ headers }: { readonly headers: object }) => `${Object(headers)['lormo-session-id']}`;
  api.answers.AnonymousLogin = () => session(`S${++sessions}`);
  api.answers.getBasket = (call) => {
    knowing = idOf(call);
    return { body: { BasketId: 7 } };
  };
  api.answers.cancel = (call) =>
    idOf(call) === knowing ? { body: { done: true } } : refusal('ErrorCodeAll', 'BasketBelongsToOtherUserError');
  const client = startClient();
  const { opening }: typeof import('./openedBookings') = require('./openedBookings');
  const { post }: typeof import('./requests') = require('./requests');
  const find = opening((search: { readonly bookingCode?: string; readonly lastName?: string }, header) =>
    post('/getBasket', header, search),
  );
  const cancel = () => client.dispatch(client.API_CALL((_: unknown, header) => post('/cancel', header, {})));

  await client.dispatch(client.API_CALL(find, { bookingCode: 'K7PQ2M', lastName: 'Öz' }));
  client.dispatch(client.setSecurityHeader({}));
  expect((await cancel()).failure).toBeUndefined();
  expect(api.named('getBasket').map(idOf)).toEqual(['S1', 'S2']);

  await client.dispatch(client.userActions.logout());
  expect((await cancel()).failure).toMatchObject({ name: 'BasketBelongsToOtherUserError' });
  expect(api.named('getBasket')).toHaveLength(2);
});
