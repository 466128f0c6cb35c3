import { Money } from '@/refdata/money';
import { brandOf, cardMistakes } from './cards';
import { allowsCards, chosenCard, emptyForm, type Known, offeredCards, sumsOf, wayOf } from './form';
import { getBillingForm } from './invoice';
import { planRow, plansOf, programmes } from './plans';
import type { Purchase } from './purchase';
import { readReturn } from './returnAddress';
import { cappedWorth } from './sums';

const lira = (amount: number) => Money(amount, 'TRY');
const text = (key: string) => key;

test.each([
  ['5400610000000001', 'mastercard'],
  ['9792000000000011', 'troy'],
  ['374200000000061', 'amex'],
  ['0', ''],
])('the brand of %s is "%s"', (number, brand) => {
  expect(brandOf(number)).toBe(brand);
});

const right = { owner: 'Ayşe Yılmaz', number: '5400610000000001', code: '123', expiry: '12/40' };
const rules = { codeLengths: [3, 4], canBeSaved: true };
test.each([
  [{}, []],
  [{ code: '12a' }, ['code']],
  [{ code: '1234' }, []],
  [{ expiry: '01/20' }, ['expiry']],
  [{ owner: ' ', number: '5400610000000002', code: '', expiry: '' }, ['owner', 'number', 'code', 'expiry']],
])('a card with %j has mistakes in %j', (change, fields) => {
  expect(cardMistakes({ ...right, ...change }, rules, text).map(({ field }) => field)).toEqual(fields);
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
  { Id: 1, Program: 'WORLD', RemainingSum: 1000, InstallmentCount: 1 },
];
test('the plans of a programme begin with the single payment; a debit card has none', () => {
  const all = programmes(options);
  expect(plansOf(all, 'bonus').map(({ Id }) => Id)).toEqual([-1, 3, 6]);
  expect(plansOf(all, 'WORLD').map(({ Id }) => Id)).toEqual([-1, 1]);
  expect([plansOf(all, 'bonus', true), plansOf(all, 'axess'), plansOf(all)]).toEqual([[], [], []]);
  const row = planRow(plansOf(all, 'bonus')[1]!, { currency: 'TRY', worth: lira(0) }, text);
  expect(row).toEqual({ id: 3, installmentText: '3+2 paymentInstallment', monthly: 210 });
});

test.each([
  [99.96, 100],
  [99.95, 99.95],
  [120, 100],
])('points worth %d pay %d of 100', (worth, paid) => {
  expect(cappedWorth(lira(worth), lira(100))).toEqual(lira(paid));
});

const purchase = { due: lira(1000), pointsUpTo: lira(1000), plans: {}, card: rules } as unknown as Purchase;
const known: Known = { purchase, cards: [], plans: programmes(options), currency: 'TRY', worthOf: (points) => points };
const bin = { digits: '540061', programme: 'BONUS', isDebit: false };
const campaign = { ids: [1], isOn: true, discount: 50 };
test.each([
  ['nothing chosen', {}, {}, 1000, 0, false],
  ['three installments', { plan: 3 }, {}, 1050, 50, false],
  ['the same after points', { plan: 3, points: 200 }, {}, 840, 40, false],
  ['with insurance that the plans don’t know', { plan: 3 }, { plans: { insurance: lira(100) } }, 1055, 55, false],
  ["the bank's discount", { campaign }, {}, 950, 0, false],
  ['all by points: neither plan nor discount count', { points: 1000, plan: 3, campaign }, {}, 0, 0, true],
  ['a limit below the sum: the card pays the rest', { points: 1000 }, { pointsUpTo: lira(900) }, 100, 0, false],
  ['a plan that isn’t there, or not yet', { plan: 4 }, {}, undefined, undefined, false],
  ["a bank's discount that is asked for again", { campaign: { ids: [1], isOn: true } }, {}, undefined, 0, false],
  ['a missing rate', { points: 10 }, { due: undefined }, undefined, 0, false],
])('to pay, %s', (_, chosen, change, toPay, interest, isByPoints) => {
  const sums = sumsOf({ ...emptyForm.chosen, bin, ...chosen }, { ...known, purchase: { ...purchase, ...change } });
  expect(sums.toPay?.amount).toBe(toPay);
  expect([sums.interest?.amount, sums.isByPoints]).toEqual([interest, isByPoints]);
});

test.each([
  [[0], true, true],
  [[1], true, true],
  [[2], true, false],
  [[2], false, true],
])('a campaign for %j that is on: %s; a card may pay: %s', (methods, isOn, expected) => {
  const chosen = { ...emptyForm.chosen, campaign: { ...campaign, methods, isOn } };
  expect([allowsCards(chosen, false), allowsCards(chosen, true)]).toEqual([expected, true]);
});

test('saved cards are open at first, if there are any; travel insurance hides them', () => {
  const card = { id: 7, isDebit: false } as Known['cards'][0];
  const { chosen } = emptyForm;
  expect([wayOf(chosen, []), wayOf(chosen, [card]), wayOf({ ...chosen, way: 'new' }, [card])]).toEqual([
    'new',
    'saved',
    'new',
  ]);
  expect(chosenCard({ ...chosen, savedId: 7 }, [card])).toBe(card);
  expect(chosenCard({ ...chosen, savedId: 7, way: 'new' }, [card])).toBeUndefined();
  expect(offeredCards([card], { ...purchase, apart: lira(10) })).toEqual([]);
});

const home = 'https://lormo.example/payment';
test.each<[string, ReturnType<typeof readReturn>]>([
  ['https://bank.example/pay?back=https://lormo.example/payment', undefined],
  [`https://bank.example/pay#${home}?haserror=true`, undefined],
  [home, { isRefused: false }],
  [`${home}?HasError=false&paymentid=123`, { isRefused: false, paymentId: '123' }],
  [`${home}?HASERROR=TRUE`, { isRefused: true }],
  [`${home}?HasError=true#x`, { isRefused: true }],
  [`${home}?errorcodepayment=A&haserror=true&ErrorCodePayment=B`, { isRefused: true, errorCode: 'B' }],
])('the address %s says %j', (address, answer) => {
  expect(readReturn(address, home)).toEqual(answer && expect.objectContaining(answer));
});

test('an invoice without a company is the seller’s own; each field falls back by itself', () => {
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
