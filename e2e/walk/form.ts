import { createCardNumber } from '../../sandbox/cards';
import { press, tickCheckbox } from '../controls';
import { expect } from '../fixtures';
import { chooseFlight } from '../flightBooking';
import { search } from '../flightSearch';
import { labels } from '../labels';
import { isOffered, popup, readPopup, type WalkContext, waitForFirst } from './context';

/** Cards of different banks. The last digit decides the outcome of the payment, the one before is the checksum. */
const banks = ['540061', '540064', '540064', '400002', '400003', '400009', '540065', '979200', '411111'] as const;
const endings = ['1', '1', '1', '1', '1', '3', '4', '5', '6', '7', '8', '9'] as const;
/** Types a new card, also if there are saved ones. */
export const typeCard = async ({ page }: WalkContext, bank: string, ending: string) => {
  // Some campaigns exclude cards
  if (await page.getByText('Bu indirim kartla ödemede geçerli değil.').isVisible())
    await page.getByRole('checkbox', { name: /indirim/ }).click();
  // Not if the bus company collects the fare
  if (!(await isOffered(page, 'radio', /^Banka\/Kredi/)) && !(await page.getByLabel(labels.cardNumber).isVisible()))
    return;
  if (await isOffered(page, 'radio', /^Banka\/Kredi/)) await page.getByRole('radio', { name: /^Banka\/Kredi/ }).click();
  for (const [label, value] of [
    [labels.cardNumber, createCardNumber(Number(ending), bank)],
    ['Kart üzerindeki ad soyad', 'Deniz Deniz'],
    ['Son kullanma tarihi', '1240'],
    ['Güvenlik kodu (CVV)', '739'],
  ] as const)
    await page.getByLabel(label).fill(value);
};

export const enterCode = async (context: WalkContext): Promise<unknown> => {
  const { page, pick, chance } = context;
  const field = page.getByLabel('Kampanya kodu');
  if (!(await field.isVisible())) return false;
  await field.fill(pick('code', ['LORMO10', 'LORMO10', 'AILE15', 'TELEFON20', 'BAHAR']));
  await press(page, labels.apply);
  const applied = page.getByRole('button', { name: 'Kaldır', exact: true });
  await expect(applied.or(popup(context)).first()).toBeVisible();
  if (await popup(context).isVisible()) await readPopup(context);
  else if (chance('removes the code', 20)) {
    await applied.click();
    await expect(page.getByRole('button', { name: labels.apply })).toBeVisible();
  }
};

/** Returns false if unavailable. */
type Choose = (context: WalkContext) => Promise<unknown>;
const takeOrLeave =
  (name: RegExp): Choose =>
  async ({ page }) =>
    (await isOffered(page, 'checkbox', name)) && page.getByRole('checkbox', { name }).last().click();

/** Returns false if the member has no usable points. */
const openPoints = async (context: WalkContext): Promise<boolean> => {
  const { page } = context;
  await press(page, /Puanla öde/);
  const hasNone = () => page.getByText('kullanabileceğin puanın yok').isVisible();
  const hasSome = () => page.getByLabel('Kullanılacak puan').isVisible();
  return (await waitForFirst(context, { hasNone, hasSome })) === 'hasSome';
};
/** Pays without points, for example because another purchase has spent them. */
export const removePoints = async (context: WalkContext) => {
  const { page, log } = context;
  log.push('removes the points');
  if (await openPoints(context)) await page.getByLabel('Kullanılacak puan').fill('');
  await press(page, 'Puansız devam et');
  await expect(page.getByRole('dialog')).toBeHidden();
};

const cardStep = 'chooses a card';
/** Options on the payment page, in any order. Unavailable ones are skipped. */
const choices: Readonly<Record<string, readonly [percent: number, choose: Choose]>> = {
  'toggles the guarantee': [40, takeOrLeave(/^İptal garantisi/)],
  'toggles travel insurance': [60, takeOrLeave(/^Seyahat sigortası/)],
  'enters a code': [50, (context) => enterCode(context)],
  [cardStep]: [
    100,
    async (context) => {
      const { page, pick } = context;
      const saved = pick('saved card', ['Bonus kartım', 'Ev', 'Maaş kartı', 'none']);
      const radio = new RegExp(`^${saved}`);
      if (!(await isOffered(page, 'radio', radio)))
        return typeCard(context, pick('bank', banks), pick('ending', endings));
      await page.getByRole('radio', { name: radio }).click();
      if (saved === 'Ev') await page.getByLabel('Güvenlik kodu (CVV)').fill('123');
    },
  ],
  'joins the bank’s campaign': [
    70,
    async (context) => {
      const { page } = context;
      if (!(await isOffered(page, 'checkbox', /indirim/))) return false;
      const campaign = page.getByRole('checkbox', { name: /indirim/ });
      await campaign.click();
      // Some banks require a verified phone
      const isRefused = () => popup(context).isVisible();
      if ((await waitForFirst(context, { isOn: () => campaign.isChecked(), isRefused })) === 'isRefused')
        await readPopup(context);
      else if (await page.getByText('Bu indirim kartla ödemede geçerli değil.').isVisible()) await campaign.click();
    },
  ],
  'chooses installments': [
    60,
    async ({ page, pick }) => {
      if (!(await isOffered(page, 'button', /^Taksit seçenekleri/))) return false;
      await press(page, /^Taksit seçenekleri/);
      const sheet = page.getByRole('dialog');
      const rows = sheet.getByRole('radio');
      await expect(rows.or(sheet.getByText(/Tek çekim|Diğer kartların taksitleri/)).first()).toBeVisible();
      const count = await rows.count();
      if (count) await rows.nth(pick('plan', [0, 1, 2, 3]) % count).click();
      else await page.keyboard.press('Escape');
      await expect(sheet).toBeHidden();
    },
  ],
  'uses points': [
    40,
    async (context) => {
      const { page, pick } = context;
      if (!(await isOffered(page, 'button', /Puanla öde/))) return false;
      const points = pick('points', ['all', '100', '12.34', '250.5']);
      if (!(await openPoints(context))) return press(page, 'Puansız devam et');
      if (points === 'all')
        await tickCheckbox(page, /^(Tamamını puanla öde|Kullanılabilir puanlarımın hepsini kullan)$/);
      else await page.getByLabel('Kullanılacak puan').fill(points);
      await press(page, /^(Puanları kullan|Puansız devam et)$/);
      const isClosed = () => page.getByRole('dialog').isHidden();
      if ((await waitForFirst(context, { refused: () => popup(context).isVisible(), isClosed })) === 'isClosed') return;
      await readPopup(context);
      await page.keyboard.press('Escape');
      await expect(page.getByRole('dialog')).toBeHidden();
    },
  ],
  'signs in': [100, ({ signInAt }) => signInAt('payment')],
  'opens another flight in a second tab': [
    12,
    async ({ page }) => {
      const other = await page.context().newPage();
      await search(other);
      await chooseFlight(other);
      await other.close();
    },
  ],
  'session expires': [15, ({ sandbox }) => sandbox.endSession()],
};
/** Fills in the payment form, based on the seed. */
export const choose = async (context: WalkContext) => {
  const { chance, shuffle, log } = context;
  const wanted = Object.entries(choices).filter(([name, [percent]]) => percent === 100 || chance(name, percent));
  const order = [...shuffle('order', wanted)];
  // Plans and discounts depend on the card
  if (chance('starts with the card', 50)) order.sort(([a], [b]) => Number(b === cardStep) - Number(a === cardStep));
  log.push(`in this order: ${order.map(([name]) => name).join(', ')}`);
  for (const [name, [, work]] of order) if ((await work(context)) === false) log.push(`not available: ${name}`);
};
