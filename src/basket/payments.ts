import dayjs from 'dayjs';
import { type Lookup, lowerFirstLetter } from '@/core/dictionary';
import { isoCode, number, record, string, timestamp, transform, type ValueOf, withDefault } from '@/core/reply';
import { BUS_COMPANY_CARD } from '@/core/settings';
import { formatAmount, formatMoney, Money } from '@/refdata/money';
import { formatDay } from '@/ui/formatDay';

const PaymentType = {
  CC: { id: 0, tag: 'CC', detail: 'Credit Card Payment' },
  RA: { id: 1, tag: 'RA', detail: 'Running Account Payment' },
  LP: { id: 2, tag: 'LP', detail: 'Loyalty Point Payment' },
} as const;

const paymentFields = {
  /** The id of a `PaymentCommand`. */
  LastSucceededCommand: number,
  EntryDate: timestamp,
  ChargeCurrency: isoCode,
};
interface Charge {
  readonly LastSucceededCommand?: number;
}
/** Only refunds may be negative. */
const isValidCharge = (charge = 0, { LastSucceededCommand }: Charge) =>
  charge >= 0 || LastSucceededCommand === PaymentCommand.Credit.id;
const CardPayment = record({
  ...paymentFields,
  PaymentType: withDefault(number, PaymentType.CC.id),
  CardHolder: string,
  CardNumberMask: string,
  /** 0 or absent: a single payment. */
  InstallmentCount: number,
  BonusInstallmentCount: number,
  TotalChargeAmount: number,
});
export const CreditCardPayment = transform(CardPayment, (payment) =>
  isValidCharge(payment.TotalChargeAmount, payment) ? payment : undefined,
);
export type CreditCardPayment = ValueOf<typeof CreditCardPayment>;
const PointPayment = record({
  ...paymentFields,
  PaymentType: withDefault(number, PaymentType.LP.id),
  PointAmount: number,
  ChargeAmount: number,
});
export const LoyaltyPointPayment = transform(PointPayment, (payment) =>
  isValidCharge(payment.ChargeAmount, payment) ? payment : undefined,
);
export type LoyaltyPointPayment = ValueOf<typeof LoyaltyPointPayment>;

/** The last successful operation of a payment. */
const PaymentCommand = {
  None: { id: 0, name: '', value: '' },
  PreAuth: { id: 1, name: 'PreAuth', value: 'Pre authorization' },
  PostAuth: { id: 2, name: 'PostAuth', value: 'Post authorization' },
  Auth: { id: 3, name: 'Auth', value: 'Direct sale' },
  BankPoints: { id: 4, name: 'BankPoints', value: 'Bank points sale' },
  Credit: { id: 5, name: 'Credit', value: 'Refund/Void' },
  PreAuthCancel: { id: 6, name: 'PreAuthCancel', value: 'Pre authorization Cancel' },
  CreditCancelled: { id: 7, name: 'CreditCancelled', value: 'Cancelled Credit Payment' },
} as const;

const settled: readonly (number | undefined)[] = [
  PaymentCommand.Auth.id,
  PaymentCommand.PostAuth.id,
  PaymentCommand.Credit.id,
];
/** Whether the payment was charged, even if refunded later. */
const isSettled = ({ LastSucceededCommand }: Pick<CreditCardPayment, 'LastSucceededCommand'>) =>
  settled.includes(LastSucceededCommand);

/** The bus company's placeholder card: the passenger pays the company later. */
export const isPaidToCompany = ({ CardNumberMask = '' }: Pick<CreditCardPayment, 'CardNumberMask'>) => {
  const digits = CardNumberMask.replace(/\D/g, '');
  const { number } = BUS_COMPANY_CARD;
  return digits.length > 9 && digits.startsWith(number.slice(0, 6)) && digits.endsWith(number.slice(-4));
};
export const getChargedCards = (payments: readonly CreditCardPayment[]) =>
  payments.filter((each) => each.PaymentType === PaymentType.CC.id && isSettled(each) && !isPaidToCompany(each));

export interface PaymentRow {
  readonly type: string;
  readonly date: string;
  /** Cards only: holder, masked number and installments. */
  readonly name?: string;
  readonly cardNumber?: string;
  readonly installmentValue?: string;
  readonly usedLormoPoint?: string;
  /** Empty if unknown. */
  readonly amount: string;
}
interface Payments {
  readonly creditCardPayments: readonly CreditCardPayment[];
  readonly loyaltyPointPayments: readonly LoyaltyPointPayment[];
}
/** Local date; empty if unknown. */
const formatPaymentDay = (time?: string) =>
  time ? formatDay(dayjs(time).format('YYYY-MM-DD'), undefined, { hasYear: true }) : '';
const formatCharge = (amount?: number, currency?: string) =>
  amount === undefined || !currency ? '' : formatMoney(Money(amount, currency));
/** "+2": free extra installments. */
const bonus = ({ BonusInstallmentCount: count }: CreditCardPayment) => (count ? `+${count}` : '');
/** Cards first. */
export function PaymentInfoModel(
  { creditCardPayments, loyaltyPointPayments }: Payments,
  text: Lookup,
): readonly PaymentRow[] {
  const type = (key: string, { LastSucceededCommand }: Pick<CreditCardPayment, 'LastSucceededCommand'>) =>
    [key, ...(LastSucceededCommand === PaymentCommand.Credit.id ? ['ShoppingStatusRefunded'] : [])]
      .map((each) => text(each) ?? '')
      .join(' · ');
  const points = loyaltyPointPayments.filter((each) => each.PaymentType === PaymentType.LP.id && isSettled(each));
  return [
    ...getChargedCards(creditCardPayments).map((each) => ({
      type: type('PaymentCreditCard', each),
      date: formatPaymentDay(each.EntryDate),
      name: each.CardHolder,
      cardNumber: each.CardNumberMask,
      installmentValue: each.InstallmentCount
        ? `${each.InstallmentCount}${bonus(each)} ${lowerFirstLetter(text('PaymentInstallment'))}`
        : text('PaymentCashPayment'),
      amount: formatCharge(each.TotalChargeAmount, each.ChargeCurrency),
    })),
    ...points.map((each) => ({
      type: type('PaymentLormoPoint', each),
      date: formatPaymentDay(each.EntryDate),
      usedLormoPoint:
        each.PointAmount === undefined
          ? undefined
          : `${text('PaymentUsedLormoPoint') ?? ''}: ${formatAmount(each.PointAmount)}`,
      amount: formatCharge(each.ChargeAmount, each.ChargeCurrency),
    })),
  ];
}
