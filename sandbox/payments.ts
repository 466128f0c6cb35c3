import { type Area, type Call, type Reply, refuse } from './api';
import { openBank } from './bank';
import {
  type Booking,
  currentBooking,
  dueOf,
  findBooking,
  once,
  openBooking,
  owed,
  type PriceLine,
  pay,
  shownBooking,
  spend,
} from './bookings';
import {
  bankOf,
  type Card,
  type CardForm,
  endingOf,
  firstSixOf,
  isOperators,
  kindOf,
  maskOf,
  plans,
  takeCard,
} from './cards';
import { cents, type Money } from './money';
import { isRightCode, sendCode } from './outbox';
import { pointTotalOf } from './points';
import { saveCard, savedCardsOf } from './savedCards';

/** How the traveller wants to pay. */
interface Choice {
  readonly currency: string;
  readonly hasRefundInsurance: boolean;
  readonly hasTravelInsurance: boolean;
  readonly points?: number;
  readonly isAllByPoints?: boolean;
  readonly installmentId?: number | string;
  readonly campaignId?: number | null;
}

/** What banks offer their card holders: how much it takes off, and which ways to pay it allows (1 cards, 2 points). */
const bankCampaigns: Readonly<Record<number, { percent: number; methods: readonly number[]; needsPhone?: boolean }>> = {
  1: { percent: 5, methods: [0] },
  2: { percent: 10, methods: [1], needsPhone: true },
  3: { percent: 3, methods: [2] },
};
const discountOf = ({ lines }: Booking, campaignId: number, currency: string) =>
  cents((dueOf(lines, currency).amount * (bankCampaigns[campaignId]?.percent ?? 0)) / 100);

/** Follows from the choice, so each payment settles it anew. */
const isChosen = ({ label }: PriceLine) =>
  ['refundInsurance', 'travelInsurance', 'interest', 'bankDiscount'].includes(label);
const planWith = (id: unknown) =>
  Object.values(plans)
    .flat()
    .find((plan) => plan.id === Number(id));

/** What a payment settles: the price with all that was chosen, and what points and card pay of it. */
function bill(booking: Booking, choice: Choice, card?: Card) {
  const { currency, points, isAllByPoints: isAll, campaignId } = choice;
  const { refundInsurance, travelInsurance } = booking.offers;
  const lines = booking.lines.filter((line) => !isChosen(line));
  if (choice.hasRefundInsurance && refundInsurance) lines.push({ label: 'refundInsurance', ...refundInsurance });
  const spent = spend(booking, lines, currency, { points, isAll });
  const { due, amount: byPoints } = spent;
  const interest = cents((planWith(choice.installmentId)?.interest ?? 0) * (due - byPoints));
  const discount = card && campaignId ? discountOf(booking, campaignId, currency) : 0;
  if (interest) lines.push({ label: 'interest', amount: interest, currency });
  if (discount) lines.push({ label: 'bankDiscount', amount: -discount, currency });
  const apart = choice.hasTravelInsurance ? travelInsurance : undefined;
  if (apart) lines.push({ label: 'travelInsurance', ...apart });
  const byCard: Money = { amount: cents(due + interest - byPoints - discount), currency };
  return { lines, byPoints: { amount: byPoints, currency, points: spent.points }, byCard, apart };
}
type Bill = ReturnType<typeof bill>;

const isPaid = (booking: Booking) => booking.payments.length > 0 && owed(booking).amount <= 0;
/** Only what is reserved and unpaid can be paid. */
function checkPayable(booking: Booking) {
  if (isPaid(booking)) refuse('ErrorCodePayment', 'BasketPaymentIsEnoughError');
  if (['expired', 'cancelled'].includes(booking.state)) refuse('ErrorCodeAll', 'ReservationCanceledError');
  if (booking.state !== 'reserved') refuse('ErrorCodePayment', 'BasketNotBookable');
}
function checkPoints({ key, traveller }: Call<unknown>, points: number) {
  if (!(points >= 0 && points <= pointTotalOf(key, traveller.id).TotalUsablePoint))
    refuse('ErrorCodePayment', 'InvalidLoyaltyPointAmountError');
}
/** Books the money of a bill: points, the card, and travel insurance on its own. */
function settle(booking: Booking, { lines, byPoints, byCard, apart }: Bill, choice: Choice, card?: Card) {
  booking.lines = lines;
  booking.currency = choice.currency;
  const plan = planWith(choice.installmentId);
  const paidWith = card && { ...card, installments: plan?.count ?? 0, bonus: plan?.bonus };
  if (byPoints.points) pay(booking, byPoints);
  if (byCard.amount > 0) pay(booking, { ...byCard, card: paidWith });
  if (apart) pay(booking, { ...apart, card: card && { ...card, installments: 0 } });
}

/** The bank's page for what the session is buying. */
function start(call: Call<unknown>, card: Card, choice: Choice, returnUrl = ''): Reply {
  const booking = currentBooking(call);
  checkPayable(booking);
  if (choice.points) checkPoints(call, choice.points);
  const { program, isDebit, campaign } = kindOf(firstSixOf(card));
  const plan = planWith(choice.installmentId);
  if (plan && (isDebit || !plans[program]?.includes(plan))) refuse('ErrorCodePayment', 'InstallmentNotFoundError');
  if (choice.campaignId && choice.campaignId !== campaign) refuse('ErrorCodePayment', 'InvalidCardProgram');
  const asked = bill(booking, choice, card);
  return openBank(call, {
    card,
    sums: [asked.byCard, ...(asked.apart ? [asked.apart] : [])],
    returnUrl,
    isSilent: booking.isPaidToOperator,
    confirmed: () => {
      // Meanwhile another page may have paid, or the price moved
      checkPayable(booking);
      const now = bill(booking, choice, card);
      if (now.byCard.amount !== asked.byCard.amount) refuse('ErrorCodePayment', 'PriceChangedError');
      settle(booking, now, choice, card);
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
interface Points extends NewCard {
  readonly basketId?: number;
  readonly pointAmount?: number;
  readonly payAllRemainingAmountWithPoints?: boolean;
}

function payByPoints(call: Call<Points>) {
  const { body, session } = call;
  const { basketId, pointAmount: points = 0, currency = session.currency, creditCardForm } = body;
  const booking = findBooking(call, basketId);
  return once(call, booking, () => {
    checkPayable(booking);
    if (points) checkPoints(call, points);
    const choice = {
      currency,
      points,
      isAllByPoints: !!body.payAllRemainingAmountWithPoints,
      hasRefundInsurance: !!body.isRefundInsuranceSelected,
      hasTravelInsurance: !!body.insuranceSelected,
    };
    const asked = bill(booking, choice);
    if (asked.byCard.amount > 0) refuse('ErrorCodePayment', 'InvalidLoyaltyPointAmountError');
    const card = asked.apart && takeCard(call, creditCardForm);
    if (card && endingOf(card) === '4') refuse('ErrorCodePayment', 'InsufficientBalanceError');
    settle(booking, asked, choice, card);
    return {};
  });
}

/** Ten digits, with a "0" before them or without. */
const phoneOf = (phone = '') => {
  const [, digits] = /^0?(5\d{9})$/.exec(phone.replace(/\D/g, '')) ?? [];
  return digits ? `0${digits}` : refuse('ErrorCodeStoredCardPayment', 'TenDigitPhoneNumberIsRequired');
};
/** The card that has paid for what the session looks at, or has just bought. */
function lastCard(call: Call<unknown>): Card {
  const { payments } = shownBooking(call) ?? currentBooking(call);
  const card = payments.findLast((paid) => paid.card)?.card;
  return card ?? refuse('ErrorCodeStoredCardPayment', 'InvalidCardInfo');
}
interface Saving {
  readonly CardName?: string;
  readonly OtpToken?: string;
  readonly PhoneNumber?: string;
}

interface Asked {
  readonly CardNumber?: string;
  readonly CampaignId?: number;
  readonly currencyCode?: string;
}
const campaignsOf = ({ CardNumber = '' }: Asked) => kindOf(CardNumber).campaign;

const payments: Area = {
  'POST /v1/flight/booking/getCardInfo': ({ body }: Call<{ binNumber?: string }>) => {
    const { brand, program, isDebit = false } = kindOf(`${body.binNumber}`);
    return { body: { CardType: brand, CardProgram: program, isDebit } };
  },
  'POST /v1/flight/booking/installments': (call: Call<{ currency?: string }>) => {
    const { currency = call.session.currency } = call.body;
    // A change of a paid ticket asks for the plans too, and reckons with its own sum
    const booking = openBooking(call);
    const lines = booking?.lines.filter(({ label }) => label !== 'travelInsurance') ?? [];
    const RemainingSum = booking && isPaid(booking) ? 0 : dueOf(lines, currency).amount;
    const options = Object.entries(plans).flatMap(([Program, its]) =>
      its.map(({ id, count, bonus, interest }) => {
        const AmountOfInterest = cents(RemainingSum * interest);
        const Subtotal = cents(RemainingSum + AmountOfInterest);
        return {
          Id: id,
          BankName: bankOf(Program),
          Program,
          Currency: currency,
          RemainingSum,
          RateOfInterest: interest,
          AmountOfInterest,
          Subtotal,
          MonthlyPayment: cents(Subtotal / (count + bonus)),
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
    if (isOperators(creditCardForm) && !currentBooking(call).isPaidToOperator)
      refuse('ErrorCodePayment', 'CardNumberIsIncorrectError');
    const choice = {
      currency,
      hasRefundInsurance: !!body.isRefundInsuranceSelected,
      hasTravelInsurance: !!body.insuranceSelected,
      points: loyaltyPointsForm?.amount,
      installmentId: creditCardForm.installmentId,
      campaignId: body.bankCampaignId,
    };
    return start(call, takeCard(call, creditCardForm), choice, body.returnUrl);
  },
  'POST /v1/flight/booking/initThreeDStoredCardPayment': (call: Call<StoredCard>) => {
    const { storedCreditCardForm: form = {}, loyaltyPointsForm, bankCampaignId } = call.body;
    const { FirstName, LastName } = call.traveller.UserDetail;
    const saved = savedCardsOf(call.key, call.traveller.id).find(({ CardToken }) => CardToken === form.cardToken);
    if (!saved) return refuse('ErrorCodeStoredCardPayment', 'InvalidCardInfo');
    if (saved.IsCvvRequired && !/^\d{3,4}$/.test(form.cvv ?? '')) refuse('ErrorCodePayment', 'InvalidCvvNumber');
    const choice = {
      currency: form.customerCurrency ?? call.session.currency,
      hasRefundInsurance: !!form.cancellationAssuranceSelected,
      // Travel insurance is never charged to a saved card
      hasTravelInsurance: false,
      points: loyaltyPointsForm?.amount,
      installmentId: form.installmentId,
      campaignId: bankCampaignId,
    };
    const holder = `${FirstName} ${LastName}`.toLocaleUpperCase('tr');
    const mask = maskOf(saved.CreditCardFirstSix, saved.CreditCardLastFour);
    return start(call, { holder, mask }, choice, form.returnUrl);
  },
  'POST /v1/flight/booking/makePointPayment': payByPoints,
  'POST /v1/accounts/user/getUserUserCreditCards': ({ key, traveller }) => ({
    body: { UserCreditCards: savedCardsOf(key, traveller.id) },
  }),
  'POST /v1/flight/booking/preparationForSaveCreditCard': (call: Call<Saving & { phoneNumber?: string }>) => {
    call.traveller;
    sendCode(call.key, phoneOf(call.body.PhoneNumber ?? call.body.phoneNumber), 'saveCard');
    return {};
  },
  'POST /v1/flight/booking/saveCreditCardFromSession': (call: Call<Saving>) => {
    const { CardName = '', OtpToken, PhoneNumber } = call.body;
    const card = lastCard(call);
    if (!isRightCode(call.key, PhoneNumber, 'saveCard', OtpToken)) refuse('ErrorCodeStoredCardPayment', 'OTPError');
    if (savedCardsOf(call.key, call.traveller.id).some((one) => one.CreditCardFirstSix === firstSixOf(card)))
      refuse('ErrorCodeStoredCardPayment', 'CardAlreadySaved');
    saveCard(call.key, card, { CardName, UserId: call.traveller.id, PhoneNumber: phoneOf(PhoneNumber) });
    return {};
  },
  'POST /api/v1/meta/campaign/getBankCampaigns': ({ body }: Call<Asked>) => {
    const campaign = campaignsOf(body);
    return { body: { ActiveCampaigns: campaign ? [campaign] : [] } };
  },
  'POST /api/v1/meta/campaign/validateBankCampaign': (call: Call<Asked>) => {
    const { CampaignId = 0, currencyCode = call.session.currency } = call.body;
    const campaign = bankCampaigns[CampaignId];
    if (!campaign || campaignsOf(call.body) !== CampaignId) return refuse('ErrorCodePayment', 'InvalidCardProgram');
    if (campaign.needsPhone && !call.session.traveller?.UserDetail.IsPhoneNumberVerified)
      refuse('ErrorCodeCampaign', 'PhoneNumberNotConfirmed');
    const Discount = discountOf(currentBooking(call), CampaignId, currencyCode);
    return { body: { Discount, PaymentMethods: campaign.methods } };
  },
};
export default payments;
