import { FarePackage } from '@/basket/farePackage';
import { PaxTypes } from '@/criteria/passengers';
import { getOptionLines, getPackageLists, getPackageName, PackageItem } from './packages';

const text = (key: string) => ({ FlightPackagesHandBaggageWithDimension: '{0}: {1}', FlightInch: 'in' })[key] ?? key;
const baggage = (Amount: number, Unit = 3, more: object = {}) => ({ PaxType: 0, Unit, Amount, ...more });
const fare = (more: object = {}) =>
  FarePackage({
    PackageCode: 'A',
    PackageId: 1,
    PackageName: 'BASIC',
    BasePrice: 0,
    PaxBaggageAllowances: [baggage(15)],
    ...more,
  })!;
const lines = (company: string, ...packages: readonly FarePackage[]) =>
  getOptionLines({ company, packages }, packages.at(-1)!, text).map((line) => line.replace('FlightPackages', ''));

test.each([
  ['BASIC', 'Basic'],
  ['0', 'FlightPackagesStandartPackage'],
  ['3', '3FlightPackagesTravelFusionPackage'],
  ['10', '10FlightPackagesTravelFusionPackage'],
  ['11', '11'],
])('the package %s is called %s', (PackageName, name) => {
  expect(getPackageName(fare({ PackageName }), text)).toBe(name);
});

const seat = { CustomSeat: { IsCustomSeat: true } };
const policies = (PenaltyAmount?: number) => ({
  Policies: { CancellationPolicies: [{ IsRefundable: true }], ChangePolicies: [{ IsChangeable: true, PenaltyAmount }] },
});
const size = { Dimension: { MaxHeight: 55, MaxWidth: 40, MaxLength: 20, MeasurementType: 1 } };
test.each([
  ['only the first package', 'TK', [fare()], ['StandardBaggageAllowance']],
  [
    'more kilograms than the first package',
    'TK',
    [fare(), fare({ PaxBaggageAllowances: [baggage(25)] })],
    ['ExtraBaggageAllowance'],
  ],
  [
    'all benefits in order',
    'TK',
    [fare({ ...seat, ...policies(50), MealInfo: { MealCode: 'M' } })],
    ['StandardSeatSelection', 'FlyAdealMeal', 'RefundableWithoutPenalty', 'ChangeableWithPenalty'],
  ],
  ['free changes', 'TK', [fare(policies())], ['RefundableWithoutPenalty', 'ChangeableWithoutPenalty']],
  ['F3 has its own seat text', 'F3', [fare(seat)], ['FlightFrontSeatChoice']],
  ['PC keeps the standard allowance', 'PC', [fare(seat)], ['StandardSeatSelection', 'StandardBaggageAllowance']],
  [
    'hand baggage with dimensions',
    'TK',
    [fare({ PaxBaggageAllowances: [baggage(0, 2, size)] })],
    ['FlightAdult: BaggageWithOnlyDimension'],
  ],
])('%s', (_, company, packages, expected) => {
  expect(lines(company, ...packages)).toEqual(expected);
});

test('ignores the packages of a direction marked "BU"', () => {
  const leg = (PackageCode: string) => ({
    Segments: [{ MarketingAirline: 'TK' }],
    FlightPackageDetails: [fare({ PackageCode })],
  });
  const products = [{ Legs: [leg('BU')] }, { Legs: [leg('A')] }] as never;
  expect(getPackageLists(products).map(({ packages }) => packages.length)).toEqual([0, 1]);
});
test('offers packages once for each direction, also if it has several tickets', () => {
  const leg = (RouteLegId: number, MarketingAirline: string) => ({ Segments: [{ RouteLegId, MarketingAirline }] });
  const products = [{ Legs: [leg(1, 'TK')] }, { Legs: [leg(1, 'LH')] }, { Legs: [leg(2, 'OS')] }] as never;
  expect(getPackageLists(products).map(({ company }) => company)).toEqual(['TK', 'OS']);
});

test('converts prices to the user currency and returns everything else as received', () => {
  const allowance = { Amount: '10', Unit: 4, Dimension: { MaxHeight: '55', MaxWeight: 8 } };
  const option = { Id: 7, BasePrice: 20, Price: 25, CurrencyCode: 'EUR', Allowances: [allowance] };
  const included = { Unit: '3', Dimension: { MaxLength: 20 } };
  const groups = [{ PaxType: PaxTypes.ADULT.id, Options: [option] }];
  const sold = fare({ BasePrice: 10, PaxBaggageAllowances: [included], BaggageOptions: groups });
  const convert = ({ amount, currency }: { amount: number; currency: string }) => ({
    amount: currency === 'EUR' ? amount * 50 : amount,
    currency: 'TRY',
  });
  const item = () => PackageItem({ company: 'TK', packages: [sold] }, sold, { text, convert });
  item();
  expect(item()).toMatchObject({
    companyName: 'TK',
    packagePrice: 10,
    Baggage: [included],
    baggageOptions: [{ PaxType: 0, Options: [{ ...option, BasePrice: 1000, Price: 1250 }] }],
    handBaggageOptions: [],
  });
});
