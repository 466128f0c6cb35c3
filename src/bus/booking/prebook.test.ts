import type { TravelForm } from '@/basket/travellers/travelForm';
import { createTestApi, startClient } from '@/core/testBed';

jest.mock('@/refdata/pickers', () => ({ getCallingCode: () => () => '+49' }));

const api = createTestApi();

test('pays and books the basket that the prebooking returned', async () => {
  api.answers.MakePrebook = { body: { BasketId: 8, Products: [] } };
  const { dispatch } = startClient();
  const { createObservable }: typeof import('@/core/observable') = require('@/core/observable');
  const { TravelRules }: typeof import('@/basket/travellers/checks') = require('@/basket/travellers/checks');
  const { validateAndPrebook }: typeof import('./prebook') = require('./prebook');
  const { createBusPurchase }: typeof import('./purchase') = require('./purchase');
  const traveller = {
    nationality: 'DE',
    name: 'Jonas',
    surname: 'Weber',
    passportNo: 'C01',
    isPassportDateNoLimit: true,
  };
  const contact = { email: 'jonas@example.com', zipCode: '+49', phone: '1511234567' };
  const form = createObservable({
    travellers: [{ ...traveller, tickets: [] }],
    contact,
    mailing: {},
  } as unknown as TravelForm);
  const allocation = { basketId: 7, products: [], busSpecialNotes: [], isPrePaymentEnabled: true };
  const prepare = () =>
    validateAndPrebook({
      allocation,
      form,
      rules: TravelRules({ product: 'bus', departure: '2027-01-25' }),
      isRefundInsuranceSelected: false,
      isTravelInsuranceSelected: null,
    });
  const given = { allocation, form, prepare, insurances: {}, code: {}, langCode: 'tr', currency: 'TRY' };
  const purchase = createBusPurchase({ ...given, convert: (money: object) => money } as never);

  expect(await dispatch(purchase.prepare!())).toBe(true);
  await dispatch(purchase.payByPoints!({ points: 100 } as never));
  expect(JSON.parse(api.getCallsTo('makePointPayment')[0]!.text)).toMatchObject({ basketId: 8 });
  expect(purchase.complete(0).body).toEqual({ LanguageCode: 'tr', BasketId: 8 });
});
