import type { BaggageOption, FarePackage, OptionGroup } from '@/basket/farePackage';
import { Money } from '@/refdata/money';
import { getPackagePrice, type PackageList } from './packages';

/** 0: outbound, 1: return. */
export type Direction = 0 | 1;
export type BaggageKind = 'BaggageOptions' | 'HandBaggageOptions';
/** A selected baggage option. `traveller` and `option` are indexes. */
interface SelectedBaggage {
  readonly direction: Direction;
  readonly kind: BaggageKind;
  readonly traveller: number;
  readonly option: number;
}
/** Selections are stored as indexes, so that they survive a change of language or currency. */
export interface Choices {
  /** Package index per direction. Default: the first one, at no extra cost. */
  readonly packages: readonly [outbound?: number, inbound?: number];
  readonly baggage: readonly SelectedBaggage[];
}
export const noChoices: Choices = { packages: [], baggage: [] };

export interface Offers {
  readonly packageLists: readonly PackageList[];
  readonly coversBothWays: boolean;
  readonly hasReturn: boolean;
}

/** Undefined without packages. */
export const getPackageList = (
  { packageLists, coversBothWays, hasReturn }: Offers,
  direction: Direction,
): PackageList | undefined => {
  const list = direction === 0 ? packageLists[0] : hasReturn ? packageLists[coversBothWays ? 0 : 1] : undefined;
  return list?.packages.length ? list : undefined;
};
export const getPackageIndex = ({ coversBothWays }: Offers, { packages }: Choices, direction: Direction) =>
  packages[coversBothWays ? 0 : direction] ?? 0;
export const getSelectedPackage = (offers: Offers, choices: Choices, direction: Direction): FarePackage | undefined =>
  getPackageList(offers, direction)?.packages[getPackageIndex(offers, choices, direction)];

const noOptions: readonly BaggageOption[] = [];
const findOptions = (groups: readonly OptionGroup[] | undefined, paxType: number) =>
  groups?.find(({ PaxType }) => PaxType === paxType)?.Options ?? noOptions;
export const getBaggageOptions = (
  offers: Offers,
  choices: Choices,
  direction: Direction,
  kind: BaggageKind,
  paxType: number,
) => findOptions(getSelectedPackage(offers, choices, direction)?.[kind], paxType);
export const hasBaggageOptions = (offers: Offers, choices: Choices, kind: BaggageKind) =>
  ([0, 1] as const).some((direction) => getSelectedPackage(offers, choices, direction)?.[kind]?.length);

/** Resets the baggage, since each package sells its own. */
export function selectPackage(
  offers: Offers,
  { packages, baggage }: Choices,
  direction: Direction,
  packageIndex: number,
): Choices {
  const [outbound, inbound] = packages;
  if (offers.coversBothWays) return { packages: [packageIndex, packageIndex], baggage: [] };
  return {
    packages: direction === 0 ? [packageIndex, inbound] : [outbound, packageIndex],
    baggage: baggage.filter((each) => each.direction !== direction),
  };
}
const isSameBaggage = (a: Omit<SelectedBaggage, 'option'>, b: SelectedBaggage) =>
  a.direction === b.direction && a.kind === b.kind && a.traveller === b.traveller;
/** Omit `option` to deselect. */
export const selectBaggage = (
  { packages, baggage }: Choices,
  { option, ...target }: Omit<SelectedBaggage, 'option'> & { readonly option?: number },
): Choices => ({
  packages,
  baggage: [
    ...baggage.filter((each) => !isSameBaggage(target, each)),
    ...(option === undefined ? [] : [{ ...target, option }]),
  ],
});
export const findSelectedOption = ({ baggage }: Choices, target: Omit<SelectedBaggage, 'option'>) =>
  baggage.find((each) => isSameBaggage(target, each))?.option;

interface Traveller {
  readonly paxType: number;
}
type Travellers = readonly Traveller[];
/** Prices of the selected baggage, optionally of one kind or direction. */
export const getBaggagePrices = (
  offers: Offers,
  choices: Choices,
  travellers: Travellers,
  filter: Partial<Omit<SelectedBaggage, 'traveller' | 'option'>> = {},
): readonly Money[] =>
  choices.baggage
    .filter(({ direction, kind }) => direction === (filter.direction ?? direction) && kind === (filter.kind ?? kind))
    .flatMap(({ direction, kind, traveller, option }) => {
      const found = getBaggageOptions(offers, choices, direction, kind, travellers[traveller]?.paxType ?? 0)[option];
      return found?.Price !== undefined && found.CurrencyCode ? Money(found.Price, found.CurrencyCode) : [];
    });
/** Prices of the selected packages and baggage, unconverted. */
export const getChoicePrices = (offers: Offers, choices: Choices, travellers: Travellers): readonly Money[] => [
  ...([0, 1] as const).flatMap((direction) => {
    const isChosen = choices.packages[direction] !== undefined && !(direction === 1 && offers.coversBothWays);
    const fare = isChosen ? getSelectedPackage(offers, choices, direction) : undefined;
    return fare ? getPackagePrice(fare) : [];
  }),
  ...getBaggagePrices(offers, choices, travellers),
];

/** A traveller's baggage ids for the reservation. A round-trip package keeps its return options in the second list. */
export function getBaggageOptionIds(offers: Offers, choices: Choices, traveller: number, paxType: number) {
  const getOptionId = (direction: Direction, kind: BaggageKind) => {
    const option = findSelectedOption(choices, { direction, kind, traveller });
    if (option === undefined) return null;
    const own = offers.packageLists[direction]?.packages[getPackageIndex(offers, choices, direction)]?.[kind];
    const found =
      findOptions(own, paxType)[option] ?? getBaggageOptions(offers, choices, direction, kind, paxType)[option];
    return found?.Id ?? null;
  };
  return {
    SelectedBaggageOptionId: getOptionId(0, 'BaggageOptions'),
    SelectedReturnBaggageOptionId: getOptionId(1, 'BaggageOptions'),
    SelectedHandBaggageOptionId: getOptionId(0, 'HandBaggageOptions'),
    SelectedReturnHandBaggageOptionId: getOptionId(1, 'HandBaggageOptions'),
  };
}
