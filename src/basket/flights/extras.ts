import type { Lookup } from '@/core/dictionary';
import { type Id, isSameId } from '@/core/reply';
import { PaxTypes } from '@/criteria/passengers';
import { formatBaggageSize } from '../handBaggage';
import { getFullName, type SelectedBaggage } from '../passenger';
import { includesTraveller } from '../ticketState';
import { formatTravellerTitle, getTravellerType } from '../travellerTitle';
import { getDirectionKey } from './cards';
import { type Direction, type FlightPage, type FlightPurchase, getDirections } from './groups';

const units = new Map<Id | undefined, string>([
  ['0', 'Unkonwn'],
  ['1', 'NoBaggage'],
  ['2', 'HandBaggage'],
  ['3', 'KG'],
  ['4', 'Pieces'],
]);
/** Only strings are unit codes: the number 4 stands for kilograms. */
export const getBaggageUnitName = (code?: Id) => units.get(code) ?? 'KG';

export type ExtraKind = 'SelectedBaggageOptions' | 'SelectedHandBaggageOptions';
interface ExtraBaggage {
  /** "Passenger 2 (child)" */
  readonly title: string;
  readonly lines: readonly { readonly direction: string; readonly value: string }[];
}
/** Extra baggage by passenger; infants aren't numbered. */
export function getExtraBaggage(
  purchase: FlightPurchase,
  page: FlightPage,
  kind: ExtraKind,
  text: Lookup,
): readonly ExtraBaggage[] {
  const directions = getDirections(purchase, page);
  const line = (direction: Direction | undefined, options: SelectedBaggage) => {
    const [allowance] = options[0]?.SelectedOption?.Allowances ?? [];
    if (!direction || !allowance) return [];
    const { group } = direction;
    const amount =
      kind === 'SelectedBaggageOptions'
        ? `${options.length} x ${allowance.Amount ?? ''} ${getBaggageUnitName(allowance.Unit).toLowerCase()}`
        : formatBaggageSize(allowance.Dimension);
    const route = `${group[0]?.segment.Origin}-${group.at(-1)?.segment.Destination}`;
    return {
      direction: `${text(getDirectionKey(direction, page)) ?? ''} (${route})`,
      value: `${text('FlightBaggageOptionsExtraBaggage') ?? ''}: ${amount}`,
    };
  };
  const { passengers = [] } = purchase;
  return passengers.flatMap((passenger, index) => {
    const { SelectedFlightPackage: outbound, SelectedReturnFlightPackage: inbound } = passenger;
    const chosen = [outbound?.[kind], inbound?.[kind]];
    const ownDirections = directions.filter(({ product }) => product && includesTraveller(product, passenger.Id));
    const lines = [false, true].flatMap((isInbound, packageIndex) =>
      line(
        ownDirections.find(({ isReturn }) => isReturn === isInbound),
        chosen[packageIndex] ?? [],
      ),
    );
    const place = passengers.slice(0, index + 1).filter(({ Type }) => Type !== PaxTypes.INFANT.id).length;
    const title = formatTravellerTitle(text, place, passenger.Type);
    return lines.length ? { title, lines } : [];
  });
}

interface SeatsAndMeals {
  /** "Ayşe Yılmaz (adult)" */
  readonly title: string;
  readonly directions: readonly {
    readonly title: string;
    readonly flights: readonly { readonly route: string; readonly meal: string; readonly seat: string }[];
  }[];
}
/** Seats and meals by passenger; empty if there are none. */
export function getSeatsAndMeals(purchase: FlightPurchase, page: FlightPage, text: Lookup): readonly SeatsAndMeals[] {
  const travellers = (purchase.passengers ?? []).map((passenger) => ({
    title: `${getFullName(passenger)} (${getTravellerType(text, passenger.Type)})`,
    directions: getDirections(purchase, page).flatMap((direction) => {
      if (!direction.product || !includesTraveller(direction.product, passenger.Id)) return [];
      const flights = direction.group.flatMap(({ segment }) =>
        (segment.FlightAdditionalInfos ?? [])
          .filter(({ PassengerId }) => isSameId(PassengerId, passenger.Id))
          .map(({ SeatInfo, CateringInfo }) => ({
            route: `${segment.Origin}-${segment.Destination}`,
            meal: CateringInfo?.MealName ?? '',
            seat: SeatInfo?.Number ?? '',
          })),
      );
      return flights.length ? { title: text(getDirectionKey(direction, 'ticket')) ?? '', flights } : [];
    }),
  }));
  return travellers.some(({ directions }) => directions.length) ? travellers : [];
}
