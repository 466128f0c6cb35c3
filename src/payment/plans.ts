import { fill, inSentence, type Lookup } from '@/core/dictionary';
import { post, type SecurityHeaderModel } from '@/core/requests';
import { URL_FLIGHT_INSTALLMENT } from '@/core/settings';
import { Money, minus, round, total } from '@/refdata/money';

/** A way to pay by installments, as the server sends it. */
export interface InstallmentItem {
  /** -1: the single payment. */
  readonly Id: number;
  /** Upper case. */
  readonly Program: string;
  /** Before interest. */
  readonly RemainingSum: number;
  /** 0.05 is 5 percent. */
  readonly RateOfInterest: number;
  readonly InstallmentCount: number;
  /** Those that the bank adds as a gift. */
  readonly BonusInstallmentCount: number;
  readonly TotalInstallmentCount: number;
}
const InstallmentItem = (item: Partial<InstallmentItem>): InstallmentItem => ({
  Id: item.Id ?? 0,
  Program: item.Program ?? '',
  RemainingSum: item.RemainingSum ?? 0,
  RateOfInterest: item.RateOfInterest ?? 0,
  InstallmentCount: item.InstallmentCount ?? 0,
  BonusInstallmentCount: item.BonusInstallmentCount ?? 0,
  TotalInstallmentCount: item.TotalInstallmentCount || item.InstallmentCount || 1,
});
/** The plans of each card programme, the single payment first. */
export interface Programme {
  readonly name: string;
  readonly items: readonly InstallmentItem[];
}

export const programmes = (options: readonly Partial<InstallmentItem>[] = []): readonly Programme[] => {
  const all = options.map(InstallmentItem);
  return [...new Set(all.map(({ Program }) => Program))].map((name) => {
    const own = all.filter(({ Program }) => Program === name);
    const single = { Id: -1, Program: name, RemainingSum: own[0]?.RemainingSum, InstallmentCount: 1 };
    const items = [InstallmentItem(single), ...own].sort((a, b) => a.InstallmentCount - b.InstallmentCount);
    return { name, items };
  });
};
export const getInstallments = ({ currency }: { readonly currency: string }, header: SecurityHeaderModel) =>
  post(
    URL_FLIGHT_INSTALLMENT,
    header,
    { currency },
    (body: { readonly InstallmentOptions?: readonly Partial<InstallmentItem>[] } = {}) =>
      programmes(body.InstallmentOptions),
  );

/** The plans that a card may use: none for a debit card, nor while its programme isn't known. */
export const plansOf = (all: readonly Programme[], programme = '', isDebit = false) =>
  (!isDebit && programme && all.find(({ name }) => name === programme.toUpperCase())?.items) || [];

/** What a plan is reckoned from: in place of its own sum, and with what has changed since it was loaded. */
export interface PlanBase {
  readonly currency: string;
  readonly sum?: Money;
  readonly insurance?: Money;
  readonly worth: Money;
}
const baseOf = ({ RemainingSum }: InstallmentItem, { currency, sum, insurance, worth }: PlanBase) => {
  const nothing = Money(0, currency);
  return minus(total([sum ?? Money(RemainingSum, currency), insurance ?? nothing]), worth) ?? nothing;
};
/** What the bank takes for the delay. */
export const interestOf = (plan: InstallmentItem | undefined, base: PlanBase) =>
  Money(plan && plan.Id !== -1 ? plan.RateOfInterest * baseOf(plan, base).amount : 0, base.currency);

/** "3+2 installments" and what each month takes. */
export const planRow = (plan: InstallmentItem, base: PlanBase, text: Lookup) => {
  const whole = total([baseOf(plan, base), interestOf(plan, base)])?.amount ?? 0;
  const { InstallmentCount: count, BonusInstallmentCount: bonus } = plan;
  return {
    id: plan.Id,
    installmentText:
      count === 1 ? text('PaymentOnePiece') : `${countText(count, bonus)} ${inSentence(text('PaymentInstallment'))}`,
    monthly: round(whole / plan.TotalInstallmentCount),
  };
};
export const countText = (count: number, bonus: number) => fill(bonus ? '{0}+{1}' : '{0}', count, bonus);
