export interface InsuredPassenger {
  readonly Id?: number | null;
  readonly BasketId?: number | string | null;
  readonly InsuranceProductId?: number | null;
  /** `Id` of a basket passenger. */
  readonly PassengerId?: number | null;
  readonly IsValid?: boolean | null;
}
export const PolicyStatus = {
  PreBooking: { id: 1, value: 'Failed' },
  Candidate: { id: 2, value: '' },
  PreBookingCancelled: { id: 3, value: '' },
  Booking: { id: 4, value: 'Success' },
  Refunded: { id: 5, value: '' },
} as const;
export const getPolicyEnumWithId = (id?: number | null) => Object.values(PolicyStatus).find((each) => each.id === id);

/** A travel insurance in a flight or bus basket. */
export interface InsuranceProductEntityModel {
  readonly Id?: number | null;
  readonly BasketId?: number | string | null;
  readonly EntryDate?: string | null;
  readonly SellingDate?: string | null;
  readonly ChargeAmount?: number | null;
  readonly ChargeCurrency?: string | null;
  readonly CustomerAmount?: number | null;
  readonly CustomerCurrency?: string | null;
  readonly PolicyNumber?: string | null;
  readonly PolicyType?: number | string | null;
  readonly PolicyStartDate?: string | null;
  readonly PolicyEndDate?: string | null;
  readonly PolicyStatus?: number | null;
  readonly PaymentType?: number | null;
  readonly Passengers?: readonly InsuredPassenger[] | null;
  readonly IsPersistent?: boolean | null;
  readonly ExtraData?: {
    readonly PolicyDetailList?: readonly { readonly PolicyDownloadUrl?: string; readonly PolicyNumber?: string }[];
    readonly PolicyRulesUrl?: string;
  } | null;
  readonly IsSelected?: boolean | null;
}
