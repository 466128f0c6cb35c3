import { press } from '../controls';
import { expect, navigate } from '../fixtures';
import type { WalkContext } from './context';
import { typeCard } from './form';
import { approve, approveLater, readBankAmounts, waitForOutcome } from './payment';

const completion = '/v1/accounts/user/InsertLPFromPointConvertPayment';
/** Converts card points and checks that they are added exactly once. */
export const convertPoints = async (context: WalkContext) => {
  const { page, pick, chance, sandbox } = context;
  await context.signInAt('results');
  const usable = () => page.evaluate(() => lormo!.store.getState().SessionTracer.user.lormoPoint.TotalUsablePoint ?? 0);
  await expect.poll(usable).toBeGreaterThan(0);
  const before = await usable();
  await navigate(page, 'ConvertCCPoints');
  const saved = page.getByRole('radio', { name: /^Bonus kartım/ });
  await expect(saved).toBeVisible();
  const isSaved = pick('card', ['saved', 'new', 'new']) === 'saved';
  if (isSaved) await saved.click();
  else {
    await page.getByRole('radio', { name: 'Yeni kart sorgula' }).click();
    await typeCard(context, pick('bank', ['540061', '979200']), '1');
  }
  await press(page, 'Puan sorgula');
  const points = pick('points', [10, 17.5, 0.75]);
  await page.getByLabel('Çevirmek istediğin puan').fill(`${points}`);
  await press(page, 'Çevir');
  if ((await waitForOutcome(context)) === 'bank') {
    expect(await readBankAmounts(context)).toEqual([{ amount: points, currency: 'TRY' }]);
    const isLate = chance('leaves before the approval', 25);
    expect(await (isLate ? approveLater(context, chance('closes the app', 50)) : approve(context, completion))).toBe(
      true,
    );
  } else expect(isSaved, await page.title()).toBe(true);
  const { entries } = await sandbox.ledger();
  expect(entries).toMatchObject([{ why: 'convert', points: -points }]);
  await expect.poll(usable, 'the points are added').toBe(Math.round(100 * (before + points)) / 100);
};
