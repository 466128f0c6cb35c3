import { CreditCardPayment, LoyaltyPointPayment, PaymentInfoModel } from './payments';

const card = (LastSucceededCommand: number, more: object = {}) => ({
  PaymentType: 0,
  LastSucceededCommand,
  EntryDate: '2026-12-01T14:05:00',
  ChargeCurrency: 'TRY',
  CardHolder: 'Ada',
  CardNumberMask: '5528**0008',
  TotalChargeAmount: 100.456,
  ...more,
});
const points = { PaymentType: 2, LastSucceededCommand: 3, EntryDate: '2026-12-01T14:05:00', ChargeCurrency: 'TRY' };

test('lists settled payments, cards first, and labels refunds', () => {
  const basket = {
    creditCardPayments: [
      card(1),
      card(3, { InstallmentCount: 3, BonusInstallmentCount: 2 }),
      card(5),
      card(3, { PaymentType: 1 }),
      // The bus company collects the fare itself
      card(3, { CardNumberMask: '1111-11**-****-1111' }),
    ],
    loyaltyPointPayments: [{ ...points, PointAmount: 50, ChargeAmount: 50 }],
  };
  const rows = PaymentInfoModel(basket, (key) => key);
  expect(
    rows.map(({ type, amount, installmentValue, usedLormoPoint }) => [
      type,
      amount,
      installmentValue ?? usedLormoPoint,
    ]),
  ).toEqual([
    ['PaymentCreditCard', '100.46 TL', '3+2 paymentInstallment'],
    ['PaymentCreditCard · ShoppingStatusRefunded', '100.46 TL', 'PaymentCashPayment'],
    ['PaymentLormoPoint', '50 TL', 'PaymentUsedLormoPoint: 50'],
  ]);
  expect(rows.map(({ date }) => date)).toEqual(['Tue 1 Dec 2026', 'Tue 1 Dec 2026', 'Tue 1 Dec 2026']);
  expect(PaymentInfoModel(basket, (key) => key).at(-1)?.amount).toBe('50 TL');
});

test('lists payments without their type or amount', () => {
  const creditCardPayments = [CreditCardPayment({ LastSucceededCommand: 3, CardNumberMask: '5528**0008' })!];
  const loyaltyPointPayments = [LoyaltyPointPayment({ LastSucceededCommand: 3, PointAmount: 50 })!];
  expect(PaymentInfoModel({ creditCardPayments, loyaltyPointPayments }, (key) => key)).toMatchObject([
    { type: 'PaymentCreditCard', cardNumber: '5528**0008', amount: '' },
    { type: 'PaymentLormoPoint', usedLormoPoint: 'PaymentUsedLormoPoint: 50', amount: '' },
  ]);
});
