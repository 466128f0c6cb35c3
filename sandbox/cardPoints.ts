import { type Area, type Call, refuse } from './api';
import { openBank } from './bank';
import { type Card, type CardForm, firstSixOf, kindOf, takeCard } from './cards';
import { kept, newId } from './kept';
import { enter } from './ledger';
import { cents } from './money';
import { isRightCode } from './outbox';
import { saveCard, savedCardsOf } from './savedCards';

const state = kept('cardPoints', () => ({
  /** What is left of a card's points, by its first six digits. */
  left: {} as Record<string, number>,
  /** What a bank has approved, until it is added. */
  approved: [] as { readonly id: number; readonly member: number; readonly amount: number; isAdded: boolean }[],
  /** Cards that are converted monthly, with their owners. */
  orders: {} as Record<string, number>,
}));

const pointsOf = (key: string, bin: string) => state(key).left[bin] ?? kindOf(bin).points ?? 0;
/** Converts once: what has gone from the card is on the account. */
function convert(key: string, member: number, bin: string, amount: number) {
  state(key).left[bin] = cents(pointsOf(key, bin) - amount);
  enter(key, { why: 'convert', amount: 0, currency: 'TRY', points: -amount, member });
}
const check = (key: string, bin: string, amount: number) => {
  if (!(amount > 0 && amount <= pointsOf(key, bin))) refuse('ErrorCodePayment', 'InvalidLoyaltyPointAmountError');
};

interface NewCard extends CardForm {
  readonly ccv?: string;
  readonly amount?: string;
  readonly returnUrl?: string;
}
const read = ({ key, body }: Call<NewCard>): Card => takeCard({ key }, { ...body, CCV: body.ccv });
interface Stored {
  readonly cardToken?: string;
  readonly amount?: string;
}
const stored = ({ key, traveller, body }: Call<Stored>) =>
  savedCardsOf(key, traveller.id).find(({ CardToken }) => CardToken === body.cardToken) ??
  refuse('ErrorCodeStoredCardPayment', 'InvalidCardInfo');
interface Saving {
  readonly cardName?: string;
  readonly otpToken?: string;
  readonly phoneNumber?: string;
  readonly cardNumber?: string;
  readonly cardOwner?: string;
  readonly cardExpirationMonth?: number;
  readonly cardExpirationYear?: number;
}

const cardPoints: Area = {
  'POST /v1/accounts/user/creditCardPoints': (call: Call<NewCard>) => {
    const bin = firstSixOf(read(call));
    const { program } = kindOf(bin);
    if (!program) refuse('ErrorCodePayment', 'InvalidCardProgram');
    return {
      body: {
        Program: program,
        Point: pointsOf(call.key, bin),
        Currency: 'TRY',
        CardExists: program === 'CARDFINANS',
        DoesProgramExcluded: program === 'AXESS',
      },
    };
  },
  'POST /v1/accounts/user/CCPointInit3d': (call: Call<NewCard>) => {
    const { key, body, traveller } = call;
    const card = read(call);
    const [bin, amount, member] = [firstSixOf(card), Number(body.amount), traveller.id];
    check(key, bin, amount);
    return openBank(call, {
      card,
      sums: [{ amount, currency: 'TRY' }],
      returnUrl: body.returnUrl ?? '',
      confirmed: () => {
        check(key, bin, amount);
        const id = newId(key);
        state(key).left[bin] = cents(pointsOf(key, bin) - amount);
        state(key).approved.push({ id, member, amount, isAdded: false });
        return { paymentid: `${id}` };
      },
    });
  },
  'POST /v1/accounts/user/InsertLPFromPointConvertPayment': ({
    key,
    traveller,
    body,
  }: Call<{ cCPointPaymentId?: string }>) => {
    const mine = state(key).approved.filter(({ member }) => member === traveller.id);
    const id = Number(body.cCPointPaymentId);
    const one = id ? mine.find((each) => each.id === id) : mine.at(-1);
    if (!one) return refuse('ErrorCodePayment', 'NoPaymentsInBasketError');
    // Sent again, it is answered in the same way
    if (!one.isAdded) {
      one.isAdded = true;
      enter(key, { why: 'convert', amount: 0, currency: 'TRY', points: -one.amount, member: traveller.id });
    }
    return {};
  },
  'POST /v1/accounts/user/storedCardPoints': (call: Call<Stored>) => {
    const { CreditCardFirstSix: bin, CardProgram } = stored(call);
    return {
      body: { Program: CardProgram, Point: pointsOf(call.key, bin), Currency: 'TRY', BankName: kindOf(bin).bank },
    };
  },
  'POST /v1/accounts/user/convertStoredCardPoints': (call: Call<Stored>) => {
    const { CreditCardFirstSix: bin } = stored(call);
    const amount = Number(call.body.amount);
    if (!(amount > 0 && amount <= pointsOf(call.key, bin))) return { body: { HasError: true, DoesOrderExist: false } };
    convert(call.key, call.traveller.id, bin, amount);
    return { body: { HasError: false, DoesOrderExist: bin in state(call.key).orders } };
  },
  'POST /v1/accounts/user/startPeriodicPointConversion': ({ key, traveller, body }: Call<{ cardId?: number }>) => {
    const card = savedCardsOf(key, traveller.id).find(({ Id }) => Id === body.cardId);
    if (!card) return { body: { HasError: true, Result: false, CardIsNull: true, HasOrderFromOtherUser: false } };
    const { orders } = state(key);
    const HasOrderFromOtherUser = (orders[card.CreditCardFirstSix] ?? traveller.id) !== traveller.id;
    if (!HasOrderFromOtherUser) orders[card.CreditCardFirstSix] = traveller.id;
    return { body: { HasError: false, Result: !HasOrderFromOtherUser, CardIsNull: false, HasOrderFromOtherUser } };
  },
  'POST /v1/flight/booking/saveCreditCardForPointConversion': (call: Call<Saving>) => {
    const { cardName = '', otpToken, phoneNumber, cardNumber, cardOwner } = call.body;
    const { cardExpirationMonth = 0, cardExpirationYear = 0 } = call.body;
    const form = { cardNumber, cardHolder: cardOwner, CCV: '000' };
    const card = takeCard(call, {
      ...form,
      expirationMonth: `${cardExpirationMonth}`,
      expirationYear: `${cardExpirationYear}`,
    });
    if (!isRightCode(call.key, phoneNumber, 'saveCard', otpToken)) refuse('ErrorCodeStoredCardPayment', 'OTPError');
    if (savedCardsOf(call.key, call.traveller.id).some((one) => one.CreditCardFirstSix === firstSixOf(card)))
      refuse('ErrorCodeStoredCardPayment', 'CardAlreadySaved');
    const owner = { CardName: cardName, UserId: call.traveller.id, PhoneNumber: phoneNumber ?? '' };
    return { body: { CardId: saveCard(call.key, card, owner).Id } };
  },
};
export default cardPoints;
