import { interpolate, type Lookup, lowerFirstLetter } from '@/core/dictionary';
import { post, type SecurityHeaderModel } from '@/core/requests';
import { URL_FLIGHT_INSTALLMENT } from '@/core/settings';
import { Money, round, subtract, total } from '@/refdata/money';

/** An installment plan as sent by the API. */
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
  /** Free extra installments. */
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
/** A card programme's plans, single payment first. */
export interface Programme {
  readonly name: string;
  readonly items: readonly InstallmentItem[];
}

export const groupByProgramme = (options: readonly Partial<InstallmentItem>[] = []): readonly Programme[] => {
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
      groupByProgramme(body.InstallmentOptions),
  );

/** The card's plans; none for debit cards and unknown programmes. */
export const getPlans = (all: readonly Programme[], programme = '', isDebit = false) =>
  (!isDebit && programme && all.find(({ name }) => name === programme.toUpperCase())?.items) || [];

/** Corrects a plan's total: `sum` replaces it, `insurance` is added and `worth` subtracted. */
export interface PlanInputs {
  readonly currency: string;
  readonly sum?: Money;
  readonly insurance?: Money;
  readonly worth: Money;
}
const getPrincipal = ({ RemainingSum }: InstallmentItem, { currency, sum, insurance, worth }: PlanInputs) => {
  const zero = Money(0, currency);
  return subtract(total([sum ?? Money(RemainingSum, currency), insurance ?? zero]), worth) ?? zero;
};
export const getInterest = (plan: InstallmentItem | undefined, base: PlanInputs) =>
  Money(plan && plan.Id !== -1 ? plan.RateOfInterest * getPrincipal(plan, base).amount : 0, base.currency);

/** "3+2 installments" and the monthly amount. */
export const formatPlan = (plan: InstallmentItem, base: PlanInputs, text: Lookup) => {
  const fullAmount = total([getPrincipal(plan, base), getInterest(plan, base)])?.amount ?? 0;
  const { InstallmentCount: count, BonusInstallmentCount: bonus } = plan;
  return {
    id: plan.Id,
    installmentText:
      count === 1
        ? text('PaymentOnePiece')
        : `${formatInstallmentCount(count, bonus)} ${lowerFirstLetter(text('PaymentInstallment'))}`,
    monthly: round(fullAmount / plan.TotalInstallmentCount),
  };
};
export const formatInstallmentCount = (count: number, bonus: number) =>
  interpolate(bonus ? '{0}+{1}' : '{0}', count, bonus);
