import type { Lookup } from '@/core/dictionary';
import { getPaxTypeWithId, PaxTypes } from '@/criteria/passengers';
import type { BasketPassenger } from '../flightBasket';
import { isWith } from '../flown';
import { type Dimension, sizeText } from '../handBaggage';
import { directionKey } from './cards';
import { type Direction, directionsOf, type FlightPage, type FlightPurchase } from './groups';

interface Allowance {
  readonly Amount?: number;
  readonly Unit?: unknown;
  readonly Dimension?: Dimension | null;
}
/** What a traveller chose beside the package; the same option may stand there several times. */
interface ChosenOption {
  readonly SelectedOption?: { readonly Allowances?: readonly Allowance[] | null } | null;
}
/** What a segment tells of somebody's seat and meal. */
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
/** Of extra baggage; codes are texts. */
export const getBaggageUnitName = (code: unknown) => units.get(code) ?? 'KG';

export type ExtraKind = 'SelectedBaggageOptions' | 'SelectedHandBaggageOptions';
export interface ExtraBaggage {
  /** "Passenger 2 (Child)" */
  readonly title: string;
  readonly lines: readonly { readonly direction: string; readonly value: string }[];
}
const typeName = ({ Type }: BasketPassenger, text: Lookup) => text(getPaxTypeWithId(Type ?? 0)?.base ?? '') ?? '';

/** Who bought more baggage than the package has; infants aren't counted. */
export function extraBaggage(
  purchase: FlightPurchase,
  page: FlightPage,
  kind: ExtraKind,
  text: Lookup,
): readonly ExtraBaggage[] {
  const directions = directionsOf(purchase, page);
  const line = (direction: Direction | undefined, options: readonly ChosenOption[]) => {
    const [allowance] = options[0]?.SelectedOption?.Allowances ?? [];
    if (!direction || !allowance) return [];
    const { group } = direction;
    const amount =
      kind === 'SelectedBaggageOptions'
        ? `${options.length} x ${allowance.Amount ?? ''} ${getBaggageUnitName(allowance.Unit).toLowerCase()}`
        : sizeText(allowance.Dimension);
    const route = `${group[0]?.segment.Origin}-${group.at(-1)?.segment.Destination}`;
    return {
      direction: `${text(directionKey(direction, page)) ?? ''} (${route})`,
      value: `${text('FlightBaggageOptionsExtraBaggage') ?? ''}: ${amount}`,
    };
  };
  const { passengers = [] } = purchase;
  return passengers.flatMap((passenger, index) => {
    const { SelectedFlightPackage: there, SelectedReturnFlightPackage: back } = passenger;
    const chosen = [there?.[kind], back?.[kind]].map((each) => (each ?? []) as readonly ChosenOption[]);
    const own = directions.filter(({ product }) => product && isWith(product, passenger.Id));
    const lines = [false, true].flatMap((isBack, way) =>
      line(
        own.find(({ isReturn }) => isReturn === isBack),
        chosen[way] ?? [],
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
/** Seats and meals of everyone; nothing when nobody has any. */
export function seatsAndMeals(purchase: FlightPurchase, page: FlightPage, text: Lookup): readonly SeatsAndMeals[] {
  const travellers = (purchase.passengers ?? []).map((passenger) => ({
    title: `${passenger.FirstName ?? ''} ${passenger.LastName ?? ''} (${typeName(passenger, text)})`,
    directions: directionsOf(purchase, page).flatMap((direction) => {
      if (!direction.product || !isWith(direction.product, passenger.Id)) return [];
      const flights = direction.group.flatMap(({ segment }) =>
        ((segment.FlightAdditionalInfos ?? []) as readonly AdditionalInfo[])
          .filter(({ PassengerId }) => PassengerId === passenger.Id)
          .map(({ SeatInfo, CateringInfo }) => ({
            route: `${segment.Origin}-${segment.Destination}`,
            meal: CateringInfo?.MealName ?? '',
            seat: SeatInfo?.Number ?? '',
          })),
      );
      return flights.length ? { title: text(directionKey(direction, 'ticket')) ?? '', flights } : [];
    }),
  }));
  return travellers.some(({ directions }) => directions.length) ? travellers : [];
}
