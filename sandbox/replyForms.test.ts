import { getReplyForm } from './replyForms';
import { card, flights, getErrorCode, startTestSandbox } from './testClient';

const sandbox = startTestSandbox();
const { call, login } = sandbox;
const booking = '/v1/flight/booking';

test.each(Array.from({ length: 12 }, (_, seed) => `${seed}`))(
  'sells a flight with the replies of seed %s, which match the contract',
  async (seed) => {
    const session = { ...(await login(`seed ${seed}`)), 'reply-seed': seed };
    const { BasketId, send } = await flights(sandbox).reserve(session);
    expect((await send()).status).toBe(200);
    await flights(sandbox).confirm(session, card('5400610000000001'));
    const { CreditCardPayments } = (await call(`${booking}/checkout`, { basketId: BasketId }, session)).json;
    expect(CreditCardPayments).toHaveLength(1);
  },
);

test('the seed varies the form of replies', () => {
  const forms = Array.from({ length: 12 }, (_, seed) => JSON.stringify(getReplyForm({ 'reply-seed': `${seed}` })));
  expect(new Set(forms).size).toBeGreaterThan(6);
});

test('refuses calls with status 400 or 500, depending on the seed', async () => {
  const session = await login('statuses');
  const send = (seed: number) => call(`${booking}/search`, {}, { ...session, 'reply-seed': `${seed}` });
  const refusals = await Promise.all([1, 2, 3, 4, 5, 6].map(send));
  expect(new Set(refusals.map(getErrorCode))).toEqual(new Set(['ErrorCodeAllInputInvalidError']));
  expect(new Set(refusals.map(({ status }) => status))).toEqual(new Set([400, 500]));
});

test('rejects an id that comes back as another type', async () => {
  const session = { ...(await login('other type')), 'reply-seed': '1' };
  const { BasketId, send } = await flights(sandbox).reserve(session);
  const report = jest.spyOn(console, 'error').mockImplementation();
  const otherType = typeof BasketId === 'number' ? `${BasketId}` : Number(BasketId);
  expect(getErrorCode(await send({ BasketId: otherType }))).toBe('ErrorCodeAllInputInvalidError');
  expect(report).toHaveBeenCalledWith(expect.stringContaining(`BasketId ${BasketId} was sent as`));
  expect((await send()).status).toBe(200);
});
