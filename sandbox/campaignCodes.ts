import { type Call, Refusal, type Reply, refuse } from './api';
import { type Booking, bookingsOf, currentBooking, dueOf } from './bookings';
import { inLanguage } from './content/language';
import { cents, type Money } from './money';
import type { PricedForm, SearchForm } from './offers';

const verifyFirst = {
  tr: 'Bu kodu kullanmak için telefon numaranı onaylamalısın.',
  en: 'To use this code, please verify your phone number.',
  de: 'Um diesen Code zu nutzen, bestätigen Sie bitte Ihre Telefonnummer.',
};

/** Codes for flights and buses: what they take off, and what they ask for. Each member can use each once. */
const codes: Readonly<
  Record<string, { percent: number; children?: boolean; phone?: boolean; ended?: boolean; usedUp?: boolean }>
> = {
  LORMO10: { percent: 10 },
  AILE15: { percent: 15, children: true },
  TELEFON20: { percent: 20, phone: true },
  BAHAR: { percent: 25, ended: true },
  ILK100: { percent: 50, usedUp: true },
};

export interface CodeForm {
  readonly CampaignCode?: string;
  readonly CampaignPaxTypes?: readonly { readonly PaxType: string; readonly Count: number }[];
}
export const nameOf = ({ CampaignCode = '' }: CodeForm) => CampaignCode.trim().toUpperCase();
const appliedTo = ({ lines }: Booking) => lines.find(({ label }) => label === 'code');

/** Refuses a code that this traveller can't use. */
export function checkCode({ key, session }: Call<unknown>, form: CodeForm) {
  if (!session.traveller) refuse('ErrorCodeCampaign', 'OnlyUsersCanUseCampaigns');
  const { id, UserDetail } = session.traveller;
  const code = codes[nameOf(form)];
  if (!code || code.ended) return refuse('ErrorCodeCampaign', 'CampaignIsNotActiveForCurrentDate');
  if (code.usedUp) refuse('ErrorCodeCampaign', 'JokerCodeCapacityNotEnough');
  const isUsed = ({ owner, state, code: used }: Booking) =>
    owner === id && used === nameOf(form) && !['held', 'reserved', 'expired', 'cancelled'].includes(state);
  if (bookingsOf(key).some(isUsed)) refuse('ErrorCodeCampaign', 'UserAlreadyBenefitedFromCampaign');
  if (code.children && !form.CampaignPaxTypes?.some(({ PaxType, Count }) => PaxType === '1' && Count > 0))
    refuse('ErrorCodeCampaign', 'CampaignPaxTypesNotApplicable');
  if (code.phone && !UserDetail.IsPhoneNumberVerified)
    refuse('ErrorCodeCampaign', 'PhoneNumberIsNotVerifiedForCampaign', inLanguage(verifyFirst, session.language));
  return code;
}

/** Who enters a code before the search sees its prices from the first card on; one that doesn't fit changes none. */
export function withCode(call: Call<unknown>, form: SearchForm): PricedForm {
  if (!form.CampaignCode) return { ...form, off: 0 };
  const CampaignPaxTypes = form.Paxes.map(({ Type, Count }) => ({ PaxType: `${Type}`, Count }));
  try {
    return { ...form, off: checkCode(call, { CampaignCode: form.CampaignCode, CampaignPaxTypes }).percent };
  } catch (problem) {
    if (problem instanceof Refusal) return { ...form, off: 0 };
    throw problem;
  }
}

/** What the fare costs without a code, and without what is chosen beside it: as the basket tells its prices. */
function fareOf({ lines }: Booking): Money {
  const fares = lines.filter(({ label }) => label === 'fare');
  return dueOf(fares, fares[0]!.currency);
}
/** Clients put the taxes of buses on top of what a code leaves of the fare. */
const taxesOf = ({ bus }: Booking) =>
  (bus?.products ?? []).reduce((all, { PriceSummary }) => all + PriceSummary.Tax + PriceSummary.ServiceCharge, 0);
/** Lowers the price of what the session is buying. The reply tells the fare with the code. */
export function applyCode(call: Call<CodeForm>): Reply {
  const booking = currentBooking(call);
  const children = booking.travellers.filter(({ Type }) => Number(Type) === 1).length;
  const { percent } = checkCode(call, { ...call.body, CampaignPaxTypes: [{ PaxType: '1', Count: children }] });
  const { amount: fare, currency } = fareOf(booking);
  const amount = -cents((fare * percent) / 100);
  booking.code = nameOf(call.body);
  booking.lines = [...booking.lines.filter((line) => line !== appliedTo(booking)), { label: 'code', amount, currency }];
  return { body: { UpdatedTotalFare: cents(fare + amount - taxesOf(booking)) } };
}
export function removeCode(call: Call<unknown>): Reply {
  const booking = currentBooking(call);
  booking.lines = booking.lines.filter(({ label }) => label !== 'code');
  booking.code = undefined;
  return { body: { HasError: false, UpdatedTotalFare: fareOf(booking).amount } };
}
