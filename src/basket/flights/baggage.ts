import type { Lookup } from '@/core/dictionary';
import type { PaxType } from '@/criteria/passengers';
import { findSmallestAllowance, getBaggageAmountWithPaxType, getHandBaggageAmountWithPaxType } from '../segmentDetails';
import { type Direction, type FlightPage, type FlightPurchase, getTravellers } from './groups';

const getSmallestAllowance = ({ group }: Direction, type: PaxType) =>
  findSmallestAllowance(
    group.flatMap(({ segment }) => segment.Details ?? []),
    type,
  );
/** Smallest checked allowance of a direction; undefined if there is only hand baggage. */
export const getCheckedBaggage = (direction: Direction, type: PaxType) => {
  const smallest = getSmallestAllowance(direction, type);
  const baggage = smallest && getBaggageAmountWithPaxType(smallest, type);
  return baggage?.weight ? baggage : undefined;
};
export const isLightPackage = (packageName?: string) => !!packageName?.toLowerCase().includes('light');

/** "1x20 kg/Adult, 1x10 kg/Child"; tickets list every traveller: "1x20, 1x20 kg/Adult". */
export function formatBaggage(direction: Direction, purchase: FlightPurchase, page: FlightPage, text: Lookup) {
  const byType = new Map<PaxType, readonly string[]>();
  for (const { type } of getTravellers(purchase)) {
    const baggage = getCheckedBaggage(direction, type);
    const pieces = byType.get(type) ?? [];
    if (baggage && (page === 'ticket' || !pieces.length))
      byType.set(type, [...pieces, `${baggage.count}x${baggage.weight}`]);
  }
  if (byType.size)
    return [...byType]
      .map(([type, pieces]) => `${pieces.join(', ')} kg/${text(`FlightPaxType${type.shortName}`) ?? ''}`)
      .join(', ');
  // This airline sells baggage with its light package
  const isForSale =
    isLightPackage(direction.packageName) &&
    direction.group.every(({ segment }) => segment.MarketingAirline === 'PC' && segment.OperatingAirline === 'PC');
  return text(isForSale ? 'FlightBaggageAllowanceWithExtraPayment' : 'FlightHandBaggageAllowance') ?? '';
}

/** "55x40x23 cm/Adult" */
export function formatHandBaggage(direction: Direction, purchase: FlightPurchase, text: Lookup) {
  const sizes = getTravellers(purchase).flatMap(({ type }) => {
    const smallest = getSmallestAllowance(direction, type);
    const size = smallest && getHandBaggageAmountWithPaxType(smallest, type);
    return size ? `${size}/${text(`FlightPaxType${type.shortName}`) ?? ''}` : [];
  });
  return [...new Set(sizes)].join(', ');
}
