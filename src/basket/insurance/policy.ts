import type { Lookup } from '@/core/dictionary';
import { isSameId } from '@/core/reply';
import type { Money } from '@/refdata/money';
import { type BasketPassenger, getFullName } from '../passenger';
import { getPolicyEnumWithId, type InsuranceProductEntityModel, PolicyStatus } from '../travelInsurance';

/** A purchased travel insurance, even if issuing it failed. */
export interface TravelInsuranceInfoModel {
  /** The policy was issued. */
  readonly isValid: boolean;
  readonly statusText?: string;
  readonly policyNumber: string;
  /** Insured people. */
  readonly names: string;
  /** Absent if the API doesn't return it. */
  readonly price?: Money;
}
interface Basket {
  readonly insuranceProducts: readonly InsuranceProductEntityModel[] | null;
  readonly passengers: readonly BasketPassenger[];
}

/** Uses the first product; undefined if there is none or its status is unknown. */
export function getTravelInsuranceInfo(
  { insuranceProducts, passengers }: Basket,
  text: Lookup,
): TravelInsuranceInfoModel | undefined {
  const [first] = insuranceProducts ?? [];
  const status = getPolicyEnumWithId(first?.PolicyStatus);
  if (!first || !status) return;
  const { ChargeAmount, ChargeCurrency } = first;
  const names = insuranceProducts!.flatMap(({ Passengers }) =>
    (Passengers ?? []).flatMap(({ PassengerId, IsValid }) =>
      passengers.filter(({ Id }) => IsValid && isSameId(Id, PassengerId)).map(getFullName),
    ),
  );
  return {
    isValid: status === PolicyStatus.Booking,
    statusText: text(`ShoppingTravelInsuranceBooking${status.value}Note`),
    policyNumber: `${first.Id ?? ''}`,
    names: names.join(', '),
    price: ChargeAmount && ChargeCurrency ? { amount: ChargeAmount, currency: ChargeCurrency } : undefined,
  };
}
