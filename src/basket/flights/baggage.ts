import type { Lookup } from '@/core/dictionary';
import type { PaxType } from '@/criteria/passengers';
import { getBaggageAmountWithPaxType, getHandBaggageAmountWithPaxType, leastBaggage } from '../segmentDetails';
import { type Direction, type FlightPage, type FlightPurchase, travellersOf } from './groups';

const leastOf = ({ group }: Direction, type: PaxType) =>
  leastBaggage(
    group.flatMap(({ segment }) => segment.Details ?? []),
    type,
  );
/** What a traveller may check in on a whole direction; nothing when it is hand baggage alone. */
export const checkedBaggage = (direction: Direction, type: PaxType) => {
  const least = leastOf(direction, type);
  const baggage = least && getBaggageAmountWithPaxType(least, type);
  return baggage?.weight ? baggage : undefined;
};
export const isLight = (packageName?: string | null) => !!packageName?.toLowerCase().includes('light');

/** "1x20 kg/Adult, 1x10 kg/Child"; a ticket tells it for each traveller: "1x20, 1x20 kg/Adult". */
export function baggageText(direction: Direction, purchase: FlightPurchase, page: FlightPage, text: Lookup) {
  const byType = new Map<PaxType, readonly string[]>();
  for (const { type } of travellersOf(purchase)) {
    const baggage = checkedBaggage(direction, type);
    const told = byType.get(type) ?? [];
    if (baggage && (page === 'ticket' || !told.length))
      byType.set(type, [...told, `${baggage.count}x${baggage.weight}`]);
  }
  if (byType.size)
    return [...byType]
      .map(([type, pieces]) => `${pieces.join(', ')} kg/${text(`FlightPaxType${type.shortName}`) ?? ''}`)
      .join(', ');
  // This airline sells baggage beside its cheapest package
  const isForSale =
    isLight(direction.packageName) &&
    direction.group.every(({ segment }) => segment.MarketingAirline === 'PC' && segment.OperatingAirline === 'PC');
  return text(isForSale ? 'FlightBaggageAllowanceWithExtraPayment' : 'FlightHandBaggageAllowance') ?? '';
}

/** "55x40x23 cm/Adult", each once. */
export function handBaggageText(direction: Direction, purchase: FlightPurchase, text: Lookup) {
  const told = travellersOf(purchase).flatMap(({ type }) => {
    const least = leastOf(direction, type);
    const size = least && getHandBaggageAmountWithPaxType(least, type);
    return size ? `${size}/${text(`FlightPaxType${type.shortName}`) ?? ''}` : [];
  });
  return [...new Set(told)].join(', ');
}
