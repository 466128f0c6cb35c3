import { press } from '../controls';
import { expect, navigate } from '../fixtures';
import type { ShownPrice, WalkContext } from './context';
import { typeCard } from './form';
import { approve, approveLater, completions, readBankAmounts, waitForOutcome } from './payment';

/** Chooses card points to convert, and returns their worth. */
export const chooseCardPoints = async (context: WalkContext): Promise<ShownPrice> => {
  const { page, pick } = context;
  await navigate(page, 'ConvertCCPoints');
  const saved = page.getByRole('radio', { name: /^Bonus kartım/ });
  await expect(saved).toBeVisible();
  if (pick('card', ['saved', 'new', 'new']) === 'saved') await saved.click();
  else {
    await page.getByRole('radio', { name: 'Yeni kart sorgula' }).click();
    await typeCard(context, pick('bank', ['540061', '979200']), '1');
  }
  await press(page, 'Puan sorgula');
  const amount = pick('points', [10, 17.5, 0.75]);
  await page.getByLabel('Çevirmek istediğin puan').fill(`${amount}`);
  return { amount, currency: 'TRY' };
};
/** Opens the bank's page, unless the card is a saved one. */
export const startConversion = async (context: WalkContext, sum: ShownPrice) => {
  await press(context.page, 'Çevir');
  const now = await waitForOutcome(context);
  if (now === 'bank') expect(await readBankAmounts(context)).toEqual([sum]);
  return now;
};
const readUsablePoints = ({ page }: WalkContext) =>
  page.evaluate(() => lormo!.store.getState().SessionTracer.user.lormoPoint.TotalUsablePoint ?? 0);
/** Converts card points and checks that they are added exactly once. */
export const convertCardPoints = async (context: WalkContext): Promise<ShownPrice> => {
  const { chance, earlier } = context;
  await expect.poll(() => readUsablePoints(context)).toBeGreaterThan(0);
  const before = await readUsablePoints(context);
  const sum = await chooseCardPoints(context);
  if ((await startConversion(context, sum)) === 'bank') {
    const isLate = chance('leaves before the approval', 25);
    const isConverted = isLate
      ? await approveLater(context, chance('closes the app', 50))
      : await approve(context, completions['card points']);
    expect(isConverted).toBe(true);
  }
  // An earlier purchase may spend points meanwhile
  if (!earlier) {
    const points = Math.round(100 * (before + sum.amount)) / 100;
    await expect.poll(() => readUsablePoints(context), 'the points are added').toBe(points);
  }
  return sum;
};
