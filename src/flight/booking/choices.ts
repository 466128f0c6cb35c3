import { Money, total } from '@/refdata/money';
import { type BaggageOption, type FarePackage, type OptionGroup, type PackageList, priceOf } from './packages';

/** The way there, or back. */
export type Way = 0 | 1;
export type BaggageKind = 'BaggageOptions' | 'HandBaggageOptions';
/** Extra baggage of a traveller, by places: among the travellers, and among the options of his type. */
export interface Bought {
  readonly way: Way;
  readonly kind: BaggageKind;
  readonly traveller: number;
  readonly option: number;
}
/** What was chosen beside the fare: places only, so that no language or currency changes it. */
export interface Choices {
  /** For each way; until one is chosen the first counts, and costs nothing more. */
  readonly packages: readonly [there?: number, back?: number];
  readonly bought: readonly Bought[];
}
export const noChoices: Choices = { packages: [], bought: [] };

/** What can be chosen. */
export interface Offers {
  readonly lists: readonly PackageList[];
  /** A package is for the way there and back. */
  readonly isForBoth: boolean;
  readonly hasReturn: boolean;
}

/** The packages that stand to choose for a way. */
export const listOf = ({ lists, isForBoth, hasReturn }: Offers, way: Way): PackageList | undefined => {
  const list = way === 0 ? lists[0] : hasReturn ? lists[isForBoth ? 0 : 1] : undefined;
  return list?.packages.length ? list : undefined;
};
export const placeOf = ({ isForBoth }: Offers, { packages }: Choices, way: Way) => packages[isForBoth ? 0 : way] ?? 0;
/** The package in force. */
export const packageOf = (offers: Offers, choices: Choices, way: Way): FarePackage | undefined =>
  listOf(offers, way)?.packages[placeOf(offers, choices, way)];

const none: readonly BaggageOption[] = [];
const optionsIn = (groups: readonly OptionGroup[] | null | undefined, paxType: number) =>
  groups?.find(({ PaxType }) => PaxType === paxType)?.Options ?? none;
/** The baggage that a type of traveller can add on a way. */
export const optionsOf = (offers: Offers, choices: Choices, way: Way, kind: BaggageKind, paxType: number) =>
  optionsIn(packageOf(offers, choices, way)?.[kind], paxType);
export const sells = (offers: Offers, choices: Choices, kind: BaggageKind) =>
  ([0, 1] as const).some((way) => packageOf(offers, choices, way)?.[kind]?.length);

/** Another package sells other baggage: what was added there is gone. */
export function choosePackage(offers: Offers, { packages, bought }: Choices, way: Way, place: number): Choices {
  const [there, back] = packages;
  if (offers.isForBoth) return { packages: [place, place], bought: [] };
  return {
    packages: way === 0 ? [place, back] : [there, place],
    bought: bought.filter((each) => each.way !== way),
  };
}
const isSame = (a: Omit<Bought, 'option'>, b: Bought) =>
  a.way === b.way && a.kind === b.kind && a.traveller === b.traveller;
/** No option: none is wanted. */
export const chooseBaggage = (
  { packages, bought }: Choices,
  { option, ...place }: Omit<Bought, 'option'> & { readonly option?: number },
): Choices => ({
  packages,
  bought: [...bought.filter((each) => !isSame(place, each)), ...(option === undefined ? [] : [{ ...place, option }])],
});
export const boughtBy = ({ bought }: Choices, place: Omit<Bought, 'option'>) =>
  bought.find((each) => isSame(place, each))?.option;

interface Traveller {
  readonly paxType: number;
}
type Travellers = readonly Traveller[];
/** Prices of the baggage that was added, of one kind and way or of all. */
export const baggagePrices = (
  offers: Offers,
  choices: Choices,
  travellers: Travellers,
  only: Partial<Pick<Bought, 'way' | 'kind'>> = {},
): readonly Money[] =>
  choices.bought
    .filter(({ way, kind }) => way === (only.way ?? way) && kind === (only.kind ?? kind))
    .flatMap(({ way, kind, traveller, option }) => {
      const found = optionsOf(offers, choices, way, kind, travellers[traveller]?.paxType ?? 0)[option];
      return found ? Money(found.Price, found.CurrencyCode) : [];
    });
/** All that the choices cost, part by part, each in its own currency. */
export const choicePrices = (offers: Offers, choices: Choices, travellers: Travellers): readonly Money[] => [
  ...([0, 1] as const).flatMap((way) => {
    const isChosen = choices.packages[way] !== undefined && !(way === 1 && offers.isForBoth);
    const fare = isChosen ? packageOf(offers, choices, way) : undefined;
    return fare ? priceOf(fare) : [];
  }),
  ...baggagePrices(offers, choices, travellers),
];

type Convert = (money: Money) => Money | undefined;
/** Amounts of one currency are added before they are converted, as the server does: else cents get lost. */
export const totalInUse = (parts: readonly Money[], convert: Convert): Money | undefined => {
  const currencies = [...new Set(parts.map(({ currency }) => currency))];
  const sums = currencies.map((each) => total(parts.filter(({ currency }) => currency === each)));
  return total(sums.map((sum) => sum && convert(sum)));
};

/** What the reservation says of a traveller's baggage. A package for both ways has its return options in the second list. */
export function optionIds(offers: Offers, choices: Choices, traveller: number, paxType: number) {
  const id = (way: Way, kind: BaggageKind) => {
    const option = boughtBy(choices, { way, kind, traveller });
    if (option === undefined) return null;
    const own = offers.lists[way]?.packages[placeOf(offers, choices, way)]?.[kind];
    const found = optionsIn(own, paxType)[option] ?? optionsOf(offers, choices, way, kind, paxType)[option];
    return found?.Id ?? null;
  };
  return {
    SelectedBaggageOptionId: id(0, 'BaggageOptions'),
    SelectedReturnBaggageOptionId: id(1, 'BaggageOptions'),
    SelectedHandBaggageOptionId: id(0, 'HandBaggageOptions'),
    SelectedReturnHandBaggageOptionId: id(1, 'HandBaggageOptions'),
  };
}
