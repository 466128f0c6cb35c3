import type { Money } from '@/refdata/money';
import {
  type Choices,
  choicePrices,
  chooseBaggage,
  choosePackage,
  noChoices,
  type Offers,
  optionIds,
  sells,
  totalInUse,
} from './choices';
import type { FarePackage } from './packages';

const option = (Id: string, Price: number) => ({ Id, Price, BasePrice: Price, CurrencyCode: 'TRY', Allowances: [] });
const fare = (name: string, BasePrice: number): FarePackage => ({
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
});
const list = (way: string) => ({
  company: 'TK',
  packages: [fare(`${way}0`, 0), fare(`${way}1`, 75), fare(`${way}2`, 150)],
});
const offers: Offers = { lists: [list('there'), list('back')], isForBoth: false, hasReturn: true };
const both: Offers = { ...offers, isForBoth: true };
const family = [{ paxType: 0 }, { paxType: 0 }, { paxType: 1 }];

const sum = (from: Offers, choices: Choices) =>
  totalInUse([{ amount: 1000, currency: 'TRY' }, ...choicePrices(from, choices, family)], (money) => money)!.amount;
const add = (choices: Choices, way: 0 | 1, traveller: number, chosen?: number) =>
  chooseBaggage(choices, { way, kind: 'BaggageOptions', traveller, option: chosen });

test('the total follows each choice, and comes back when it is taken back', () => {
  let choices = choosePackage(offers, noChoices, 0, 2);
  expect(sum(offers, choices)).toBe(1150);
  choices = add(add(choices, 0, 0, 1), 0, 1, 0);
  expect(sum(offers, choices)).toBe(1370.4);
  choices = add(choices, 0, 0);
  expect(sum(offers, choices)).toBe(1249.9);
  expect(sum(offers, choosePackage(offers, choices, 0, 0))).toBe(1000);
});

test('another package takes the baggage of its way along, and leaves the other way alone', () => {
  const choices = add(add(choosePackage(offers, noChoices, 1, 1), 0, 0, 0), 1, 0, 1);
  const next = choosePackage(offers, choices, 0, 1);
  expect(sum(offers, next)).toBe(1000 + 75 + 75 + 120.5);
  expect(optionIds(offers, next, 0, 0)).toMatchObject({
    SelectedBaggageOptionId: null,
    SelectedReturnBaggageOptionId: 'back1-20',
  });
});

test('a package for both ways is paid once; its baggage on the way back has ids of its own', () => {
  const choices = add(choosePackage(both, noChoices, 0, 2), 1, 2, 0);
  expect(sum(both, choices)).toBe(1200);
  expect(optionIds(both, choices, 2, 1)).toMatchObject({ SelectedReturnBaggageOptionId: 'back2-child' });
  const short: Offers = { ...both, lists: both.lists.slice(0, 1) };
  expect(optionIds(short, choices, 2, 1)).toMatchObject({ SelectedReturnBaggageOptionId: 'there2-child' });
});

test('nothing is sold for a way that nobody flies', () => {
  const oneWay: Offers = { lists: [{ company: 'TK', packages: [] }], isForBoth: true, hasReturn: false };
  expect(sells(oneWay, noChoices, 'BaggageOptions')).toBeFalsy();
  expect(sum(oneWay, noChoices)).toBe(1000);
});

test('parts of one currency are added before they are converted', () => {
  const convert = ({ amount, currency }: Money) =>
    currency === 'EUR' ? { amount, currency } : { amount: Math.round(amount * 2.1) / 100, currency: 'EUR' };
  const parts = Array.from({ length: 10 }, () => ({ amount: 10.1, currency: 'TRY' }));
  expect(totalInUse([...parts, { amount: 1, currency: 'EUR' }], convert)).toEqual({ amount: 3.12, currency: 'EUR' });
  expect(totalInUse(parts, () => undefined)).toBeUndefined();
});
