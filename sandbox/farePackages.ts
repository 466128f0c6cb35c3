import type { Trip } from './flights';
import { newId } from './keyedStore';
import { convertFromLira } from './money';
import { isDomestic } from './offers';
import { seededRandom } from './seededRandom';

const Centimetres = 0;
const size = (MaxHeight: number, MaxWidth: number, MaxLength: number) => ({
  MaxHeight,
  MaxWidth,
  MaxLength,
  MeasurementType: Centimetres,
});
const [Hand, Kilograms] = [2, 3];
interface BaggageOption {
  readonly Id: number;
  readonly BasePrice: number;
  readonly Price: number;
  readonly CurrencyCode: string;
  readonly Allowances: readonly { readonly Amount: number; readonly Unit: string; readonly Dimension?: object }[];
}
interface Group {
  readonly PaxType: number;
  readonly Options: readonly BaggageOption[];
}
/** A fare package. The first has no surcharge; the others are priced for all travellers together. */
export interface FarePackage {
  readonly PackageCode: string;
  readonly PackageId: number;
  readonly PackageName: string;
  readonly BasePrice: number;
  readonly CurrencyCode: string;
  readonly IsSelected?: boolean;
  readonly BaggageOptions: readonly Group[];
  readonly HandBaggageOptions: readonly Group[];
  readonly CustomSeat: { readonly IsCustomSeat: boolean } | null;
  readonly MealInfo: { readonly MealCode: string } | null;
  readonly PaxBaggageAllowances: readonly { readonly PaxType: number; readonly Amount: number }[];
  readonly Policies: object;
}

/** Packages per type of airline: share of the fare, extra kilograms, fee in lira for a change (0: free). */
const kinds = {
  low: [
    { name: 'LIGHT', share: 0, more: 0, change: 900, isRefundable: false },
    { name: 'PLUS', share: 0.14, more: 10, change: 500, isRefundable: false, seat: true },
    { name: 'FLEX', share: 0.34, more: 15, change: 0, isRefundable: true, seat: true, meal: 'SNAK' },
  ],
  full: [
    { name: 'ECO', share: 0, more: 0, change: 700, isRefundable: false },
    { name: 'EXTRA', share: 0.18, more: 5, change: 0, isRefundable: false, seat: true },
    { name: 'PRIME', share: 0.4, more: 15, change: 0, isRefundable: true, seat: true, meal: 'HOT' },
  ],
} as const;
/** A third of small airlines sell a single fare. */
const hasPackages = (carrier: string) =>
  ['TK', 'PC', 'AJ'].includes(carrier) || seededRandom('packages', carrier)() > 0.35;

export function createPackages(key: string, trip: Trip, paxTypes: readonly number[], kilos: number, currency: string) {
  const { carrier } = trip.flights[0]!;
  const types = [...new Set(paxTypes)];
  if (trip.isZelvi || !hasPackages(carrier.code)) return [];
  const price = (lira: number) => convertFromLira(10 * Math.round(lira / 10), currency);
  const isHome = trip.flights.every(isDomestic);
  const options = (sizes: readonly (readonly [amount: number, lira: number])[], Dimension?: object): readonly Group[] =>
    types
      .filter((type) => type !== 2)
      .map((PaxType) => ({
        PaxType,
        Options: sizes.map(([Amount, lira]) => {
          const Price = price(isHome ? lira : lira * 2.5);
          const Allowances = [{ Amount, Unit: `${Kilograms}`, ...(Dimension && { Dimension }) }];
          return { Id: newId(key), BasePrice: Price, Price, CurrencyCode: currency, Allowances };
        }),
      }));
  return kinds[carrier.isLow ? 'low' : 'full'].map(
    (kind, at): FarePackage => ({
      PackageCode: kind.name,
      PackageId: newId(key),
      PackageName: kind.name,
      BasePrice: price(trip.fare * kind.share * paxTypes.filter((type) => type !== 2).length),
      CurrencyCode: currency,
      PaxBaggageAllowances: types.map((PaxType) => {
        const Amount = PaxType === 2 ? Math.min(kilos, 10) : kilos + kind.more;
        return Amount
          ? { PaxType, Unit: Kilograms, Amount }
          : { PaxType, Unit: Hand, Amount, Dimension: size(40, 30, 15) };
      }),
      CustomSeat: 'seat' in kind ? { IsCustomSeat: true } : null,
      MealInfo: 'meal' in kind ? { MealCode: kind.meal } : null,
      Policies: {
        CancellationPolicies: [{ IsRefundable: kind.isRefundable }],
        ChangePolicies: [{ IsChangeable: true, PenaltyAmount: price(kind.change) }],
      },
      BaggageOptions: options([
        [10, 350],
        [20, 620],
        [30, 880],
      ]),
      HandBaggageOptions: carrier.isLow && at < 2 ? options([[8, 290]], size(55, 40, 23)) : [],
    }),
  );
}
