import { amount, boolean, id, list, localTime, number, record, string, type ValueOf } from '@/core/reply';
import { Dimension } from './handBaggage';

/** Selected extra baggage; listed once for each piece. */
const SelectedBaggage = list(
  record({ SelectedOption: record({ Allowances: list(record({ Amount: amount, Unit: id, Dimension })) }) }),
);
export type SelectedBaggage = NonNullable<ReturnType<typeof SelectedBaggage>>;
const SelectedPackage = record({
  PackageName: string,
  SelectedBaggageOptions: SelectedBaggage,
  SelectedHandBaggageOptions: SelectedBaggage,
});

export const passengerFields = {
  Id: id,
  /** Position in the basket; 100 marks the first passenger of the next product group. */
  SequenceNo: number,
  FirstName: string,
  LastName: string,
  /** The id of a passenger type; may be absent for adults. */
  Type: number,
  /** Zeros if there is none. */
  CitizenNo: id,
  IdentityNo: string,
  Nationality: string,
  Gender: number,
  Email: string,
  /** May begin with "00". */
  MobilePhoneNumber: string,
  PassportNo: string,
  PassportValidDate: localTime,
  BirthDate: localTime,
  IsContact: boolean,
  SelectedFlightPackage: SelectedPackage,
  SelectedReturnFlightPackage: SelectedPackage,
};
/** A passenger of a flight or bus, or a passenger or contact of an earlier booking. */
export const BasketPassenger = record(passengerFields);
export type BasketPassenger = ValueOf<typeof BasketPassenger>;
export const getFullName = ({ FirstName, LastName }: Pick<BasketPassenger, 'FirstName' | 'LastName'>) =>
  [FirstName, LastName].filter(Boolean).join(' ');
