import { FarePackage } from '@/basket/farePackage';
import { type Money, sumAndConvert } from '@/refdata/money';
import type { AllocateResult } from './api';
import {
  type Choices,
  getBaggageOptionIds,
  getChoicePrices,
  hasBaggageOptions,
  noChoices,
  type Offers,
  selectBaggage,
  selectPackage,
} from './choices';
import { getExtras } from './extras';

const option = (Id: string, Price: number) => ({ Id, Price, BasePrice: Price, CurrencyCode: 'TRY', Allowances: [] });
const fare = (name: string, BasePrice: number) =>
  FarePackage({
    PackageCode: name,
    PackageId: name,
    PackageName: name,
    BasePrice,
    CurrencyCode: 'TRY',
    PaxBaggageAllowances: [],
    BaggageOptions: [
      { PaxType: 0, Options: [option(`${name}-10`, 99.9), option(`${name}-20`, 120.5)] },
      { PaxType: 1, Options: [option(`${name}-child`, 50)] },
    ],
  })!;
const list = (direction: string) => ({
  company: 'TK',
  packages: [fare(`${direction}0`, 0), fare(`${direction}1`, 75), fare(`${direction}2`, 150)],
});
const offers: Offers = { packageLists: [list('there'), list('back')], coversBothWays: false, hasReturn: true };
const both: Offers = { ...offers, coversBothWays: true };
const family = [{ paxType: 0 }, { paxType: 0 }, { paxType: 1 }];

const sum = (from: Offers, choices: Choices) =>
  sumAndConvert([{ amount: 1000, currency: 'TRY' }, ...getChoicePrices(from, choices, family)], (money) => money)!
    .amount;
const add = (choices: Choices, direction: 0 | 1, traveller: number, chosen?: number) =>
  selectBaggage(choices, { direction, kind: 'BaggageOptions', traveller, option: chosen });

test('updates the total when options are added and removed', () => {
  let choices = selectPackage(offers, noChoices, 0, 2);
  expect(sum(offers, choices)).toBe(1150);
  choices = add(add(choices, 0, 0, 1), 0, 1, 0);
  expect(sum(offers, choices)).toBe(1370.4);
  choices = add(choices, 0, 0);
  expect(sum(offers, choices)).toBe(1249.9);
  expect(sum(offers, selectPackage(offers, choices, 0, 0))).toBe(1000);
});

test('changing a package resets only the baggage of its direction', () => {
  const choices = add(add(selectPackage(offers, noChoices, 1, 1), 0, 0, 0), 1, 0, 1);
  const next = selectPackage(offers, choices, 0, 1);
  expect(sum(offers, next)).toBe(1000 + 75 + 75 + 120.5);
  expect(getBaggageOptionIds(offers, next, 0, 0)).toMatchObject({
    SelectedBaggageOptionId: null,
    SelectedReturnBaggageOptionId: 'back1-20',
  });
});

test('charges a round-trip package once and uses separate ids for return baggage', () => {
  const choices = add(selectPackage(both, noChoices, 0, 2), 1, 2, 0);
  expect(sum(both, choices)).toBe(1200);
  expect(getBaggageOptionIds(both, choices, 2, 1)).toMatchObject({ SelectedReturnBaggageOptionId: 'back2-child' });
  const short: Offers = { ...both, packageLists: both.packageLists.slice(0, 1) };
  expect(getBaggageOptionIds(short, choices, 2, 1)).toMatchObject({ SelectedReturnBaggageOptionId: 'there2-child' });
});

test.each([
  [
    'two packages',
    offers,
    ['OutboundPackagePrice: 150 TL', 'ReturnPackagePrice: 195.50 TL', 'ExtraBaggage: 120.50 TL'],
    345.5,
  ],
  ['a round-trip package', both, ['OutboundPackagePrice: 150 TL', 'ExtraBaggage: 120.50 TL'], 270.5],
])('lists the prices of %s and the extra baggage on the return flight', (_, from, expected, extra) => {
  const choices = add(selectPackage(from, selectPackage(from, noChoices, 1, 1), 0, 2), 1, 0, 1);
  const products = [{ PriceSummary: { TotalFare: 1000, Currency: 'TRY' } }];
  const args = { basket: { products } as unknown as AllocateResult, offers: from, choices, travellers: family };
  const { rows, price } = getExtras(args, {
    text: (key) => key.replace(/FlightPackages|FlightBaggageOptions/, ''),
    convert: (money) => money,
    pointsWorth: () => undefined,
    currency: 'TRY',
  });
  expect(rows.map(({ label, value }) => `${label}: ${value}`)).toEqual(expected);
  expect(price).toEqual({ amount: extra, currency: 'TRY' });
});

test('sells nothing for a missing return flight', () => {
  const oneWay: Offers = { packageLists: [{ company: 'TK', packages: [] }], coversBothWays: true, hasReturn: false };
  expect(hasBaggageOptions(oneWay, noChoices, 'BaggageOptions')).toBeFalsy();
  expect(sum(oneWay, noChoices)).toBe(1000);
});

test('sums amounts per currency before converting', () => {
  const convert = ({ amount, currency }: Money) =>
    currency === 'EUR' ? { amount, currency } : { amount: Math.round(amount * 2.1) / 100, currency: 'EUR' };
  const parts = Array.from({ length: 10 }, () => ({ amount: 10.1, currency: 'TRY' }));
  expect(sumAndConvert([...parts, { amount: 1, currency: 'EUR' }], convert)).toEqual({ amount: 3.12, currency: 'EUR' });
  expect(sumAndConvert(parts, () => undefined)).toBeUndefined();
});
