import type { Insurances } from '@/basket/prices/price';
import type { ReserveResult } from '@/basket/reservation';
import type { CampaignCode } from '@/payment/purchase';
import { Money } from '@/refdata/money';
import { createFlightPurchase } from './purchase';

const euros = (amount: number) => Money(amount, 'EUR');
const withGuarantee = (isReserved: boolean, isSelected: boolean) => ({
  refund: { offer: { isActive: true, isSelected: isReserved, price: Money(500, 'TRY') }, isSelected } as never,
});
const code = { total: Money(4500, 'TRY') };

// The plans were loaded for the reservation, so they need the guarantee that was added or removed since
test.each<[string, Pick<Insurances, 'refund'>, Partial<CampaignCode>, number, number | undefined, number]>([
  ['a fare', {}, {}, 100, undefined, 100],
  ['a reserved guarantee', withGuarantee(true, true), {}, 110, undefined, 110],
  ['an added guarantee', withGuarantee(false, true), {}, 110, 10, 110],
  ['a removed guarantee', withGuarantee(true, false), {}, 100, -10, 100],
  // Points can't pay for extras of a discounted fare
  ['a campaign code and a guarantee', withGuarantee(true, true), code, 100, undefined, 90],
])('calculates the amounts for %s', (_, insurances, applied, due, planCorrection, pointsLimit) => {
  const read = (Discount = 0, isMember = true) =>
    createFlightPurchase({
      reservation: {
        products: [{ Legs: [], PriceSummary: { TotalFare: 5000, Currency: 'TRY', Discount } }],
        passengers: [],
        routeLegs: [],
      } as unknown as ReserveResult,
      insurances,
      code: applied as CampaignCode,
      isMember,
      langCode: 'tr',
      currency: 'EUR',
      convert: ({ amount }) => euros(amount / 50),
    });
  expect(read()).toMatchObject({
    due: euros(due),
    plans: { insurance: planCorrection && euros(planCorrection) },
    pointsLimit: euros(pointsLimit),
    code: applied,
  });
  expect(read(0, false).pointsLimit).toBeUndefined();
  expect(read(100).code).toBeUndefined();
});
