/*
 * Checks campaign codes and keeps their discount on the booking as one negative price line
 * labelled 'code'. `checkCode` holds all conditions and throws at the first that fails. A search
 * turns that refusal into a discount of 0, while applying a code to a booking lets it reach the
 * client. `booking.code` remembers the code, so that a later check can tell whether the member has
 * used it.
 */
import { ApiError, type Call, type HttpResponse, throwApiError } from './api';
import { type Booking, getAmountDue, getBookings, isBought } from './bookings';
import { inLanguage } from './content/language';
import { type Money, roundToCents } from './money';
import type { PricedForm, SearchForm } from './offers';
import { getActiveBooking } from './sessionBookings';

const verifyFirst = {
  tr: 'Bu kodu kullanmak için telefon numaranı onaylamalısın.',
  en: 'To use this code, please verify your phone number.',
  de: 'Um diesen Code zu nutzen, bestätigen Sie bitte Ihre Telefonnummer.',
};

/** Campaign codes for flights and buses with their conditions. Members can use each code once. */
export const campaignCodes: Readonly<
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
/**
 * Makes " aile15 " match AILE15. `toUpperCase` ignores the locale, so the i doesn't become a
 * dotted Turkish capital.
 */
export const normalizeCode = ({ CampaignCode = '' }: CodeForm) => CampaignCode.trim().toUpperCase();
const findAppliedCode = ({ lines }: Booking) => lines.find(({ label }) => label === 'code');

/** Throws if this traveller can't use the code. */
export function checkCode({ key, session }: Call<unknown>, form: CodeForm) {
  if (!session.traveller) throwApiError('ErrorCodeCampaign', 'OnlyUsersCanUseCampaigns');
  const { id, UserDetail } = session.traveller;
  const code = campaignCodes[normalizeCode(form)];
  if (!code || code.ended) return throwApiError('ErrorCodeCampaign', 'CampaignIsNotActiveForCurrentDate');
  if (code.usedUp) throwApiError('ErrorCodeCampaign', 'JokerCodeCapacityNotEnough');
  // Only bought bookings count, so a code tried on a booking that was never paid can be used
  // again.
  const isUsed = (booking: Booking) =>
    booking.owner === id && booking.code === normalizeCode(form) && isBought(booking);
  if (getBookings(key).some(isUsed)) throwApiError('ErrorCodeCampaign', 'UserAlreadyBenefitedFromCampaign');
  // Compares with the string '1', so callers that have numeric types must convert them first.
  if (code.children && !form.CampaignPaxTypes?.some(({ PaxType, Count }) => PaxType === '1' && Count > 0))
    throwApiError('ErrorCodeCampaign', 'CampaignPaxTypesNotApplicable');
  if (code.phone && !UserDetail.IsPhoneNumberVerified)
    throwApiError(
      'ErrorCodeCampaign',
      'PhoneNumberIsNotVerifiedForCampaign',
      inLanguage(verifyFirst, session.language),
    );
  return code;
}

/** Applies a code that was entered before the search. An invalid code changes no prices. */
export function applyCodeToSearch(call: Call<unknown>, form: SearchForm): PricedForm {
  if (!form.CampaignCode) return { ...form, off: 0 };
  const CampaignPaxTypes = form.Paxes.map(({ Type, Count }) => ({ PaxType: `${Type}`, Count }));
  try {
    return { ...form, off: checkCode(call, { CampaignCode: form.CampaignCode, CampaignPaxTypes }).percent };
  } catch (problem) {
    // Only refusals are swallowed; other errors are passed on, so that a bug doesn't look like an
    // invalid code.
    if (problem instanceof ApiError) return { ...form, off: 0 };
    throw problem;
  }
}

/** The fare in its own currency, before discounts and extras. */
function getFare({ lines }: Booking): Money {
  // Needs at least one fare line, as the first one sets the currency.
  const fares = lines.filter(({ label }) => label === 'fare');
  return getAmountDue(fares, fares[0]!.currency);
}
/** Clients add the taxes of buses to the discounted fare. */
const getTaxes = ({ bus }: Booking) =>
  (bus?.products ?? []).reduce((all, { PriceSummary }) => all + PriceSummary.Tax + PriceSummary.ServiceCharge, 0);
/** Applies a code to the session's booking and returns the discounted fare. */
export function applyCode(call: Call<CodeForm>): HttpResponse {
  const booking = getActiveBooking(call);
  const children = booking.travellers.filter(({ Type }) => Number(Type) === 1).length;
  // Comes before the booking is changed, so a refused code leaves an earlier one in place. The
  // children are counted from the booking and override what the client sent.
  const { percent } = checkCode(call, { ...call.body, CampaignPaxTypes: [{ PaxType: '1', Count: children }] });
  const { amount: fare, currency } = getFare(booking);
  // Based on the full fare, not on what an earlier code left, so replacing a code doesn't add up
  // discounts.
  const amount = -roundToCents((fare * percent) / 100);
  booking.code = normalizeCode(call.body);
  booking.lines = [
    ...booking.lines.filter((line) => line !== findAppliedCode(booking)),
    { label: 'code', amount, currency },
  ];
  // For two bus tickets at 110 with 10% off: 220 - 22, less 26.60 for tax and service charge, is
  // 171.40. With the taxes added back, the client shows 198.
  return { body: { UpdatedTotalFare: roundToCents(fare + amount - getTaxes(booking)) } };
}
export function removeCode(call: Call<unknown>): HttpResponse {
  const booking = getActiveBooking(call);
  booking.lines = booking.lines.filter(({ label }) => label !== 'code');
  // Cleared together with the line; otherwise buying the booking at full price would still use up
  // the code.
  booking.code = undefined;
  return { body: { HasError: false, UpdatedTotalFare: getFare(booking).amount } };
}
