import { randomInt } from 'node:crypto';
import { type Area, type Call, type Reply, refuse } from './api';
import {
  type Booking,
  bookingsOf,
  findBooking,
  isOwn,
  makeCurrent,
  move,
  type Named,
  once,
  openBooking,
  openNamed,
  type Person,
  type PriceLine,
  paymentsOf,
  startBooking,
  undoPayments,
} from './bookings';
import { applyCode, removeCode } from './campaignCodes';
import { chance } from './chance';
import { now } from './clock';
import { type InLanguages, inLanguage } from './content/language';
import { flightNotes } from './content/notices';
import type { FarePackage } from './farePackages';
import {
  addToTicket,
  type Leg,
  type Product,
  productsOf,
  type RouteLeg,
  shares,
  sumUp,
  type Ticket,
} from './flightProducts';
import { type Trip, tripWithId } from './flights';
import { newId } from './kept';
import { cents, convert, type Money } from './money';
import { type SearchForm, together } from './offers';
import { ordered } from './orders';
import { insurancesOf, type QuoteForm, quoteInsurance } from './travelInsurance';
import { clockOffset } from './world';

type Packages = Pick<Record<string, object | null>, 'SelectedFlightPackage' | 'SelectedReturnFlightPackage'>;
export interface FlightPart {
  products: Product[];
  routeLegs: readonly RouteLeg[];
  readonly isPassportMandatory: boolean;
  readonly isZelvi: boolean;
  /** The fare package of each traveller, by his id, with the baggage that he added. */
  packages: Readonly<Record<number, Packages>>;
  /** What the chosen packages and baggage put on each ticket's price. */
  extras: Readonly<Record<number, number>>;
}
declare module './bookings' {
  interface Booking {
    flight?: FlightPart;
  }
}
export const flightOf = ({ flight }: Booking): FlightPart => flight ?? refuse('ErrorCodeAll', 'BasketDoesNotExist');

/** Turkish travellers go there with an identity card. */
const withoutPassport = ['TR', 'CY', 'GE', 'AZ', 'MD', 'UA', 'BA', 'RS'];
const written = (time: number) => new Date(time).toISOString().slice(0, 19);

const fareLines = ({ products }: FlightPart): PriceLine[] =>
  products
    .filter(({ FlightStatus }) => FlightStatus !== 'ReservationCanceled')
    .map(({ PriceSummary }) => ({ label: 'fare', amount: PriceSummary.TotalFare, currency: PriceSummary.Currency }));
/** For all tickets or none. */
function refundInsurance({ products }: FlightPart): Money | undefined {
  const prices = products.map(({ PriceSummary }) => PriceSummary);
  if (prices.some(({ RefundInsurancePrice }) => !RefundInsurancePrice)) return undefined;
  const amount = cents(prices.reduce((sum, { RefundInsurancePrice }) => sum + RefundInsurancePrice, 0));
  return { amount, currency: prices[0]!.Currency };
}

export interface Chosen {
  readonly trips: readonly Trip[];
  readonly form: SearchForm;
  readonly bundle?: number;
}
export function FlightPart(key: string, chosen: Chosen): FlightPart {
  const flights = chosen.trips.flatMap((trip) => trip.flights);
  return {
    ...productsOf(key, chosen),
    isPassportMandatory: flights.some(
      ({ from, to }) => !withoutPassport.includes(from.country) || !withoutPassport.includes(to.country),
    ),
    isZelvi: chosen.trips.some(({ isZelvi }) => isZelvi),
    packages: {},
    extras: {},
  };
}

/** Before the payment the booking's state counts, afterwards that of each product. */
const early: Partial<Record<Booking['state'], string>> = {
  held: 'Allocated',
  reserved: 'Reservation',
  expired: 'ReservationExpired',
};
export const statusOf = ({ state }: Booking, { FlightStatus }: Product) =>
  FlightStatus === 'ReservationCanceled' ? FlightStatus : (early[state] ?? FlightStatus);

const isNight = (date?: string) => !!date && Number(date.slice(11, 13)) < 5;
/** The basket as every call tells it. */
export function flightBasket(booking: Booking, language: string) {
  const { id, state, currency, travellers, lines, expires } = booking;
  const flight = flightOf(booking);
  const isInsured = lines.some(({ label }) => label === 'refundInsurance');
  const segments = flight.products.flatMap(({ Legs }) => Legs.flatMap(({ Segments }) => Segments));
  const firstOn = (direction: number) =>
    segments
      .filter(({ RouteLegId }) => RouteLegId === direction)
      .map(({ DepartureDate }) => DepartureDate)
      .sort()[0];
  const isAbroad = flight.products.some(({ IsTurkishDomestic }) => !IsTurkishDomestic);
  const isLow = flight.products.some(({ IsReservable }) => !IsReservable);
  const notes = [
    flightNotes.checkin,
    ...(isLow ? [flightNotes.lowCost] : []),
    ...(isAbroad ? [flightNotes.passport] : []),
  ].map((note) => inLanguage<{ readonly title: string; readonly content: string }>(note, language));
  return {
    BasketId: id,
    ChargeCurrency: currency,
    CustomerCurrency: currency,
    customerCurrency: currency,
    HasZelviFlight: flight.isZelvi,
    ShowUpdatePassportSections: isAbroad,
    IsPassportMandatory: flight.isPassportMandatory,
    IsInternationalHesCodeRequired: false,
    Products: flight.products.map((product) => ({
      ...product,
      FlightStatus: statusOf(booking, product),
      ReservationExpireDate: state === 'reserved' && expires ? written(expires) : undefined,
      Tickets: product.Tickets.map((ticket) => ({
        ...ticket,
        TicketStatus: early[state] ?? ticket.TicketStatus,
        PriceSummary: { ...ticket.PriceSummary, IsRefundInsuranceSelected: isInsured },
      })),
      PriceSummary: { ...product.PriceSummary, IsRefundInsuranceSelected: isInsured },
      PackageDetails: product.Legs.flatMap((leg) =>
        leg.FlightPackageDetails.flatMap(({ PackageName, IsSelected }) => (IsSelected ? { PackageName } : [])),
      ),
    })),
    RouteLegs: flight.routeLegs.map((leg) => ({ ...leg, RouteLegStatus: early[state] ?? 'Booking' })),
    Passengers: travellers.map((traveller, SequenceNo) => ({
      ...traveller,
      BasketId: id,
      SequenceNo,
      ...flight.packages[traveller.Id],
    })),
    ...paymentsOf(booking),
    InsuranceProducts: insurancesOf(booking),
    FlightProductNotices: {
      ShowCancellationAssuranceIsNotOfferedNotice: !refundInsurance(flight),
      ShowDepartureMidnightFlightNotice: isNight(firstOn(1)),
      ShowReturnMidnightFlightNotice: isNight(firstOn(2)),
      ShowVisaNotice: isAbroad && segments.length > flight.routeLegs.length,
    },
    FlightSpecialNotes: [
      { GroupId: 1, Notes: notes.map(({ title, content }) => ({ Title: title, Content: content })) },
    ],
  };
}

interface Allocation {
  readonly AllocateForm?: {
    readonly Id?: string;
    readonly SelectedFlightLegs?: readonly { readonly Id?: string }[];
  };
  readonly SearchForm?: SearchForm;
}
/** The flights that the client names, as the search had offered them. */
function chosenIn({ AllocateForm, SearchForm: form }: Allocation): Chosen {
  const ids = AllocateForm?.SelectedFlightLegs?.map(({ Id = '' }) => Id) ?? [];
  if (!form?.Paxes?.length || !ids.length) return refuse('ErrorCodeFlightAllocate', 'SelectedCombinationEmptyError');
  const trips = ids.map((id) => tripWithId(id) ?? refuse('ErrorCodeAll', 'FlightDoesNotExist'));
  const [there, back] = `${AllocateForm?.Id}`.split('*').map(tripWithId);
  const [first] = trips[0]!.flights;
  const soonest = Date.now() + clockOffset(first!.from.zone, written(Date.now()).slice(0, 10)) * 60_000;
  if (first!.out < soonest) refuse('ErrorCodeFlightGeneral', 'NewFlightSearchRequired');
  return { trips, form, bundle: there && back ? together(there, back) : undefined };
}

/** An airline asks for more than the search had said: `{ what: 'priceUp', value: 12 }` is 12 percent. */
function raisePrices(call: Call<unknown>, flight: FlightPart): boolean {
  const order = ordered(call, 'priceUp');
  if (!order) return false;
  for (const product of flight.products) {
    for (const ticket of product.Tickets)
      addToTicket(ticket, cents((ticket.PriceSummary.BaseFare * Number(order.value ?? 10)) / 100));
    product.HasPriceChanged = true;
    sumUp(product);
  }
  return true;
}

function allocate(call: Call<Allocation>): Reply {
  const { key, session } = call;
  if (ordered(call, 'fareGone')) refuse('ErrorCodeFlightAllocate', 'ProviderAllocateError');
  const flight = FlightPart(key, chosenIn(call.body));
  raisePrices(call, flight);
  const booking = startBooking(call, {
    kind: 'flight',
    currency: session.currency,
    lines: fareLines(flight),
    offers: { refundInsurance: refundInsurance(flight) },
    expires: now(key) + 30 * 60_000,
    flight,
  });
  return { body: flightBasket(booking, session.language) };
}

interface PassengerForm {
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
  readonly SelectedFlightPackage?: { readonly packageId?: number } | null;
  readonly SelectedReturnFlightPackage?: { readonly packageId?: number } | null;
  readonly SelectedBaggageOptionId?: number | null;
  readonly SelectedReturnBaggageOptionId?: number | null;
  readonly SelectedHandBaggageOptionId?: number | null;
  readonly SelectedReturnHandBaggageOptionId?: number | null;
  readonly PassengerTickets?: readonly { readonly ProductId?: number; readonly TicketId?: number }[];
}
interface Reservation {
  readonly BasketId?: number;
  readonly Currency?: string;
  readonly SendNotification?: boolean;
  readonly InsuranceSelected?: boolean | null;
  readonly Passengers?: readonly PassengerForm[];
}

const indefinite = '2036-12-31T00:00:00';
const PersonOf = (key: string, form: PassengerForm, before?: Person): Person => ({
  Id: before?.Id ?? newId(key),
  FirstName: form.FirstName?.trim() || refuse('ErrorCodeFlightReservation', 'MissingPassengerNameError'),
  LastName: form.LastName?.trim() || refuse('ErrorCodeFlightReservation', 'MissingPassengerLastNameError'),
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

/** Where the chosen packages and baggage stand: each direction's leg, with what travellers named for it. */
function choicesOf(flight: FlightPart, forms: readonly PassengerForm[]) {
  const legs = flight.products.flatMap((product) => product.Legs.map((leg) => ({ product, leg })));
  return legs.map(({ product, leg }, at) => {
    const isBack = at > 0;
    const ids = forms.map(
      (form) => (isBack ? form.SelectedReturnFlightPackage : form.SelectedFlightPackage)?.packageId,
    );
    const [first] = leg.FlightPackageDetails;
    const chosen = leg.FlightPackageDetails.find(({ PackageId }) => ids.includes(PackageId)) ?? first;
    const bought = forms.map((form) => {
      const wanted = isBack
        ? [form.SelectedReturnBaggageOptionId, form.SelectedReturnHandBaggageOptionId]
        : [form.SelectedBaggageOptionId, form.SelectedHandBaggageOptionId];
      const optionsIn = (groups: FarePackage['BaggageOptions'] = []) =>
        groups.flatMap(({ Options }) => Options).filter(({ Id }) => wanted.includes(Id));
      return { baggage: optionsIn(chosen?.BaggageOptions), hand: optionsIn(chosen?.HandBaggageOptions) };
    });
    return { product, leg, chosen, bought, isPriced: !(isBack && leg.IsPackageForBothLeg) };
  });
}
/** Puts the chosen packages and baggage on the tickets, and takes off those of an earlier attempt. */
function takeChoices(flight: FlightPart, travellers: readonly Person[], forms: readonly PassengerForm[]) {
  for (const product of flight.products)
    for (const ticket of product.Tickets) addToTicket(ticket, -(flight.extras[ticket.Id] ?? 0));
  const extras: Record<number, number> = {};
  const packages: Record<number, Packages> = {};
  choicesOf(flight, forms).forEach(({ product, leg, chosen, bought, isPriced }, at) => {
    leg.FlightPackageDetails = leg.FlightPackageDetails.map((one) => ({ ...one, IsSelected: one === chosen }));
    const payers = product.Tickets.filter(({ PaxType }) => PaxType !== 2);
    const parts = shares(isPriced ? (chosen?.BasePrice ?? 0) : 0, payers.length);
    product.Tickets.forEach((ticket, place) => {
      const { baggage = [], hand = [] } = bought[place] ?? {};
      const price = [...baggage, ...hand].reduce((sum, { Price }) => sum + Price, parts[payers.indexOf(ticket)] ?? 0);
      extras[ticket.Id] = cents((extras[ticket.Id] ?? 0) + price);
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
    sumUp(product);
  }
  Object.assign(flight, { extras, packages });
}

const letters = 'ABCDEFGHJKLMNPQRSTUVWXYZ23456789';
export const bookingCode = () => Array.from({ length: 6 }, () => letters[randomInt(letters.length)]).join('');

/** How often somebody of these has a place on the first of these flights. */
function timesReserved(booking: Booking): number {
  const nameOf = ({ FirstName, LastName }: Person) => `${FirstName} ${LastName}`.toLocaleUpperCase('tr');
  const flightIn = (one: Booking) => {
    const segment = one.flight?.products[0]?.Legs[0]?.Segments[0];
    return segment && `${segment.FlightNo} ${segment.DepartureDate}`;
  };
  const names = booking.travellers.map(nameOf);
  return bookingsOf(booking.key).filter(
    (one) =>
      ['reserved', 'paid'].includes(one.state) &&
      flightIn(one) === flightIn(booking) &&
      one.travellers.some((each) => names.includes(nameOf(each))),
  ).length;
}

/** Reserves what was allocated, or changes who travels on what is reserved already. */
export function reserveFlight(booking: Booking, body: Reservation) {
  const { key } = booking;
  const flight = flightOf(booking);
  const forms = body.Passengers ?? [];
  if (forms.length !== flight.products[0]!.Tickets.length)
    refuse('ErrorCodeFlightReservation', 'ProviderReservationError', '', 400, ['PassengerCount']);
  const travellers = forms.map((form, at) => PersonOf(key, form, booking.travellers[at]));
  takeChoices(flight, travellers, forms);
  for (const product of flight.products) {
    product.BookingCode ||= bookingCode();
    product.Tickets.forEach((ticket, at) => {
      ticket.PassengerId = travellers[at]!.Id;
    });
  }
  const insurance = refundInsurance(flight);
  const isInsured = !!insurance && forms.every(({ IsRefundInsuranceSelected }) => IsRefundInsuranceSelected);
  const canWait = flight.products.every(({ IsReservable }) => IsReservable);
  const change = {
    travellers,
    codes: flight.products.map(({ BookingCode }) => BookingCode),
    currency: body.Currency ?? booking.currency,
    lines: [...fareLines(flight), ...(isInsured ? [{ label: 'refundInsurance', ...insurance }] : [])],
    offers: { ...booking.offers, refundInsurance: insurance },
    isInsured: !!body.InsuranceSelected,
    expires: now(key) + (canWait ? 24 * 60 : 30) * 60_000,
  };
  if (booking.state === 'reserved') Object.assign(booking, change);
  else move(booking, 'reserved', undefined, change);
}

function reserve(call: Call<Reservation>) {
  const { body, session } = call;
  const booking = findBooking(call, body.BasketId, undefined, 'flight');
  return once(
    call,
    booking,
    () => {
      const refusal = ordered(call, 'reservationRefused');
      if (refusal)
        refuse('ErrorCodeFlightReservation', 'ProviderReservationError', '', 400, [
          `${refusal.value ?? 'ProviderError'}`,
        ]);
      if (ordered(call, 'fareGone')) refuse('ErrorCodeFlightGeneral', 'NewFlightSearchRequired');
      raisePrices(call, flightOf(booking));
      reserveFlight(booking, body);
      makeCurrent(call, booking);
      const reply = flightBasket(booking, session.language);
      return { body: { ...reply, PreviousReservationThreshold: timesReserved(booking) } };
    },
    body.Passengers,
  );
}

/** Gives back a reservation, or those of its products that are named. */
function cancelReserve(call: Call<{ BasketId?: number | string; ProductIds?: readonly number[] }>): Reply {
  const { BasketId, ProductIds } = call.body;
  const booking = findBooking(call, BasketId, undefined, 'flight');
  const flight = flightOf(booking);
  const named = flight.products.filter(({ Id }) => !ProductIds?.length || ProductIds.map(Number).includes(Id));
  if (!['held', 'reserved', 'cancelled'].includes(booking.state)) refuse('ErrorCodePayment', 'BasketNotBookable');
  for (const product of named) product.FlightStatus = 'ReservationCanceled';
  if (booking.state !== 'cancelled') {
    undoPayments(booking);
    booking.lines = fareLines(flight);
    if (!booking.lines.length) move(booking, 'cancelled');
  }
  return { body: { Products: named.map(({ Id, FlightStatus }) => ({ Id, FlightStatus })) } };
}

const meals: Readonly<Record<string, InLanguages>> = {
  SNAK: { tr: 'Sandviç', en: 'Sandwich', de: 'Sandwich' },
  HOT: { tr: 'Sıcak yemek', en: 'Hot meal', de: 'Warme Mahlzeit' },
};
/** Seats and meals, where the fare package has them. */
function addExtras(leg: Leg, tickets: readonly Ticket[], language: string) {
  const chosen = leg.FlightPackageDetails.find(({ IsSelected }) => IsSelected);
  const meal = meals[`${chosen?.MealInfo?.MealCode}`];
  if (!chosen?.CustomSeat) return;
  leg.Segments = leg.Segments.map((segment) => {
    const row = 4 + Math.floor(chance('row', segment.FlightNo, segment.DepartureDate)() * 22);
    const FlightAdditionalInfos = tickets
      .filter(({ PaxType }) => PaxType !== 2)
      .map(({ PassengerId = 0 }, at) => ({
        PassengerId,
        SeatInfo: { Number: `${row + Math.floor(at / 6)}${'ABCDEF'[at % 6]}` },
        CateringInfo: meal ? { MealName: inLanguage(meal, language) } : null,
      }));
    return { ...segment, FlightAdditionalInfos };
  });
}
/** What is reserved and paid becomes tickets. */
export function issueTickets(booking: Booking, language: string) {
  move(booking, 'paid');
  const { products } = flightOf(booking);
  const own = products.filter(({ FlightStatus }) => FlightStatus !== 'ReservationCanceled');
  const tickets = own.flatMap(({ Tickets }) => Tickets);
  const lineOf = (wanted: string) => booking.lines.find(({ label }) => label === wanted);
  // The code's discount is a part of each ticket's price from now on
  const code = lineOf('code');
  const discounts = shares(code ? -convert(code, tickets[0]!.PriceSummary.Currency).amount : 0, tickets.length);
  tickets.forEach((ticket, at) => {
    const { PriceSummary } = ticket;
    addToTicket(ticket, -discounts[at]!);
    PriceSummary.SaleDiscount = cents(PriceSummary.SaleDiscount + discounts[at]!);
    if (lineOf('refundInsurance'))
      PriceSummary.TotalFare = cents(PriceSummary.TotalFare + PriceSummary.RefundInsurancePrice);
    ticket.TicketStatus = 'Booking';
    ticket.TicketNumber = `235-${randomInt(1e9, 1e10)}`;
  });
  for (const product of own) {
    product.FlightStatus = 'Booking';
    sumUp(product);
    for (const leg of product.Legs) addExtras(leg, product.Tickets, language);
  }
}

interface Passport {
  readonly PassengerId?: number;
  readonly PassportNo?: string;
  readonly CountryCode?: string;
  readonly PassportValidDate?: string;
}
function updatePassport(call: Call<{ PassengerPassportInfos?: readonly Passport[] }>): Reply {
  const own = bookingsOf(call.key).filter((booking) => isOwn(call, booking));
  const changes = (call.body.PassengerPassportInfos ?? []).flatMap((passport) => {
    const traveller = own.flatMap(({ travellers }) => travellers).find(({ Id }) => Id === passport.PassengerId);
    return traveller && passport.PassportNo ? [{ traveller, passport }] : [];
  });
  for (const { traveller, passport } of changes)
    Object.assign(traveller, {
      PassportNo: passport.PassportNo,
      Nationality: passport.CountryCode ?? traveller.Nationality,
      PassportValidDate: passport.PassportValidDate?.slice(0, 19) ?? traveller.PassportValidDate,
    });
  return { body: { Success: changes.length > 0 } };
}

const flightBooking: Area = {
  'POST /v1/flight/booking/allocate': allocate,
  'POST /v1/flight/booking/getPassengerProviderConstraints': (call) => {
    const [product] = openBooking(call)?.flight?.products ?? [];
    if (!product) return {};
    const [first, full] = product.IsReservable ? [30, 57] : [25, 32];
    const limits = { FirstNameMaxLength: first, LastNameMaxLength: first, FullNameMaxLength: full };
    return { body: { ProviderConstraint: { ProviderId: product.Id, ...limits } } };
  },
  'POST /v1/flight/booking/QueryInsurance': (call: Call<QuoteForm>) => quoteInsurance(call),
  'POST /v1/flight/booking/reserve': reserve,
  'POST /v1/flight/booking/cancelReserve': cancelReserve,
  'POST /v1/flight/booking/getBasket': (call: Call<Named>) => ({
    body: flightBasket(openNamed(call, 'flight'), call.session.language),
  }),
  'POST /v1/flight/booking/checkout': (call: Call<{ basketId?: number }>) => {
    const booking = findBooking(call, call.body.basketId, undefined, 'flight');
    return once(call, booking, () => {
      issueTickets(booking, call.session.language);
      return { body: flightBasket(booking, call.session.language) };
    });
  },
  'POST /v1/flight/campaign/applydiscountwithcampaigncode': applyCode,
  'POST /v1/flight/campaign/removediscountwithcampaigncode': removeCode,
  'POST /v1/flight/booking/updatePassengerPassportInfo': updatePassport,
};
export default flightBooking;
