import { getFare } from '@/basket/prices/fare';
import type { PriceContext, PriceRow } from '@/basket/prices/price';
import { formatPrice } from '@/basket/prices/price';
import { type Money, subtract, sumAndConvert } from '@/refdata/money';
import type { AllocateResult } from './api';
import {
  type Choices,
  getBaggagePrices,
  getChoicePrices,
  getPackageList,
  getSelectedPackage,
  hasBaggageOptions,
  type Offers,
} from './choices';
import { getPackageLists, getPackagePrice } from './packages';

export const getPackageOffers = ({ products, routeLegs }: Pick<AllocateResult, 'products' | 'routeLegs'>): Offers => ({
  packageLists: getPackageLists(products),
  coversBothWays: products[0]?.Legs[0]?.IsPackageForBothLeg ?? false,
  hasReturn: routeLegs.length > 1,
});

interface ExtrasArgs {
  readonly basket: AllocateResult;
  readonly offers: Offers;
  readonly choices: Choices;
  readonly travellers: readonly { readonly paxType: number }[];
}
/** Price rows and total of packages and extra baggage. */
export function getExtras({ basket, offers, choices, travellers }: ExtrasArgs, { text, convert }: PriceContext) {
  const fare = getFare(basket.products);
  const sum = (parts: readonly Money[]) => sumAndConvert([{ amount: 0, currency: fare.currency }, ...parts], convert);
  /** Free items get no row. */
  const row = (key: string, parts: readonly Money[]): readonly PriceRow[] => {
    const price = sum(parts);
    // Remove placeholders and hints in brackets
    const label = (text(key) ?? '').replace(/\([^()]+\)/g, '').trim();
    return price?.amount === 0 ? [] : [{ label, value: formatPrice(price) }];
  };
  const packagePrice = (direction: 0 | 1) => {
    const chosen = getSelectedPackage(offers, choices, direction);
    return chosen ? [getPackagePrice(chosen)] : [];
  };
  const baggage = (filter: Parameters<typeof getBaggagePrices>[3]) =>
    getBaggagePrices(offers, choices, travellers, filter);
  const rows = [
    ...(getPackageList(offers, 0) ? row('FlightPackagesOutboundPackagePrice', packagePrice(0)) : []),
    ...(getPackageList(offers, 1)
      ? row(
          'FlightPackagesReturnPackagePrice',
          offers.coversBothWays ? [] : [...packagePrice(1), ...baggage({ direction: 1, kind: 'BaggageOptions' })],
        )
      : []),
    ...(hasBaggageOptions(offers, choices, 'BaggageOptions')
      ? row('FlightBaggageOptionsExtraBaggage', baggage({ kind: 'BaggageOptions' }))
      : []),
    ...(hasBaggageOptions(offers, choices, 'HandBaggageOptions')
      ? row('FlightPackagesSelectedHandBaggageOptionPrice', baggage({ kind: 'HandBaggageOptions' }))
      : []),
  ];
  // Converted together with the fare, like the reservation, so that both totals match
  const total = sumAndConvert([fare, ...getChoicePrices(offers, choices, travellers)], convert);
  return { rows, price: subtract(total, convert(fare)) };
}
