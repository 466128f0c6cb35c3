import { type Area, type Call, type Reply, refuse } from './api';
import {
  bookingsOf,
  findBooking,
  isOwn,
  makeCurrent,
  move,
  type Named,
  once,
  openBooking,
  openNamed,
  startBooking,
  undoPayments,
} from './bookings';
import { applyCode, nameOf, removeCode, withCode } from './campaignCodes';
import { now } from './clock';
import { FlightPart, fareLines, flightBasket, flightOf, refundInsurance, written } from './flightBasket';
import { addToTicket, type Chosen, sumUp } from './flightProducts';
import { type Reservation, reserveFlight, timesReserved } from './flightReservation';
import { soldSeats } from './flightSeats';
import { tripWithId } from './flights';
import { issueTickets } from './flightTickets';
import { cents } from './money';
import { hasSeats, type SearchForm, together } from './offers';
import { ordered } from './orders';
import { type QuoteForm, quoteInsurance } from './travelInsurance';
import { clockOffset } from './world';

interface Allocation {
  readonly AllocateForm?: {
    readonly Id?: string;
    readonly SelectedFlightLegs?: readonly { readonly Id?: string }[];
  };
  readonly SearchForm?: SearchForm;
}
/** The flights that the client names, as the search had offered them. */
function chosenIn(call: Call<Allocation>): Chosen {
  const { AllocateForm, SearchForm: form } = call.body;
  const ids = AllocateForm?.SelectedFlightLegs?.map(({ Id = '' }) => Id) ?? [];
  if (!form?.Paxes?.length || !ids.length) return refuse('ErrorCodeFlightAllocate', 'SelectedCombinationEmptyError');
  const trips = ids.map((id) => tripWithId(id) ?? refuse('ErrorCodeAll', 'FlightDoesNotExist'));
  const [there, back] = `${AllocateForm?.Id}`.split('*').map(tripWithId);
  const [first] = trips[0]!.flights;
  const soonest = Date.now() + clockOffset(first!.from.zone, written(Date.now()).slice(0, 10)) * 60_000;
  if (first!.out < soonest) refuse('ErrorCodeFlightGeneral', 'NewFlightSearchRequired');
  const seen = { ...withCode(call, form), sold: soldSeats(call) };
  if (!trips.every((trip) => hasSeats(trip, seen))) refuse('ErrorCodeFlightAllocate', 'ProviderAllocateError');
  return { trips, form: seen, bundle: there && back ? together(there, back) : undefined };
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
  const chosen = chosenIn(call);
  const flight = FlightPart(key, chosen);
  raisePrices(call, flight);
  const booking = startBooking(call, {
    kind: 'flight',
    currency: session.currency,
    lines: fareLines(flight),
    offers: { refundInsurance: refundInsurance(flight) },
    expires: now(key) + 30 * 60_000,
    code: chosen.form.off ? nameOf(chosen.form) : undefined,
    flight,
  });
  return { body: flightBasket(booking, session.language) };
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
