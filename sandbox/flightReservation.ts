import { randomInt } from 'node:crypto';
import { throwApiError } from './api';
import { type Booking, changeState, getBookings, type Person } from './bookings';
import { now } from './clock';
import type { FarePackage } from './farePackages';
import { createFareLines, type FlightPart, getFlight, getRefundInsurance, type Packages } from './flightBasket';
import { addToTicket, type Leg, splitEvenly, updateTotals } from './flightProducts';
import { newId } from './keyedStore';
import { checkCurrency, roundToCents } from './money';
import type { BaggageAllowance } from './offers';

interface SelectedPackage {
  readonly packageId?: number;
  readonly packageCode?: string;
}
export interface PassengerForm {
  readonly IsContact?: boolean;
  readonly Email?: string;
  readonly Phone?: string;
  readonly FirstName?: string;
  readonly LastName?: string;
  readonly BirthDate?: string | null;
  readonly Gender?: number;
  readonly Type?: number;
  readonly Nationality?: string;
  readonly Citizenship?: { readonly CitizenNo?: string };
  readonly PassportNo?: string | null;
  readonly PassportExpireDate?: string | null;
  readonly HasIndefinitePassport?: boolean;
  readonly IsRefundInsuranceSelected?: boolean;
  readonly SelectedFlightPackage?: SelectedPackage | null;
  readonly SelectedReturnFlightPackage?: SelectedPackage | null;
  readonly SelectedBaggageOptionId?: number | null;
  readonly SelectedReturnBaggageOptionId?: number | null;
  readonly SelectedHandBaggageOptionId?: number | null;
  readonly SelectedReturnHandBaggageOptionId?: number | null;
  readonly PassengerTickets?: readonly { readonly ProductId?: number; readonly TicketId?: number }[];
}
export interface Reservation {
  readonly BasketId?: number;
  readonly Currency?: string;
  readonly SendNotification?: boolean;
  readonly InsuranceSelected?: boolean | null;
  readonly Passengers?: readonly PassengerForm[];
}

const indefinite = '2036-12-31T00:00:00';
export const createPerson = (key: string, form: PassengerForm, before?: Person): Person => ({
  Id: before?.Id ?? newId(key),
  FirstName: form.FirstName?.trim() || throwApiError('ErrorCodeFlightReservation', 'MissingPassengerNameError'),
  LastName: form.LastName?.trim() || throwApiError('ErrorCodeFlightReservation', 'MissingPassengerLastNameError'),
  Type: form.Type ?? 0,
  Gender: form.Gender,
  BirthDate: form.BirthDate?.slice(0, 19),
  CitizenNo: form.Citizenship?.CitizenNo,
  Nationality: form.Nationality,
  PassportNo: form.PassportNo || undefined,
  PassportValidDate: form.HasIndefinitePassport ? indefinite : form.PassportExpireDate?.slice(0, 19),
  IsContact: !!form.IsContact,
  ...(form.IsContact && { Email: form.Email?.trim(), MobilePhoneNumber: form.Phone?.replace('+', '00') }),
});

/** Finds the selected packages and baggage for each leg. */
function findChoices(flight: FlightPart, forms: readonly PassengerForm[]) {
  const legs = flight.products.flatMap((product) => product.Legs.map((leg) => ({ product, leg })));
  return legs.map(({ product, leg }, at) => {
    const isReturn = at > 0;
    const selected = forms.flatMap(
      (form) =>
        (isReturn && !leg.IsPackageForBothLeg ? form.SelectedReturnFlightPackage : form.SelectedFlightPackage) ?? [],
    );
    const findChosenIndex = ({ FlightPackageDetails: its }: Leg) =>
      its.findIndex(({ PackageId, PackageCode }) =>
        selected.some(({ packageId, packageCode }) =>
          packageId === undefined ? packageCode === PackageCode : packageId === PackageId,
        ),
      );
    // Round-trip packages are on the outbound leg
    const place = findChosenIndex(leg.IsPackageForBothLeg ? legs[0]!.leg : leg);
    const chosen = leg.FlightPackageDetails[Math.max(0, place)] ?? leg.FlightPackageDetails[0];
    const bought = forms.map((form) => {
      const wanted = isReturn
        ? [form.SelectedReturnBaggageOptionId, form.SelectedReturnHandBaggageOptionId]
        : [form.SelectedBaggageOptionId, form.SelectedHandBaggageOptionId];
      const findOptions = (groups: FarePackage['BaggageOptions'] = []) =>
        groups.flatMap(({ Options }) => Options).filter(({ Id }) => wanted.includes(Id));
      return { baggage: findOptions(chosen?.BaggageOptions), hand: findOptions(chosen?.HandBaggageOptions) };
    });
    return { product, leg, chosen, bought, isPriced: !(isReturn && leg.IsPackageForBothLeg) };
  });
}
/** Extra kilograms compared to the basic fare. */
function getExtraKilograms({ FlightPackageDetails: [first] }: Leg, chosen?: FarePackage): number {
  const kilos = (one?: FarePackage) => one?.PaxBaggageAllowances.find(({ PaxType }) => PaxType !== 2)?.Amount ?? 0;
  return kilos(chosen) - kilos(first);
}
const addKilograms = (own: readonly BaggageAllowance[], more: number) =>
  own.map((row): BaggageAllowance => {
    if (!more || row.PaxType === 'INF') return row;
    return { ...row, Unit: 'Kilograms', Amount: row.PieceCount * row.Amount + more, PieceCount: 1 };
  });
/** Replaces the selection of an earlier attempt. */
function applyChoices(flight: FlightPart, travellers: readonly Person[], forms: readonly PassengerForm[]) {
  for (const product of flight.products)
    for (const ticket of product.Tickets) addToTicket(ticket, -(flight.extras[ticket.Id] ?? 0));
  const extras: Record<number, number> = {};
  const packages: Record<number, Packages> = {};
  findChoices(flight, forms).forEach(({ product, leg, chosen, bought, isPriced }, at) => {
    leg.FlightPackageDetails = leg.FlightPackageDetails.map((one) => ({ ...one, IsSelected: one === chosen }));
    leg.Segments = leg.Segments.map((segment, flown) => {
      const BaggageAllowance = addKilograms(flight.baggage[at]![flown]!, getExtraKilograms(leg, chosen));
      return { ...segment, Details: { ...segment.Details, BaggageAllowance } };
    });
    const payers = product.Tickets.filter(({ PaxType }) => PaxType !== 2);
    const parts = splitEvenly(isPriced ? (chosen?.BasePrice ?? 0) : 0, payers.length);
    product.Tickets.forEach((ticket, place) => {
      const { baggage = [], hand = [] } = bought[place] ?? {};
      const price = [...baggage, ...hand].reduce((sum, { Price }) => sum + Price, parts[payers.indexOf(ticket)] ?? 0);
      extras[ticket.Id] = roundToCents((extras[ticket.Id] ?? 0) + price);
      const traveller = travellers[place];
      if (!traveller || !chosen) return;
      const list = (options: typeof baggage) => options.map((SelectedOption) => ({ SelectedOption }));
      packages[traveller.Id] = {
        ...packages[traveller.Id],
        [at > 0 ? 'SelectedReturnFlightPackage' : 'SelectedFlightPackage']: {
          PackageName: chosen.PackageName,
          PackageCode: chosen.PackageCode,
          SelectedBaggageOptions: list(baggage),
          SelectedHandBaggageOptions: list(hand),
        },
      } as Packages;
    });
  });
  for (const product of flight.products) {
    for (const ticket of product.Tickets) addToTicket(ticket, extras[ticket.Id] ?? 0);
    updateTotals(product);
  }
  Object.assign(flight, { extras, packages });
}

const letters = 'ABCDEFGHJKLMNPQRSTUVWXYZ23456789';
export const createBookingCode = () => Array.from({ length: 6 }, () => letters[randomInt(letters.length)]).join('');

/** Counts bookings of the first flight that include one of these travellers. */
export function countReservations(booking: Booking): number {
  const getUpperCaseName = ({ FirstName, LastName }: Person) => `${FirstName} ${LastName}`.toLocaleUpperCase('tr');
  const getFirstFlight = (one: Booking) => {
    const segment = one.flight?.products[0]?.Legs[0]?.Segments[0];
    return segment && `${segment.FlightNo} ${segment.DepartureDate}`;
  };
  const names = booking.travellers.map(getUpperCaseName);
  return getBookings(booking.key).filter(
    (one) =>
      ['reserved', 'paid'].includes(one.state) &&
      getFirstFlight(one) === getFirstFlight(booking) &&
      one.travellers.some((each) => names.includes(getUpperCaseName(each))),
  ).length;
}

/** Also updates the travellers of a reserved booking. */
export function reserveFlight(booking: Booking, body: Reservation) {
  const { key } = booking;
  const flight = getFlight(booking);
  const forms = body.Passengers ?? [];
  if (forms.length !== flight.products[0]!.Tickets.length)
    throwApiError('ErrorCodeFlightReservation', 'ProviderReservationError', '', 400, ['PassengerCount']);
  const travellers = forms.map((form, at) => createPerson(key, form, booking.travellers[at]));
  applyChoices(flight, travellers, forms);
  for (const product of flight.products) {
    product.BookingCode ||= createBookingCode();
    product.Tickets.forEach((ticket, at) => {
      ticket.PassengerId = travellers[at]!.Id;
    });
  }
  const insurance = getRefundInsurance(flight);
  const isInsured = !!insurance && forms.every(({ IsRefundInsuranceSelected }) => IsRefundInsuranceSelected);
  const canPayLater = flight.products.every(({ IsReservable }) => IsReservable);
  const change = {
    travellers,
    codes: flight.products.map(({ BookingCode }) => BookingCode),
    currency: checkCurrency(body.Currency ?? booking.currency),
    lines: [...createFareLines(flight), ...(isInsured ? [{ label: 'refundInsurance', ...insurance }] : [])],
    offers: { ...booking.offers, refundInsurance: insurance },
    isInsured: !!body.InsuranceSelected,
    expires: now(key) + (canPayLater ? 24 * 60 : 30) * 60_000,
  };
  if (booking.state === 'reserved') Object.assign(booking, change);
  else changeState(booking, 'reserved', undefined, change);
}
