import { createTestApi } from '@/core/testBed';

const api = createTestApi();

test('a plan without a rate has no interest, and its months are counted if their number is missing', async () => {
  const { getInstallments, formatPlan }: typeof import('./plans') = require('./plans');
  const plan = { Id: 3, Program: 'BONUS', RemainingSum: 1000, InstallmentCount: 3, BonusInstallmentCount: 2 };
  api.answers.installments = { body: { InstallmentOptions: [{ ...plan, TotalInstallmentCount: 0 }] } };
  const { data } = await getInstallments({ currency: 'TRY' }, {});
  const base = { currency: 'TRY', worth: { amount: 0, currency: 'TRY' } };
  expect(formatPlan(data![0]!.items[1]!, base, (key) => key)).toMatchObject({ monthly: 200, total: 1000 });
});
