import {
  amount,
  boolean,
  completeList,
  id,
  isoCode,
  list,
  number,
  record,
  string,
  type ValueOf,
  withDefault,
} from '@/core/reply';
import { Dimension } from './handBaggage';

/** Keeps the whole record as `received`, too, since reservation requests return it unchanged. */
const recordToReturn = <Fields extends Parameters<typeof record>[0]>(fields: Fields) => {
  const read = record(fields);
  return (value: unknown) => {
    const known = read(value);
    return known && { ...known, received: value as object };
  };
};

const BaggageAllowance = recordToReturn({
  /** The id of a passenger type. */
  PaxType: withDefault(number, 0),
  /** 2: hand baggage, 3: kilograms. */
  Unit: number,
  Amount: withDefault(number, 0),
  Dimension,
});
export type PackageAllowance = ValueOf<typeof BaggageAllowance>;
/** Only sold if id, price and currency are known. */
const BaggageOption = recordToReturn({
  Id: id,
  BasePrice: amount,
  Price: amount,
  CurrencyCode: isoCode,
  Allowances: withDefault(list(record({ Amount: amount, Unit: id, Dimension })), []),
});
export type BaggageOption = ValueOf<typeof BaggageOption>;
/** Baggage options of a passenger type. */
const OptionGroup = recordToReturn({
  PaxType: withDefault(number, 0),
  Options: withDefault(completeList(BaggageOption), []),
});
export type OptionGroup = ValueOf<typeof OptionGroup>;

/** A fare package of a leg. Booked packages may consist of their name alone. */
export const FarePackage = record({
  PackageCode: string,
  PackageId: id,
  PackageName: withDefault(string, ''),
  /** Absent: not for sale, unless it is the first package of its leg, which is included in the fare. */
  BasePrice: amount,
  CurrencyCode: isoCode,
  IsSelected: boolean,
  PaxBaggageAllowances: withDefault(list(BaggageAllowance), []),
  ExtraData: list(string),
  CustomSeat: record({ IsCustomSeat: boolean }),
  MealInfo: record({ MealCode: string }),
  Policies: record({
    CancellationPolicies: list(record({ IsRefundable: boolean })),
    ChangePolicies: list(record({ IsChangeable: boolean, PenaltyAmount: number })),
  }),
  BaggageOptions: list(OptionGroup),
  HandBaggageOptions: list(OptionGroup),
});
export type FarePackage = ValueOf<typeof FarePackage>;
