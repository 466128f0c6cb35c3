import { amount, boolean, id, isoCode, list, number, record, type ValueOf } from '@/core/reply';

export const PolicyStatus = {
  PreBooking: { id: 1, value: 'Failed' },
  Candidate: { id: 2, value: '' },
  PreBookingCancelled: { id: 3, value: '' },
  Booking: { id: 4, value: 'Success' },
  Refunded: { id: 5, value: '' },
} as const;
export const getPolicyEnumWithId = (id?: number) => Object.values(PolicyStatus).find((each) => each.id === id);

/** A travel insurance in a flight or bus basket. It has no price if it wasn't sold. */
export const InsuranceProductEntityModel = record({
  Id: id,
  ChargeAmount: amount,
  ChargeCurrency: isoCode,
  /** The id of a `PolicyStatus`. */
  PolicyStatus: number,
  /** `PassengerId`: the `Id` of a basket passenger. */
  Passengers: list(record({ PassengerId: id, IsValid: boolean })),
  IsSelected: boolean,
});
export type InsuranceProductEntityModel = ValueOf<typeof InsuranceProductEntityModel>;
