import { chooseFlight } from '../flightBooking';
import { search } from '../flightSearch';
import { expect } from '../journey';
import { tick } from '../offers';
import { type Ground, hear, isThere, popup, press, whichever } from './ground';

/** Cards of different banks, and other ones; the last digit says how a payment ends, the last but one makes it valid. */
const banks = ['540061', '540064', '540064', '400002', '400003', '400009', '540065', '979200', '411111'] as const;
const endings = ['1', '1', '1', '1', '1', '4', '5', '6', '7', '8', '9'] as const;
const cardNumber = (firstSix: string, ending: string) => {
  const start = `${firstSix}00000000`;
  const isRight = (check: number) =>
    [...`${start}${check}${ending}`].reverse().reduce((sum, digit, at) => {
      const value = Number(digit) * (at % 2 ? 2 : 1);
      return sum + (value > 9 ? value - 9 : value);
    }, 0) %
      10 ===
    0;
  return `${start}${[0, 1, 2, 3, 4, 5, 6, 7, 8, 9].find(isRight)}${ending}`;
};

/** Types a card, in place of a saved one where there are some. */
export const typeCard = async ({ page }: Ground, bank: string, ending: string) => {
  // Campaigns for points hide the card
  if (await page.getByText('Bu indirim kartla ödemede geçerli değil.').isVisible())
    await page.getByRole('checkbox', { name: /indirim/ }).click();
  // Bus companies that collect the fare need none
  if (!(await isThere(page, 'radio', /^Banka\/Kredi/)) && !(await page.getByLabel('Kart numarası').isVisible())) return;
  if (await isThere(page, 'radio', /^Banka\/Kredi/)) await page.getByRole('radio', { name: /^Banka\/Kredi/ }).click();
  for (const [label, value] of [
    ['Kart numarası', cardNumber(bank, ending)],
    ['Kart üzerindeki ad soyad', 'Deniz Deniz'],
    ['Son kullanma tarihi', '1230'],
    ['Güvenlik kodu (CVV)', '739'],
  ] as const)
    await page.getByLabel(label).fill(value);
};

export const enterCode = async (ground: Ground): Promise<unknown> => {
  const { page, pick, does } = ground;
  const field = page.getByLabel('Kampanya kodu');
  if (!(await field.isVisible())) return false;
  await field.fill(pick('code', ['LORMO10', 'LORMO10', 'AILE15', 'TELEFON20', 'BAHAR']));
  await press(page, 'Uygula');
  const applied = page.getByRole('button', { name: 'Kaldır', exact: true });
  await expect(applied.or(popup(page)).first()).toBeVisible();
  if (await popup(page).isVisible()) await hear(ground);
  else if (does('takes the code back', 20)) {
    await applied.click();
    await expect(page.getByRole('button', { name: 'Uygula' })).toBeVisible();
  }
};

/** False: the page doesn't offer it. */
type Choose = (ground: Ground) => Promise<unknown>;
const takeOrLeave =
  (name: RegExp): Choose =>
  async ({ page }) =>
    (await isThere(page, 'checkbox', name)) && page.getByRole('checkbox', { name }).last().click();

const cardStep = 'chooses a card';
/** What can be chosen on the page that pays, in any order. Each is left out where the page doesn't offer it. */
const choices: Readonly<Record<string, readonly [percent: number, choose: Choose]>> = {
  'takes or leaves the guarantee': [40, takeOrLeave(/^İptal garantisi/)],
  'takes or leaves travel insurance': [60, takeOrLeave(/^Seyahat sigortası/)],
  'enters a code': [50, (ground) => enterCode(ground)],
  [cardStep]: [
    100,
    async (ground) => {
      const { page, pick } = ground;
      const saved = pick('saved card', ['Bonus kartım', 'Ev', 'Maaş kartı', 'none']);
      const radio = new RegExp(`^${saved}`);
      if (!(await isThere(page, 'radio', radio))) return typeCard(ground, pick('bank', banks), pick('ending', endings));
      await page.getByRole('radio', { name: radio }).click();
      if (saved === 'Ev') await page.getByLabel('Güvenlik kodu (CVV)').fill('123');
    },
  ],
  'joins the bank’s campaign': [
    70,
    async (ground) => {
      const { page } = ground;
      if (!(await isThere(page, 'checkbox', /indirim/))) return false;
      const campaign = page.getByRole('checkbox', { name: /indirim/ });
      await campaign.click();
      // Some banks want a verified phone first
      const isRefused = () => popup(page).isVisible();
      if ((await whichever({ isOn: () => campaign.isChecked(), isRefused })) === 'isRefused') await hear(ground);
      else if (await page.getByText('Bu indirim kartla ödemede geçerli değil.').isVisible()) await campaign.click();
    },
  ],
  'chooses a plan': [
    60,
    async ({ page, pick }) => {
      if (!(await isThere(page, 'button', /^Taksit seçenekleri/))) return false;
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
    async (ground) => {
      const { page, pick } = ground;
      if (!(await isThere(page, 'button', /Puanla öde/))) return false;
      await press(page, /Puanla öde/);
      const points = pick('points', ['all', '100', '12.34', '250.5']);
      const hasNone = () => page.getByText('kullanabileceğin puanın yok').isVisible();
      const hasSome = () => page.getByLabel('Kullanılacak puan').isVisible();
      if ((await whichever({ hasNone, hasSome })) === 'hasNone') return press(page, 'Puansız devam et');
      if (points === 'all') await tick(page, /^(Tamamını puanla öde|Kullanılabilir puanlarımın hepsini kullan)$/);
      else await page.getByLabel('Kullanılacak puan').fill(points);
      await press(page, /^(Puanları kullan|Puansız devam et)$/);
      const isClosed = () => page.getByRole('dialog').isHidden();
      if ((await whichever({ refused: () => popup(page).isVisible(), isClosed })) === 'isClosed') return;
      await hear(ground);
      await page.keyboard.press('Escape');
      await expect(page.getByRole('dialog')).toBeHidden();
    },
  ],
  'signs in': [100, ({ signInAt }) => signInAt('payment')],
  'looks at another flight in a second tab': [
    12,
    async ({ page }) => {
      const other = await page.context().newPage();
      await search(other);
      await chooseFlight(other);
      await other.close();
    },
  ],
  'is forgotten by the server': [15, ({ sandbox }) => sandbox.endSession()],
};
/** Fills the form that pays as the seed wants it. */
export const choose = async (ground: Ground) => {
  const { does, mixed, made } = ground;
  const wanted = Object.entries(choices).filter(([name, [percent]]) => percent === 100 || does(name, percent));
  const order = [...mixed('order', wanted)];
  // Plans and discounts come with the card
  if (does('begins with the card', 50)) order.sort(([a], [b]) => Number(b === cardStep) - Number(a === cardStep));
  made.push(`in this order: ${order.map(([name]) => name).join(', ')}`);
  for (const [name, [, work]] of order) if ((await work(ground)) === false) made.push(`can’t: ${name}`);
};
