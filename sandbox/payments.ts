/*
 * Takes payments for bookings by card, saved card or points, and serves the related installment
 * plans, bank campaigns and card saving. Both card routes turn their request into a `Choice` and
 * meet in `startCardPayment`, which opens a bank page and charges only once the customer approves,
 * after checking and calculating again. Points are charged at once. Both ways price the booking
 * with `calculateBill` and change it in `chargeBill`. Saving a card relies on an earlier card
 * payment in the session's booking and on a code sent by SMS.
 */
import { type Call, type HttpResponse, type RouteHandlers, throwApiError } from './api';
import { openBank } from './bank';
import {
  type Booking,
  calculatePointsPayment,
  getAmountDue,
  getBookings,
  getOutstandingAmount,
  isReleased,
  type PriceLine,
  pay,
} from './bookings';
import {
  type Card,
  type CardForm,
  checkPlan,
  findBank,
  findPlan,
  getCardKind,
  getFirstSix,
  hasOutcome,
  isOperatorCard,
  maskCardNumber,
  plans,
  validateCard,
} from './cards';
import { type Money, roundToCents } from './money';
import { isRightCode, sendCode } from './outbox';
import { checkOwnersPoints, checkPoints } from './points';
import { runOnce } from './runOnce';
import { getSavedCards, saveCard } from './savedCards';
import { findActiveBooking, findBooking, getActiveBooking } from './sessionBookings';

/** The selected payment options. */
interface Choice {
  readonly currency: string;
  readonly hasRefundInsurance: boolean;
  /**
   * Paid separately from the fare, and never with points or in installments.
   */
  readonly hasTravelInsurance: boolean;
  readonly points?: number;
  readonly isAllByPoints?: boolean;
  /**
   * Without a matching plan there is no interest and the card pays at once.
   */
  readonly installmentId?: number | string;
  /**
   * Zero, null and absent all mean no campaign.
   */
  readonly campaignId?: number | null;
}

/** Bank discounts for cardholders. `methods`: allowed payment methods (0 all, 1 cards, 2 points). */
const bankCampaigns: Readonly<Record<number, { percent: number; methods: readonly number[]; needsPhone?: boolean }>> = {
  1: { percent: 5, methods: [0] },
  2: { percent: 10, methods: [1], needsPhone: true },
  3: { percent: 3, methods: [2] },
};
/**
 * Serves both the preview in `validateBankCampaign` and the bill, so both use the same formula: 5
 * percent of 2000 gives 100. An unknown campaign gives 0.
 */
const getDiscount = ({ lines }: Booking, campaignId: number, currency: string) =>
  roundToCents((getAmountDue(lines, currency).amount * (bankCampaigns[campaignId]?.percent ?? 0)) / 100);

/** These lines are recalculated for each payment. */
const isChosen = ({ label }: PriceLine) =>
  ['refundInsurance', 'travelInsurance', 'interest', 'bankDiscount'].includes(label);

/** Splits the price, including the selected options, between points and card. */
function calculateBill(booking: Booking, choice: Choice, card?: Card) {
  const { currency, points, isAllByPoints: isAll, campaignId } = choice;
  const { refundInsurance, travelInsurance } = booking.offers;
  // Leaves out options from an earlier calculation, which would otherwise be added twice. `filter`
  // makes a new array, so the booking stays untouched until `chargeBill`.
  const lines = booking.lines.filter((line) => !isChosen(line));
  // Has to come before the points are calculated, so that they can pay for this insurance too. The
  // lines added further down are not part of `due`.
  if (choice.hasRefundInsurance && refundInsurance) lines.push({ label: 'refundInsurance', ...refundInsurance });
  const spent = calculatePointsPayment(booking, lines, currency, { points, isAll });
  const { due, amount: byPoints } = spent;
  // Interest falls only on what points leave over: with 1000 due, 200 paid by points and a rate of
  // 0.1, it is 80.
  const interest = roundToCents((findPlan(choice.installmentId)?.interest ?? 0) * (due - byPoints));
  // A bank discount needs a card, so payments by points get none.
  const discount = card && campaignId ? getDiscount(booking, campaignId, currency) : 0;
  if (interest) lines.push({ label: 'interest', amount: interest, currency });
  if (discount) lines.push({ label: 'bankDiscount', amount: -discount, currency });
  // Undefined if not selected or not offered. It joins the lines but not `byCard`, because it
  // becomes a payment of its own.
  const apart = choice.hasTravelInsurance ? travelInsurance : undefined;
  if (apart) lines.push({ label: 'travelInsurance', ...apart });
  // Continuing the example with a discount of 50: 1000 + 80 - 200 - 50 = 830. The lines add up to
  // 1030, the same as 200 by points plus 830 by card.
  const byCard: Money = { amount: roundToCents(due + interest - byPoints - discount), currency };
  return { lines, byPoints: { amount: byPoints, currency, points: spent.points }, byCard, apart };
}
type Bill = ReturnType<typeof calculateBill>;

/**
 * A sum of zero alone isn't enough: without a payment the booking counts as unpaid.
 */
const isPaid = (booking: Booking) => booking.payments.length > 0 && getOutstandingAmount(booking).amount <= 0;
/** The booking must be reserved and unpaid. */
function checkPayable(booking: Booking) {
  // Comes first, so a paid booking gets this answer whatever its state.
  if (isPaid(booking)) throwApiError('ErrorCodePayment', 'BasketPaymentIsEnoughError');
  if (isReleased(booking)) throwApiError('ErrorCodeAll', 'ReservationCanceledError');
  if (booking.state !== 'reserved') throwApiError('ErrorCodePayment', 'BasketNotBookable');
}
/** Charges points and card, and travel insurance separately. */
function chargeBill(booking: Booking, { lines, byPoints, byCard, apart }: Bill, choice: Choice, card?: Card) {
  // The booking changes from here on, so callers run `checkPayable` and their other checks before
  // this.
  booking.lines = lines;
  booking.currency = choice.currency;
  const plan = findPlan(choice.installmentId);
  const paidWith = card && { ...card, installments: plan?.count ?? 0, bonus: plan?.bonus };
  // Parts of zero are skipped, so a booking paid wholly by points gets no empty card payment.
  if (byPoints.points) pay(booking, byPoints);
  if (byCard.amount > 0) pay(booking, { ...byCard, card: paidWith });
  // Installments are set to 0 here even if the fare is paid with a plan.
  if (apart) pay(booking, { ...apart, card: card && { ...card, installments: 0 } });
}

/** Opens the bank page for the session's booking. */
function startCardPayment(call: Call<unknown>, card: Card, choice: Choice, returnUrl = ''): HttpResponse {
  const booking = getActiveBooking(call);
  // These checks refuse a hopeless payment before the bank page opens. Time passes until the
  // customer answers, so the booking, points and price are checked again on approval.
  checkPayable(booking);
  if (choice.points) checkPoints(call, choice.points);
  checkPlan(card, choice.installmentId);
  // The campaign must be the card's own. The first six digits are enough to tell, so this also
  // works for saved cards, of which only a mask is known.
  if (choice.campaignId && choice.campaignId !== getCardKind(getFirstSix(card)).campaign)
    throwApiError('ErrorCodePayment', 'InvalidCardProgram');
  const bill = calculateBill(booking, choice, card);
  booking.bankOpened = Date.now();
  // Nothing is charged yet. Travel insurance is passed as a second sum, just as it's later
  // recorded as a second payment.
  return openBank(call, {
    card,
    sums: [bill.byCard, ...(bill.apart ? [bill.apart] : [])],
    returnUrl,
    isSilent: booking.isPaidToOperator,
    // Runs when the customer approves. It still holds the booking, choice, card and first bill
    // from when the page was opened.
    onConfirm: () => {
      // The booking may have expired, or been paid or repriced
      getBookings(booking.key);
      // A reservation that ran out meanwhile ends here with ReservationCanceledError, and one paid
      // meanwhile with BasketPaymentIsEnoughError, both before any charge.
      checkPayable(booking);
      checkOwnersPoints(booking, choice.points);
      const now = calculateBill(booking, choice, card);
      // The customer approved the first card sum. If it was 830 and would now be 850, the payment
      // is refused instead of charging a sum that wasn't shown.
      if (now.byCard.amount !== bill.byCard.amount) throwApiError('ErrorCodePayment', 'PriceChangedError');
      chargeBill(booking, now, choice, card);
      return undefined;
    },
  });
}

interface Common {
  readonly loyaltyPointsForm?: { readonly amount?: number } | null;
  readonly insuranceSelected?: boolean;
  readonly bankCampaignId?: number | null;
}
interface NewCard extends Common {
  readonly returnUrl?: string;
  readonly currency?: string;
  readonly creditCardForm?: CardForm;
  readonly isRefundInsuranceSelected?: boolean;
}
interface StoredCard extends Common {
  readonly storedCreditCardForm?: {
    readonly customerCurrency?: string;
    readonly cancellationAssuranceSelected?: boolean;
    readonly cardToken?: string;
    readonly cvv?: string;
    readonly installmentId?: number | string;
    readonly returnUrl?: string;
  };
}
/**
 * Includes the card fields because travel insurance still needs a card.
 */
interface Points extends NewCard {
  /**
   * Names the booking directly, while the card routes use the session's active one.
   */
  readonly basketId?: number;
  readonly pointAmount?: number;
  readonly payAllRemainingAmountWithPoints?: boolean;
}

function payByPoints(call: Call<Points>) {
  const { body, session } = call;
  const { basketId, pointAmount: points = 0, currency = session.currency, creditCardForm } = body;
  const booking = findBooking(call, basketId);
  // The checks belong inside the callback: a repeat of a successful request would otherwise fail
  // in `checkPayable`, because the booking is already paid.
  return runOnce(call, booking, () => {
    checkPayable(booking);
    if (points) checkPoints(call, points);
    const choice = {
      currency,
      points,
      isAllByPoints: !!body.payAllRemainingAmountWithPoints,
      hasRefundInsurance: !!body.isRefundInsuranceSelected,
      hasTravelInsurance: !!body.insuranceSelected,
    };
    // Without a card and a plan, the bill has neither discount nor interest.
    const bill = calculateBill(booking, choice);
    // Points must cover the whole price apart from travel insurance. If they pay 500 of 1000, the
    // remaining 500 leads to this error.
    if (bill.byCard.amount > 0) throwApiError('ErrorCodePayment', 'InvalidLoyaltyPointAmountError');
    // The card form is read only if there is travel insurance to charge; otherwise it is ignored.
    const card = bill.apart && validateCard(call, creditCardForm);
    // No bank page opens on this route, so a card without enough balance has to be refused here.
    if (card && hasOutcome(card, 'insufficientBalance')) throwApiError('ErrorCodePayment', 'InsufficientBalanceError');
    chargeBill(booking, bill, choice, card);
    return {};
  });
}

/** Ten digits, with or without a leading "0". */
const parsePhone = (phone = '') => {
  // Other characters are dropped first: "0544 987 65 43" and "5449876543" both give "05449876543".
  // With country code 90 in front the pattern doesn't match, and the number is refused.
  const [, digits] = /^0?(5\d{9})$/.exec(phone.replace(/\D/g, '')) ?? [];
  return digits ? `0${digits}` : throwApiError('ErrorCodeStoredCardPayment', 'TenDigitPhoneNumberIsRequired');
};
/** The card that paid for the session's booking. */
function getLastCard(call: Call<unknown>): Card {
  const { payments } = getActiveBooking(call);
  // Payments by points carry no card and are passed over. If there are only such payments, there
  // is nothing to save and the request fails.
  const card = payments.findLast((paid) => paid.card)?.card;
  return card ?? throwApiError('ErrorCodeStoredCardPayment', 'InvalidCardInfo');
}
interface Saving {
  readonly CardName?: string;
  readonly OtpToken?: string;
  readonly PhoneNumber?: string;
}

interface BankCampaignRequest {
  readonly CardNumber?: string;
  readonly CampaignId?: number;
  readonly currencyCode?: string;
}
const findCampaign = ({ CardNumber = '' }: BankCampaignRequest) => getCardKind(CardNumber).campaign;

const payments: RouteHandlers = {
  'POST /v1/flight/booking/getCardInfo': ({ body }: Call<{ binNumber?: string }>) => {
    // The template also turns a number into text.
    const { brand, program, isDebit = false } = getCardKind(`${body.binNumber}`);
    return { body: { CardType: brand, CardProgram: program, isDebit } };
  },
  'POST /v1/flight/booking/installments': (call: Call<{ currency?: string }>) => {
    const { currency = call.session.currency } = call.body;
    // Changes of paid tickets also request the plans, but use their own total
    const booking = findActiveBooking(call);
    // Travel insurance can't be paid in installments, so the plans leave it out.
    const lines = booking?.lines.filter(({ label }) => label !== 'travelInsurance') ?? [];
    // A paid booking still gets the full list of plans, with sums of 0.
    const RemainingSum = booking && isPaid(booking) ? 0 : getAmountDue(lines, currency).amount;
    const options = Object.entries(plans).flatMap(([Program, its]) =>
      its.map(({ id, count, bonus, interest }) => {
        // With 1200 remaining, a rate of 0.1, 5 installments and 1 bonus month: interest 120,
        // subtotal 1320, and 1320 / 6 = 220 a month.
        const AmountOfInterest = roundToCents(RemainingSum * interest);
        const Subtotal = roundToCents(RemainingSum + AmountOfInterest);
        return {
          Id: id,
          BankName: findBank(Program),
          Program,
          Currency: currency,
          RemainingSum,
          RateOfInterest: interest,
          AmountOfInterest,
          Subtotal,
          MonthlyPayment: roundToCents(Subtotal / (count + bonus)),
          InstallmentCount: count,
          BonusInstallmentCount: bonus,
          TotalInstallmentCount: count + bonus,
        };
      }),
    );
    return { body: { InstallmentOptions: options } };
  },
  'POST /v1/flight/booking/init3d': (call: Call<NewCard>) => {
    const { body, session } = call;
    const { creditCardForm = {}, loyaltyPointsForm, currency = session.currency } = body;
    // The operator's card is accepted only for bookings that are paid to the operator. Other cards
    // skip the lookup of the booking here.
    if (isOperatorCard(creditCardForm) && !getActiveBooking(call).isPaidToOperator)
      throwApiError('ErrorCodePayment', 'CardNumberIsIncorrectError');
    const choice = {
      currency,
      hasRefundInsurance: !!body.isRefundInsuranceSelected,
      hasTravelInsurance: !!body.insuranceSelected,
      points: loyaltyPointsForm?.amount,
      installmentId: creditCardForm.installmentId,
      campaignId: body.bankCampaignId,
    };
    return startCardPayment(call, validateCard(call, creditCardForm), choice, body.returnUrl);
  },
  'POST /v1/flight/booking/initThreeDStoredCardPayment': (call: Call<StoredCard>) => {
    const { storedCreditCardForm: form = {}, loyaltyPointsForm, bankCampaignId } = call.body;
    const { FirstName, LastName } = call.traveller.UserDetail;
    // Searches only the traveller's own cards, so another member's token counts as unknown.
    const saved = getSavedCards(call.key, call.traveller.id).find(({ CardToken }) => CardToken === form.cardToken);
    if (!saved) return throwApiError('ErrorCodeStoredCardPayment', 'InvalidCardInfo');
    // Cards that don't require the code may come without one; for the others "12" is refused and
    // "123" passes.
    if (saved.IsCvvRequired && !/^\d{3,4}$/.test(form.cvv ?? '')) throwApiError('ErrorCodePayment', 'InvalidCvvNumber');
    const choice = {
      currency: form.customerCurrency ?? call.session.currency,
      hasRefundInsurance: !!form.cancellationAssuranceSelected,
      // Travel insurance is never charged to a saved card
      hasTravelInsurance: false,
      points: loyaltyPointsForm?.amount,
      installmentId: form.installmentId,
      campaignId: bankCampaignId,
    };
    // Turkish rules turn "i" into "İ" and "ı" into "I": "Elif Aydın" becomes "ELİF AYDIN".
    const holder = `${FirstName} ${LastName}`.toLocaleUpperCase('tr');
    // Only the first six and last four digits are stored, so a mask stands in for the number.
    const mask = maskCardNumber(saved.CreditCardFirstSix, saved.CreditCardLastFour);
    return startCardPayment(call, { holder, mask }, choice, form.returnUrl);
  },
  'POST /v1/flight/booking/makePointPayment': payByPoints,
  'POST /v1/accounts/user/getUserUserCreditCards': ({ key, traveller }) => ({
    body: { UserCreditCards: getSavedCards(key, traveller.id) },
  }),
  'POST /v1/flight/booking/preparationForSaveCreditCard': (call: Call<Saving & { phoneNumber?: string }>) => {
    call.traveller;
    // `parsePhone` throws before anything is sent. The purpose must be the same text as in
    // `saveCreditCardFromSession`, or the code won't be found there.
    sendCode(call.key, parsePhone(call.body.PhoneNumber ?? call.body.phoneNumber), 'saveCard');
    return {};
  },
  'POST /v1/flight/booking/saveCreditCardFromSession': (call: Call<Saving>) => {
    const { CardName = '', OtpToken, PhoneNumber } = call.body;
    const card = getLastCard(call);
    // Only the last code sent to this phone for this purpose counts, for 180 seconds.
    if (!isRightCode(call.key, PhoneNumber, 'saveCard', OtpToken))
      throwApiError('ErrorCodeStoredCardPayment', 'OTPError');
    if (getSavedCards(call.key, call.traveller.id).some((one) => one.CreditCardFirstSix === getFirstSix(card)))
      throwApiError('ErrorCodeStoredCardPayment', 'CardAlreadySaved');
    saveCard(call.key, card, { CardName, UserId: call.traveller.id, PhoneNumber: parsePhone(PhoneNumber) });
    return {};
  },
  'POST /api/v1/meta/campaign/getBankCampaigns': ({ body }: Call<BankCampaignRequest>) => {
    const campaign = findCampaign(body);
    // A kind of card has one campaign at most, so the list holds one id or none.
    return { body: { ActiveCampaigns: campaign ? [campaign] : [] } };
  },
  'POST /api/v1/meta/campaign/validateBankCampaign': (call: Call<BankCampaignRequest>) => {
    const { CampaignId = 0, currencyCode = call.session.currency } = call.body;
    const campaign = bankCampaigns[CampaignId];
    // An absent id becomes 0, which is no campaign, and is refused like an unknown one or one of
    // another card.
    if (!campaign || findCampaign(call.body) !== CampaignId)
      return throwApiError('ErrorCodePayment', 'InvalidCardProgram');
    // A guest has no traveller and so counts as not confirmed.
    if (campaign.needsPhone && !call.session.traveller?.UserDetail.IsPhoneNumberVerified)
      throwApiError('ErrorCodeCampaign', 'PhoneNumberNotConfirmed');
    // Only a preview: nothing is stored, so the discount applies only if the id comes again with
    // the payment.
    const Discount = getDiscount(getActiveBooking(call), CampaignId, currencyCode);
    return { body: { Discount, PaymentMethods: campaign.methods } };
  },
};
export default payments;
