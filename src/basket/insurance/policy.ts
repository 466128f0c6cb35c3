import type { Lookup } from '@/core/dictionary';
import type { Money } from '@/refdata/money';
import type { BasketPassenger } from '../flightBasket';
import { getPolicyEnumWithId, type InsuranceProductEntityModel, PolicyStatus } from '../travelInsurance';

/** A travel insurance that was bought, or should have been. */
export interface TravelInsuranceInfoModel {
  /** The insurer has issued it. */
  readonly isValid: boolean;
  readonly statusText?: string;
  readonly policyNumber: string;
  /** Whom it covers. */
  readonly names: string;
  readonly price: Money;
}
interface Basket {
  readonly insuranceProducts: readonly InsuranceProductEntityModel[] | null;
  readonly passengers: readonly BasketPassenger[];
}

/** The first product stands for all; nothing without one, or with a status that nobody knows. */
export function getTravelInsuranceInfo(
  { insuranceProducts, passengers }: Basket,
  text: Lookup,
): TravelInsuranceInfoModel | undefined {
  const [first] = insuranceProducts ?? [];
  const status = getPolicyEnumWithId(first?.PolicyStatus);
  if (!first || !status) return;
  const names = insuranceProducts!.flatMap(({ Passengers }) =>
    (Passengers ?? []).flatMap(({ PassengerId, IsValid }) =>
      passengers.filter(({ Id }) => IsValid && Id === PassengerId).map((each) => `${each.FirstName} ${each.LastName}`),
    ),
  );
  return {
    isValid: status === PolicyStatus.Booking,
    statusText: text(`ShoppingTravelInsuranceBooking${status.value}Note`),
    policyNumber: `${first.Id ?? ''}`,
    names: names.join(', '),
    price: { amount: first.ChargeAmount ?? 0, currency: first.ChargeCurrency ?? '' },
  };
}
