import { Money } from '@/refdata/money';
import { getCardBrand, validateCard } from './cards';
import {
  allowsCards,
  emptyForm,
  getCardSource,
  getChosenCard,
  getOfferedCards,
  getPlanOptions,
  getTotals,
  type PaymentContext,
} from './form';
import { getBillingForm } from './invoice';
import { formatPlan, getPlans, groupByProgramme } from './plans';
import type { Purchase } from './purchase';
import { parseReturnUrl } from './returnUrl';
import { getUnsavedMask } from './saveCard';
import { capPointsWorth } from './totals';

const lira = (amount: number) => Money(amount, 'TRY');
const text = (key: string) => key;

test.each([
  ['5400610000000001', 'mastercard'],
  ['9792000000000011', 'troy'],
  ['374200000000061', 'amex'],
  ['0', ''],
])('the brand of %s is "%s"', (number, brand) => {
  expect(getCardBrand(number)).toBe(brand);
});

const right = { owner: 'Ayşe Yılmaz', number: '5400610000000001', code: '123', expiry: '12/40' };
const rules = { codeLengths: [3, 4], canBeSaved: true };
test.each([
  [{}, []],
  [{ code: '12a' }, ['code']],
  [{ code: '1234' }, []],
  [{ expiry: '01/20' }, ['expiry']],
  [{ owner: ' ', number: '5400610000000002', code: '', expiry: '' }, ['owner', 'number', 'code', 'expiry']],
])('a card with %j has errors in %j', (change, fields) => {
  expect(validateCard({ ...right, ...change }, rules, text).map(({ field }) => field)).toEqual(fields);
});

const options = [
  { Id: 6, Program: 'BONUS', RemainingSum: 1000, RateOfInterest: 0.1, InstallmentCount: 6, TotalInstallmentCount: 6 },
  {
    Id: 3,
    Program: 'BONUS',
    RemainingSum: 1000,
    RateOfInterest: 0.05,
    InstallmentCount: 3,
    BonusInstallmentCount: 2,
    TotalInstallmentCount: 5,
  },
  { Id: 1, Program: 'WORLD', RemainingSum: 1000, RateOfInterest: 0, InstallmentCount: 1 },
];
test('lists the single payment first, and no plans for debit cards', () => {
  const all = groupByProgramme(options);
  expect(getPlans(all, 'bonus').map(({ Id }) => Id)).toEqual([-1, 3, 6]);
  expect(getPlans(all, 'WORLD').map(({ Id }) => Id)).toEqual([-1, 1]);
  expect([getPlans(all, 'bonus', true), getPlans(all, 'axess'), getPlans(all)]).toEqual([[], [], []]);
  const row = formatPlan(getPlans(all, 'bonus')[1]!, { currency: 'TRY', worth: lira(0) }, text);
  expect(row).toEqual({ id: 3, installmentText: '3+2 paymentInstallment', monthly: 210, total: 1050 });
});

test.each([
  [99.96, 100],
  [99.95, 99.95],
  [120, 100],
])('points worth %d pay %d of 100', (worth, paid) => {
  expect(capPointsWorth(lira(worth), lira(100))).toEqual(lira(paid));
});

const purchase = { due: lira(1000), pointsLimit: lira(1000), plans: {}, card: rules } as unknown as Purchase;
const known: PaymentContext = {
  purchase,
  cards: [],
  plans: groupByProgramme(options),
  currency: 'TRY',
  getPointsWorth: (points) => points,
};
const bin = { digits: '540061', programme: 'BONUS', isDebit: false };
const campaign = { ids: [1], isOn: true, discount: 50 };
test.each([
  ['nothing chosen', {}, {}, 1000, 0, false],
  ['three installments', { plan: 3 }, {}, 1050, 50, false],
  ['three installments after points', { plan: 3, points: 200 }, {}, 840, 40, false],
  ['insurance missing from the plans', { plan: 3 }, { plans: { insurance: lira(100) } }, 1055, 55, false],
  ["the bank's discount", { campaign }, {}, 950, 0, false],
  ['points only, without plan or discount', { points: 1000, plan: 3, campaign }, {}, 0, 0, true],
  ['points up to their limit, the rest by card', { points: 1000 }, { pointsLimit: lira(900) }, 100, 0, false],
  ['an unknown or pending plan', { plan: 4 }, {}, undefined, undefined, false],
  ['a pending bank discount', { campaign: { ids: [1], isOn: true } }, {}, undefined, 0, false],
  ['a missing exchange rate', { points: 10 }, { due: undefined }, undefined, 0, false],
])('calculates the total: %s', (_, chosen, change, toPay, interest, isByPoints) => {
  const sums = getTotals({ ...emptyForm.chosen, bin, ...chosen }, { ...known, purchase: { ...purchase, ...change } });
  expect(sums.toPay?.amount).toBe(toPay);
  expect([sums.interest?.amount, sums.isByPoints]).toEqual([interest, isByPoints]);
});

test('offers plans without a remaining sum only for purchases with their own', () => {
  const plans = groupByProgramme(options.map((plan) => ({ ...plan, RemainingSum: 0 })));
  const countPlans = (change: object) =>
    getPlanOptions({ ...emptyForm.chosen, bin }, { ...known, plans, purchase: { ...purchase, ...change } }).items
      .length;
  expect([countPlans({}), countPlans({ plans: { sum: lira(500) } })]).toEqual([0, 3]);
});

test.each([
  [[0], true, true],
  [[1], true, true],
  [[2], true, false],
  [[2], false, true],
])('a campaign for methods %j, active: %s, allows cards: %s', (methods, isOn, expected) => {
  const chosen = { ...emptyForm.chosen, campaign: { ...campaign, methods, isOn } };
  expect([allowsCards(chosen, false), allowsCards(chosen, true)]).toEqual([expected, true]);
});

test('preselects saved cards if there are any; travel insurance hides them', () => {
  const card = { id: 7, isDebit: false } as PaymentContext['cards'][0];
  const { chosen } = emptyForm;
  expect([
    getCardSource(chosen, []),
    getCardSource(chosen, [card]),
    getCardSource({ ...chosen, cardSource: 'new' }, [card]),
  ]).toEqual(['new', 'saved', 'new']);
  expect(getChosenCard({ ...chosen, savedId: 7 }, [card])).toBe(card);
  expect(getChosenCard({ ...chosen, savedId: 7, cardSource: 'new' }, [card])).toBeUndefined();
  expect(getOfferedCards([card], { ...purchase, insuranceCharge: lira(10) })).toEqual([]);
});

test.each([
  ['the same card', '540061', false],
  ['another card', '540064', true],
])('with %s saved (%s), offers to save the paid one: %s', (_, creditCardFirstSix, isOffered) => {
  const mask = '5400-61**-****-0001';
  expect(getUnsavedMask(mask, [{ creditCardFirstSix } as PaymentContext['cards'][0]])).toBe(
    isOffered ? mask : undefined,
  );
});

const home = 'https://lormo.example/payment';
test.each<[string, ReturnType<typeof parseReturnUrl>]>([
  ['https://bank.example/pay?back=https://lormo.example/payment', undefined],
  [`https://bank.example/pay#${home}?haserror=true`, undefined],
  [home, { isRefused: false }],
  [`${home}?HasError=false&paymentid=123`, { isRefused: false, paymentId: '123' }],
  [`${home}?HASERROR=TRUE`, { isRefused: true }],
  [`${home}?HasError=true#x`, { isRefused: true }],
  [`${home}?errorcodepayment=A&haserror=true&ErrorCodePayment=B`, { isRefused: true, errorCode: 'B' }],
])('parses the return URL %s as %j', (address, answer) => {
  expect(parseReturnUrl(address, home)).toEqual(answer && expect.objectContaining(answer));
});

test("missing billing fields default to the seller's own data", () => {
  expect(getBillingForm()).toMatchObject({
    billingName: 'LORMO',
    isCompany: false,
    district: 'FATURA BILGILERINI ISTEMIYORUM',
  });
  const company = { CompanyName: 'Öz A.Ş.', TaxNo: '123', City: 'İzmir', Country: 'TR' };
  expect(getBillingForm(company)).toMatchObject({
    billingName: 'Öz A.Ş.',
    isCompany: true,
    district: '',
    taxNo: '123',
  });
  expect(getBillingForm({ CompanyName: 'Öz' })).toMatchObject({ billingName: 'Öz', isCompany: false });
});
