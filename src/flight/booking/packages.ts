import type { FlightProduct } from '@/basket/flightBasket';
import { type Dimension, lengthUnit } from '@/basket/handBaggage';
import { fill, type Lookup } from '@/core/dictionary';
import { getPaxTypeWithId } from '@/criteria/passengers';
import type { Money } from '@/refdata/money';

/** `Unit` 2: hand baggage, 3: kilograms. */
interface Allowance {
  readonly PaxType: number;
  readonly Unit: number;
  readonly Amount: number;
  readonly Dimension?: Dimension | null;
}
export interface BaggageOption {
  readonly Id: number | string;
  readonly BasePrice: number;
  readonly Price: number;
  readonly CurrencyCode: string;
  readonly Allowances: readonly {
    readonly Amount?: number;
    readonly Unit?: string | number;
    readonly Dimension?: Dimension | null;
  }[];
}
/** What one type of traveller can buy. */
export interface OptionGroup {
  readonly PaxType: number;
  readonly Options: readonly BaggageOption[];
}
/** A fare package as the airline sells it. */
export interface FarePackage {
  readonly PackageCode: string;
  readonly PackageId: number | string;
  readonly PackageName: string;
  readonly BasePrice: number;
  readonly CurrencyCode?: string;
  readonly PaxBaggageAllowances: readonly Allowance[];
  readonly ExtraData?: readonly string[] | null;
  readonly CustomSeat?: { readonly IsCustomSeat?: boolean } | null;
  readonly MealInfo?: { readonly MealCode?: string } | null;
  readonly Policies?: {
    readonly CancellationPolicies?: readonly { readonly IsRefundable?: boolean }[] | null;
    readonly ChangePolicies?:
      | readonly { readonly IsChangeable?: boolean; readonly PenaltyAmount?: number | null }[]
      | null;
  } | null;
  readonly BaggageOptions?: readonly OptionGroup[] | null;
  readonly HandBaggageOptions?: readonly OptionGroup[] | null;
}
const groupsOf = (groups?: readonly OptionGroup[] | null): readonly OptionGroup[] =>
  (groups ?? []).map((group) => ({
    ...group,
    Options: (group.Options ?? []).map((option) => ({ ...option, Allowances: option.Allowances ?? [] })),
  }));
const FarePackage = (fare: FarePackage): FarePackage => ({
  ...fare,
  PaxBaggageAllowances: fare.PaxBaggageAllowances ?? [],
  BaggageOptions: groupsOf(fare.BaggageOptions),
  HandBaggageOptions: groupsOf(fare.HandBaggageOptions),
});
/** The packages of one direction; the first is the fare itself. */
export interface PackageList {
  /** The code of the airline. */
  readonly company: string;
  readonly packages: readonly FarePackage[];
}

/** Directions in their order; "BU" marks one that has no packages after all. */
export const packageLists = (products: readonly FlightProduct[]): readonly PackageList[] =>
  products.flatMap(({ Legs }) =>
    Legs.map(({ Segments, FlightPackageDetails }) => {
      const packages = ((FlightPackageDetails ?? []) as readonly unknown[] as readonly FarePackage[]).map(FarePackage);
      const company = Segments[0]?.MarketingAirline ?? '';
      return { company, packages: packages[0]?.PackageCode === 'BU' ? [] : packages };
    }),
  );

export const priceOf = ({ BasePrice, CurrencyCode }: FarePackage): Money => ({
  amount: BasePrice,
  currency: CurrencyCode ?? 'TRY',
});

/** "BASIC" reads "Basic"; some airlines only number theirs. */
export function packageName({ PackageName }: FarePackage, text: Lookup) {
  const name = PackageName.slice(0, 1).toUpperCase() + PackageName.slice(1).toLowerCase();
  if (name === '0') return text('FlightPackagesStandartPackage') ?? 'StandartPackage';
  const isNumber = /^([1-9]|10)$/.test(name);
  return isNumber ? name + fill(text('FlightPackagesTravelFusionPackage') ?? 'TravelFusionPackage', '') : name;
}

const kilograms = ({ PaxBaggageAllowances }: FarePackage) =>
  PaxBaggageAllowances.reduce((sum, { Unit, Amount }) => (Unit === 3 ? sum + Amount : sum), 0);

/** What a package offers, a line each; baggage is told by what it has more than the first. */
export function optionLines({ company, packages }: PackageList, fare: FarePackage, text: Lookup): readonly string[] {
  const word = (name: string) => text(`FlightPackages${name}`) ?? name;
  const standard = word('StandardBaggageAllowance');
  const all = kilograms(fare);
  const more = all - kilograms(packages[0]!);
  const baggage = ({ Unit, Dimension, PaxType }: Allowance) => {
    if (Unit === 3 && !more) return standard;
    if (all > 0 && Unit === 2 && !Dimension) return standard;
    if (all > 0 && Unit === 3) return fill(word('ExtraBaggageAllowance'), more);
    if (!Dimension) return '';
    const unit = text(lengthUnit(Dimension) === 'inch' ? 'FlightInch' : 'FlightCentimeter');
    const { MaxHeight, MaxWidth, MaxLength } = Dimension;
    const size = fill(word('BaggageWithOnlyDimension'), MaxHeight, MaxWidth, MaxLength, unit);
    return fill(word('HandBaggageWithDimension'), text(getPaxTypeWithId(PaxType)?.base ?? ''), size);
  };

  const { PaxBaggageAllowances: allowances, CustomSeat, MealInfo, Policies } = fare;
  const refund = Policies?.CancellationPolicies?.[0];
  const change = Policies?.ChangePolicies?.[0];
  const isFreeToChange = change?.IsChangeable && !((change.PenaltyAmount ?? 0) > 0);
  const lines = [
    company === 'F3' && allowances.length === 1 && standard,
    CustomSeat?.IsCustomSeat && (company === 'F3' ? text('FlightFrontSeatChoice') : word('StandardSeatSelection')),
    MealInfo?.MealCode && word('FlyAdealMeal'),
    refund && word(refund.IsRefundable ? 'RefundableWithoutPenalty' : 'RefundableWithPenalty'),
    change && word(isFreeToChange ? 'ChangeableWithoutPenalty' : 'ChangeableWithPenalty'),
  ].filter((line) => !!line) as readonly string[];
  const whole = [...lines, ...new Set(allowances.map(baggage).filter((line) => line && !lines.includes(line)))];
  // The standard allowance goes without saying where there is more to tell; one airline says it all the same
  return whole.length > 1 && company !== 'PC' ? whole.filter((line) => line !== standard) : whole;
}
/** Lines of the airline's own, those that have a text. */
export const extraLines = ({ ExtraData }: FarePackage, text: Lookup): readonly string[] =>
  (ExtraData ?? []).flatMap((name) => text(`FlightPackages${name}`) || []);

/** A package as the reservation names it: the server knows these fields. */
export interface PackageItem {
  readonly companyName: string;
  readonly packageName: string;
  readonly packagePrice?: number;
  readonly packageCode: string;
  readonly packageId: number | string;
  readonly Baggage: readonly Allowance[];
  readonly options: readonly string[];
  readonly extraData: readonly string[];
  readonly baggageOptions: readonly OptionGroup[];
  readonly handBaggageOptions: readonly OptionGroup[];
}
interface Means {
  readonly text: Lookup;
  /** Into the traveller's currency. */
  readonly convert: (money: Money) => Money | undefined;
}
export function PackageItem(list: PackageList, fare: FarePackage, { text, convert }: Means): PackageItem {
  const inUse = (amount: number, currency: string) => convert({ amount, currency })?.amount as number;
  const groups = (all?: readonly OptionGroup[] | null) =>
    (all ?? []).map(({ Options, ...group }) => ({
      ...group,
      Options: Options.map((option) => ({
        ...option,
        BasePrice: inUse(option.BasePrice, option.CurrencyCode),
        Price: inUse(option.Price, option.CurrencyCode),
      })),
    }));
  return {
    companyName: list.company,
    packageName: packageName(fare, text),
    packagePrice: convert(priceOf(fare))?.amount,
    packageCode: fare.PackageCode,
    packageId: fare.PackageId,
    Baggage: fare.PaxBaggageAllowances,
    options: optionLines(list, fare, text),
    extraData: extraLines(fare, text),
    baggageOptions: groups(fare.BaggageOptions),
    handBaggageOptions: groups(fare.HandBaggageOptions),
  };
}
