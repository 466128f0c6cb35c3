import {
  amount,
  boolean,
  completeList,
  id,
  list,
  number,
  record,
  required,
  string,
  type ValueOf,
  withDefault,
} from '@/core/reply';
import { Dimension } from './handBaggage';

/** A record that keeps its other fields too, since reservation requests return it as received. */
const recordToReturn = <Fields extends Parameters<typeof record>[0]>(fields: Fields) => {
  const read = record(fields);
  return ((value: unknown) => {
    const known = read(value);
    if (!known) return;
    const others = Object.entries(value as object).filter(([name]) => !(name in fields));
    return { ...Object.fromEntries(others), ...known };
  }) as typeof read;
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
const BaggageOption = recordToReturn({
  Id: required(id),
  BasePrice: required(amount),
  Price: required(amount),
  CurrencyCode: required(string),
  Allowances: withDefault(list(recordToReturn({ Amount: amount, Unit: string, Dimension })), []),
});
export type BaggageOption = ValueOf<typeof BaggageOption>;
/** Baggage options of a passenger type. The first is selected initially. */
const OptionGroup = recordToReturn({
  PaxType: withDefault(number, 0),
  Options: withDefault(completeList(BaggageOption), []),
});
export type OptionGroup = ValueOf<typeof OptionGroup>;

/** A fare package of a leg. */
export const FarePackage = record({
  PackageCode: required(string),
  PackageId: required(id),
  PackageName: withDefault(string, ''),
  BasePrice: required(amount),
  CurrencyCode: string,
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
