import type { Lookup } from '@/core/dictionary';
import { getPaxTypeWithId, PaxTypes } from '@/criteria/passengers';
import type { BasketPassenger } from '../flightBasket';
import { type Dimension, formatBaggageSize } from '../handBaggage';
import { includesTraveller } from '../ticketState';
import { getDirectionKey } from './cards';
import { type Direction, type FlightPage, type FlightPurchase, getDirections } from './groups';

interface Allowance {
  readonly Amount?: number;
  readonly Unit?: unknown;
  readonly Dimension?: Dimension | null;
}
/** Selected extra baggage; listed once for each piece. */
interface ChosenOption {
  readonly SelectedOption?: { readonly Allowances?: readonly Allowance[] | null } | null;
}
interface AdditionalInfo {
  readonly PassengerId?: number;
  readonly SeatInfo?: { readonly Number?: string | null } | null;
  readonly CateringInfo?: { readonly MealName?: string | null } | null;
}

const units = new Map<unknown, string>([
  ['0', 'Unkonwn'],
  ['1', 'NoBaggage'],
  ['2', 'HandBaggage'],
  ['3', 'KG'],
  ['4', 'Pieces'],
]);
/** Extra baggage: codes are strings. */
export const getBaggageUnitName = (code: unknown) => units.get(code) ?? 'KG';

export type ExtraKind = 'SelectedBaggageOptions' | 'SelectedHandBaggageOptions';
export interface ExtraBaggage {
  /** "Passenger 2 (Child)" */
  readonly title: string;
  readonly lines: readonly { readonly direction: string; readonly value: string }[];
}
const typeName = ({ Type }: BasketPassenger, text: Lookup) => text(getPaxTypeWithId(Type ?? 0)?.base ?? '') ?? '';

/** Extra baggage by passenger; infants aren't numbered. */
export function getExtraBaggage(
  purchase: FlightPurchase,
  page: FlightPage,
  kind: ExtraKind,
  text: Lookup,
): readonly ExtraBaggage[] {
  const directions = getDirections(purchase, page);
  const line = (direction: Direction | undefined, options: readonly ChosenOption[]) => {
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
    const chosen = [outbound?.[kind], inbound?.[kind]].map((each) => (each ?? []) as readonly ChosenOption[]);
    const ownDirections = directions.filter(({ product }) => product && includesTraveller(product, passenger.Id));
    const lines = [false, true].flatMap((isInbound, packageIndex) =>
      line(
        ownDirections.find(({ isReturn }) => isReturn === isInbound),
        chosen[packageIndex] ?? [],
      ),
    );
    const place = passengers.slice(0, index + 1).filter(({ Type }) => Type !== PaxTypes.INFANT.id).length;
    const title = `${text('PaymentPaymentSummaryPassenger') ?? ''} ${place} (${typeName(passenger, text)})`;
    return lines.length ? { title, lines } : [];
  });
}

export interface SeatsAndMeals {
  /** "Ayşe Yılmaz (Adult)" */
  readonly title: string;
  readonly directions: readonly {
    readonly title: string;
    readonly flights: readonly { readonly route: string; readonly meal: string; readonly seat: string }[];
  }[];
}
/** Seats and meals by passenger; empty if there are none. */
export function getSeatsAndMeals(purchase: FlightPurchase, page: FlightPage, text: Lookup): readonly SeatsAndMeals[] {
  const travellers = (purchase.passengers ?? []).map((passenger) => ({
    title: `${passenger.FirstName ?? ''} ${passenger.LastName ?? ''} (${typeName(passenger, text)})`,
    directions: getDirections(purchase, page).flatMap((direction) => {
      if (!direction.product || !includesTraveller(direction.product, passenger.Id)) return [];
      const flights = direction.group.flatMap(({ segment }) =>
        ((segment.FlightAdditionalInfos ?? []) as readonly AdditionalInfo[])
          .filter(({ PassengerId }) => PassengerId === passenger.Id)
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
