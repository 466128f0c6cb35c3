import { createTestApi, settle, startClient } from '@/core/testBed';

jest.mock('@/core/navigation', () => ({ navigate: () => () => true, resetRoute: () => () => undefined }));

const api = createTestApi();
afterEach(() => api.waitForRequests());

const texts = {
  ConvertCCPointsOrderWithAnotherAccounttr: 'another account',
  ConvertCCPointsCardIsNulltr: 'no card',
  ConvertCCPointsStoredCardPeriodicOrdertr: 'ordered',
  ErrorCodeAllUnknownErrortr: 'unknown',
};
const start = () => {
  const client = startClient({ texts });
  const steps: typeof import('./thunks') = require('./thunks');
  const { createPaymentForm }: typeof import('@/payment/form') = require('@/payment/form');
  return { ...client, ...steps, form: createPaymentForm() };
};

test('treats an empty response as an error', async () => {
  const { dispatch, savedSubmitForm, closePopups } = start();
  api.answers.storedCardPoints = { body: '' };
  expect(await dispatch(savedSubmitForm({ id: 7 } as never))).toBeUndefined();
  await settle();
  expect(closePopups()).toEqual(['unknown']);
});

const year = String(new Date().getFullYear() + 2);
test.each([
  ['374200000000061', 'american-express', 'WORLD', 'american-express-WORLD'],
  ['9792 0000 0000 0011', 'troy', 'PARAF', 'troy-PARAF'],
  ['4111 1111 1111 1111', 'visa', 'MILES', 'visa-'],
])("queries the points of %s with the validator's card type", async (number, cardType, programme, bank) => {
  const { dispatch, submitForm, form } = start();
  const { analytics }: typeof import('@/platform/analytics') = require('@/platform/analytics');
  const event = jest.spyOn(analytics, 'event');
  form.update((old) => ({
    ...old,
    card: { owner: 'Ayşe Yılmaz', number, expiry: `03/${year.slice(2)}`, code: '123' },
    chosen: { ...old.chosen, bin: { ...old.chosen.bin, programme } },
  }));
  api.answers.creditCardPoints = { body: { Point: 0 } };
  expect(await dispatch(submitForm(form))).toMatchObject({ point: 0 });
  expect(JSON.parse(api.getCallsTo('creditCardPoints')[0]!.text)).toEqual({
    AppVersion: expect.any(Number),
    cardHolder: 'AYŞE YILMAZ',
    cardType,
    cardNumber: number.replaceAll(' ', ''),
    expirationMonth: '03',
    expirationYear: year,
    ccv: '123',
    membershipType: 0,
  });
  expect(event).toHaveBeenCalledWith('LPFunnelInquiry', expect.objectContaining({ action: bank }));
});

test.each([
  ['ordered', { Result: true }, true],
  // A retry can't help
  ['another account', { Result: false, HasOrderFromOtherUser: true }, true],
  ['no card', { Result: false, CardIsNull: true, HasError: true }, false],
  ['unknown', { Result: true, HasError: true }, false],
])('ordering a monthly conversion shows "%s"', async (says, body, isOver) => {
  const { dispatch, orderPeriodicConversion, closePopups } = start();
  api.answers.startPeriodicPointConversion = { body };
  expect(await dispatch(orderPeriodicConversion(7, true))).toBe(isOver);
  await settle();
  expect(closePopups()).toEqual([says]);
});
