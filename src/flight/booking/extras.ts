import type { Means, PriceRow } from '@/basket/prices/price';
import { priceText } from '@/basket/prices/price';
import { type Money, minus } from '@/refdata/money';
import type { AllocateResult } from './calls';
import {
  baggagePrices,
  type Choices,
  choicePrices,
  listOf,
  type Offers,
  packageOf,
  sells,
  totalInUse,
} from './choices';
import { packageLists, priceOf } from './packages';
import { fareOf } from './purchase';

export const offersOf = ({ products, routeLegs }: Pick<AllocateResult, 'products' | 'routeLegs'>): Offers => ({
  lists: packageLists(products),
  isForBoth: products[0]?.Legs[0]?.IsPackageForBothLeg ?? false,
  hasReturn: routeLegs.length > 1,
});

interface Given {
  readonly basket: AllocateResult;
  readonly offers: Offers;
  readonly choices: Choices;
  readonly travellers: readonly { readonly paxType: number }[];
}
/** The rows of packages and extra baggage in the price, and what they add to it. */
export function extrasOf({ basket, offers, choices, travellers }: Given, { text, convert }: Means) {
  const fare = fareOf(basket);
  const sum = (parts: readonly Money[]) => totalInUse([{ amount: 0, currency: fare.currency }, ...parts], convert);
  /** What costs nothing has none. */
  const row = (key: string, parts: readonly Money[]): readonly PriceRow[] => {
    const price = sum(parts);
    // Some texts end in a slot or a hint in brackets
    const label = (text(key) ?? '').replace(/\([^()]+\)/g, '').trim();
    return price?.amount === 0 ? [] : [{ label, value: priceText(price) }];
  };
  const packagePrice = (way: 0 | 1) => {
    const chosen = packageOf(offers, choices, way);
    return chosen ? [priceOf(chosen)] : [];
  };
  const baggage = (only: Parameters<typeof baggagePrices>[3]) => baggagePrices(offers, choices, travellers, only);
  const rows = [
    ...(listOf(offers, 0) ? row('FlightPackagesOutboundPackagePrice', packagePrice(0)) : []),
    ...(listOf(offers, 1)
      ? row(
          'FlightPackagesReturnPackagePrice',
          offers.isForBoth ? [] : [...packagePrice(1), ...baggage({ way: 1, kind: 'BaggageOptions' })],
        )
      : []),
    ...(sells(offers, choices, 'BaggageOptions')
      ? row('FlightBaggageOptionsExtraBaggage', baggage({ kind: 'BaggageOptions' }))
      : []),
    ...(sells(offers, choices, 'HandBaggageOptions')
      ? row('FlightPackagesSelectedHandBaggageOptionPrice', baggage({ kind: 'HandBaggageOptions' }))
      : []),
  ];
  // Converted together with the fare, as the reservation will be: the total is then the same to the cent
  const whole = totalInUse([fare, ...choicePrices(offers, choices, travellers)], convert);
  return { rows, price: minus(whole, convert(fare)) };
}
