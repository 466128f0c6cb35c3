/*
 * Serves the bus routes of the sandbox: search, seat maps, seat checks, allocation, prebooking,
 * ticketing and campaign codes. A trip reference from the search leads to a seat map, and seat
 * references from the map are allocated into a held booking that becomes the session's active one.
 * Prebooking assigns passengers and reserves it, payment happens elsewhere, and ticketing
 * completes it. Sold seats are not stored separately but derived from the bookings of the same
 * key, plus the seats that a test has marked. Prices are kept in TRY on the products and tickets,
 * and the booking's lines are built from them.
 */
import { isDeepStrictEqual } from 'node:util';
import { type Call, type HttpResponse, type RouteHandlers, rejectPastDay, throwApiError } from './api';
import { type Booking, changeState, getBookings, isReleased } from './bookings';
import { cellTypes, getSeats, type Seat } from './busSeats';
import { BusProduct, createBusBasket, createBusLines, createCompany, getPriceParts } from './busTickets';
import { addMinutes, findJourneys, findTrip, type Journey, nextDay, type Trip } from './busTrips';
import { applyCode, type CodeForm, checkCode, removeCode } from './campaignCodes';
import { now } from './clock';
import { inLanguage } from './content/language';
import { reduceEarnedPoints } from './earnedPoints';
import { splitEvenly } from './flightProducts';
import { createBookingCode, createPerson, type PassengerForm } from './flightReservation';
import { keyedStore } from './keyedStore';
import { checkCurrency, convert, type Money, roundToCents, sumInCurrency } from './money';
import { getReplyForm } from './replyForms';
import { takeScenario } from './scenarios';
import {
  completeOnce,
  findActiveBooking,
  findBooking,
  getBookingToComplete,
  setActiveBooking,
  startBooking,
} from './sessionBookings';
import { type QuoteForm, quoteInsurance } from './travelInsurance';
import { getToday } from './world';

/**
 * Texts are in the order Turkish, English, German. An id that an operator lists under `comfort`
 * needs an entry here, because the lookup is destructured without a check and would throw.
 */
const seatComfort: Readonly<Record<number, readonly [string, string, string]>> = {
  4: ['Koltukta TV', 'TV at the seat', 'TV am Platz'],
  16: ['Koltuk ekranı', 'Seat screen', 'Bildschirm am Platz'],
  32: ['Büyük ekran', 'Large screen', 'Großer Bildschirm'],
  64: ['Kulaklık', 'Headphones', 'Kopfhörer'],
  128: ['USB', 'USB', 'USB'],
  256: ['Priz', 'Power outlet', 'Steckdose'],
  512: ['Rahat koltuk', 'Comfortable seat', 'Komfortsitz'],
  1024: ['Masajlı koltuk', 'Massage seat', 'Massagesitz'],
};
/**
 * A bus is boarded at its first stop and left at its last, so both pairs of locations are the
 * same. A connection later replaces the two end locations.
 */
const createStops = ({ from, to }: Trip) => {
  const place = ({ id, stop, city }: Trip['from']) => ({ Id: id, Name: stop, City: city });
  const [start, end] = [place(from), place(to)];
  return { PickupLocation: start, DropOffLocation: end, FirstStopLocation: start, LastStopLocation: end };
};
/**
 * Takes one fare per bus. The service charge is worked out for each fare and then summed, so a
 * connection costs the same in fees as its buses separately. `Base` is the remainder, which keeps
 * base plus service equal to the total. Points are 2 percent: a fare of 850 gives 17.
 */
const createPriceSummary = (...fares: readonly number[]) => {
  const fare = fares.reduce((sum, each) => sum + each, 0);
  const Service = roundToCents(fares.reduce((sum, each) => sum + getPriceParts(each).ServiceCharge, 0));
  return {
    PaxType: 0,
    Count: 1,
    Base: roundToCents(fare - Service),
    Service,
    Total: fare,
    Currency: 'TRY',
    LoyaltyPoint: roundToCents(fare * 0.02),
  };
};
/** A bus in the API's format. */
function createTripRow(call: Call<unknown>, trip: Trip, isNextNight = false) {
  const { operator, departure, minutes, maxMinutes, fare, stopovers } = trip;
  const { language } = call.session;
  return {
    Reference: trip.reference,
    DepartureTime: departure,
    ...createStops(trip),
    TripDuration: { MinDuration: minutes, MaxDuration: maxMinutes },
    BusCompany: createCompany(operator.name, call),
    Vehicle: {
      SeatingType: operator.seating,
      SeatAmenitiesList: operator.comfort.map((Id) => {
        // Falls under the session's language, not one passed along with the trip, so a changed
        // language shows in the next reply.
        const [tr, en, de] = seatComfort[Id]!;
        return { Id, Text: inLanguage({ tr, en, de }, language) };
      }),
      GeneralAmenitiesList: operator.service.filter(Boolean).map((Id) => ({ Id, Text: '' })),
    },
    Stopovers: stopovers.map(({ name, time }) => ({ Name: name, Time: time })),
    PaxPrices: [createPriceSummary(fare)],
    Currency: 'TRY',
    CancellationPolicy: { IsAllowed: operator.isCancellable, MinutesBeforeTrip: 120 },
    BookingPolicy: { MaxNumberOfSeatsThatCanBeSelected: 4, CanSelectSeatsWithDifferentPrices: true },
    IsDirect: true,
    IsNextNight: isNextNight,
    IsZelviTrip: false,
    SubBusTrips: [],
  };
}
/** Connections have no company or seats of their own. */
function createJourneyRow(call: Call<unknown>, { legs, isNextNight }: Journey) {
  // The row of the first bus serves as the base. For a direct journey it is already complete; for
  // a connection, the fields that depend on the other buses are replaced below.
  const [first, last] = [legs[0]!, legs.at(-1)!];
  const row = createTripRow(call, first, isNextNight);
  if (legs.length === 1) return row;
  // Measures from the first departure to the last arrival, so waiting between buses counts.
  // Departures at 08:00 and 16:00 on one day with a last ride of 285 minutes end at 20:45, which
  // is 765 minutes. Both times are read as UTC, so the server's time zone cancels out.
  const minutes = (of: 'minutes' | 'maxMinutes') =>
    (Date.parse(`${addMinutes(last.departure, last[of])}Z`) - Date.parse(`${first.departure}Z`)) / 60_000;
  const own = createStops(last);
  return {
    ...row,
    Reference: legs.map(({ reference }) => reference).join('+'),
    DropOffLocation: own.DropOffLocation,
    LastStopLocation: own.LastStopLocation,
    TripDuration: { MinDuration: minutes('minutes'), MaxDuration: minutes('maxMinutes') },
    BusCompany: { Id: 0, Name: legs.map(({ operator }) => operator.name).join(', '), LogoUrl: '' },
    Vehicle: { SeatAmenitiesList: [], GeneralAmenitiesList: [] },
    Stopovers: [],
    PaxPrices: [createPriceSummary(...legs.map(({ fare }) => fare))],
    CancellationPolicy: { IsAllowed: legs.every(({ operator }) => operator.isCancellable), MinutesBeforeTrip: 120 },
    IsDirect: false,
    IsZelviTrip: true,
    SubBusTrips: legs.map((leg) => createTripRow(call, leg)),
  };
}

interface SearchForm {
  readonly Origin?: string;
  readonly Destination?: string;
  /** "2026.12.24" */
  readonly DepartureDate?: string;
}
/** Departure times are in UTC+3. */
const hasDeparted = ({ key }: Call<unknown>, { departure }: Trip) => Date.parse(`${departure}+03:00`) < now(key);
/**
 * Missing fields become empty strings. The reply's reference holds just the day, as in
 * S2026-12-24, since each trip has a reference of its own.
 */
function search(call: Call<SearchForm>): HttpResponse {
  const { Origin = '', Destination = '', DepartureDate = '' } = call.body;
  const day = DepartureDate.replaceAll('.', '-');
  // A day includes the night after it
  rejectPastDay(nextDay(day), getToday('Europe/Istanbul'));
  // A journey is dropped as soon as its first bus has left.
  const found = findJourneys(Origin, Destination, day).filter(({ legs }) => !hasDeparted(call, legs[0]!));
  return { body: { Reference: `S${day}`, Legs: [found.map((journey) => createJourneyRow(call, journey))] } };
}

/** Seats that a test has marked as sold. */
const soldElsewhere = keyedStore('busSeatsGone', () => ({}) as Record<string, 'man' | 'woman'>);
/** Seats of this trip sold in the sandbox, except those this session holds. */
function getSoldSeats(call: Call<unknown>): ReadonlyMap<string, 'man' | 'woman'> {
  // The session's own booking is left out only while it is held, which lets a guest check or
  // choose the same seats again. Once it is reserved, its seats count as sold for this session
  // too.
  const own = findActiveBooking(call);
  const isSold = (booking: Booking) => !isReleased(booking) && !(booking === own && booking.state === 'held');
  const tickets = getBookings(call.key)
    .filter(isSold)
    .flatMap(({ bus }) => bus?.products ?? [])
    .flatMap(({ Tickets }) => Tickets)
    .filter(({ TicketStatus }) => TicketStatus !== 'Refunded');
  // Keyed by seat reference, which the seat map uses to find a seat. If a seat is both marked and
  // booked, the booking's entry comes later and decides the sex.
  return new Map([
    ...Object.entries(soldElsewhere(call.key)),
    ...tickets.map(
      ({ SeatReference = '', SeatGender }) => [SeatReference, SeatGender === 1 ? 'man' : 'woman'] as const,
    ),
  ]);
}

/**
 * Appends P to the search's reference: S2026-12-24 becomes S2026-12-24P. Called without an
 * argument it gives the bare suffix, which is used to recognise such a reference.
 */
const toSeatMapReference = (search = '') => `${search}P`;
/**
 * An unknown trip and one that has departed meanwhile give the same error, which asks for a new
 * search. Seat maps, seat checks and allocations all pass through here.
 */
const findTripOrThrow = (call: Call<unknown>, reference = '') => {
  const trip = findTrip(reference);
  return trip && !hasDeparted(call, trip) ? trip : throwApiError('ErrorCodeFlightGeneral', 'NewFlightSearchRequired');
};
/** Returns the seat map, whose own reference is used to check its seats. */
function createSeatMap(call: Call<{ readonly SearchReference?: string }>, reference?: string) {
  const trip = findTripOrThrow(call, reference);
  return {
    TripDetails: {
      Reference: toSeatMapReference(call.body.SearchReference),
      Details: createTripRow(call, trip),
      SeatBlocksList: getSeats(trip, getSoldSeats(call)).map(
        ({ number, kind, allowedSex, reference: Reference, fare }) => ({
          Number: number,
          BlockType: kind,
          GenderAvailable: allowedSex,
          Reference,
          Price: fare,
        }),
      ),
    },
  };
}

interface RequestedSeat {
  readonly SeatNumber?: string;
  readonly Reference?: string;
  /** 0: male */
  readonly PassengerGender?: number;
}
/** Finds the requested seats and lists the unavailable ones. */
function selectSeats(call: Call<unknown>, trip: Trip, wanted: readonly RequestedSeat[] = []) {
  // Must run before the seats are read below, so that a seat marked by the scenario is already
  // sold in this very request. The mark stays in the store for later requests.
  for (const { SeatNumber, Reference = '' } of wanted)
    if (takeScenario(call, 'seatGone', SeatNumber)) soldElsewhere(call.key)[Reference] = 'woman';
  const plan = getSeats(trip, getSoldSeats(call));
  const chosen = wanted.map(({ Reference, PassengerGender }) => {
    // A seat requested without a reference matches nothing. An unknown seat is an invalid request,
    // unlike a sold one, which is reported as unavailable.
    const seat = plan.find(({ reference }) => reference === Reference && Reference);
    return { seat: seat ?? throwApiError('ErrorCodeAll', 'InputInvalidError'), isMan: PassengerGender === 0 };
  });
  // A seat must be free and open to the passenger's sex. Value 1 admits only men and 2 only women,
  // so a woman asking for a seat with 1 is refused; seats with any other value are open to both.
  const cannotTake = ({ seat, isMan }: { seat: Seat; isMan: boolean }) =>
    seat.kind !== cellTypes.free || seat.allowedSex === (isMan ? 2 : 1);
  return { chosen, unavailable: chosen.filter(cannotTake).map(({ seat }) => seat.number) };
}

/**
 * A single bus uses `TripReference` and `SelectedSeats`, a connection uses `AllocatedTrips`, whose
 * fields begin with small letters.
 */
interface Allocation {
  readonly SearchReference?: string;
  readonly TripReference?: string;
  readonly SelectedSeats?: readonly RequestedSeat[];
  readonly AllocatedTrips?: readonly {
    readonly tripReference?: string;
    readonly selectedSeats?: readonly RequestedSeat[];
  }[];
}
/**
 * Sorting makes the order of seats irrelevant: genders 1, 0 and 0, 1 both give "0,1". A different
 * number of seats gives a different text as well. The mapped array is new, so sorting leaves the
 * request as it was.
 */
const listGenders = (wanted: readonly RequestedSeat[] = []) =>
  wanted
    .map(({ PassengerGender }) => PassengerGender)
    .sort()
    .join();
/**
 * Holds the chosen seats in a new booking. All buses are checked before the booking is started, so
 * a seat missing on the second bus leaves no booking for the first.
 */
function allocate(call: Call<Allocation>): HttpResponse {
  const { key, session, body } = call;
  const { TripReference, SelectedSeats, AllocatedTrips } = body;
  // Treats a single bus as a connection with one leg, so that the rest needs no separate path.
  const legs = AllocatedTrips ?? [{ tripReference: TripReference, selectedSeats: SelectedSeats }];
  const [first] = legs;
  // Connections are booked directly from the search
  const isSeatMapReference = !!body.SearchReference?.endsWith(toSeatMapReference());
  // The kind of reference must fit the form: one bus needs the seat map's reference, a connection
  // the search's. A first leg without seats is refused here, and the comparison below extends that
  // to the other legs.
  if (isSeatMapReference === !!AllocatedTrips || !first?.selectedSeats?.length)
    throwApiError('ErrorCodeAll', 'InputInvalidError');
  // The same people ride every bus, so each leg needs as many seats for men and for women as the
  // first.
  if (legs.some(({ selectedSeats }) => listGenders(selectedSeats) !== listGenders(first.selectedSeats)))
    throwApiError('ErrorCodeAll', 'InputInvalidError');
  const taken = legs.map(({ tripReference, selectedSeats }) => {
    const trip = findTripOrThrow(call, tripReference);
    return { trip, ...selectSeats(call, trip, selectedSeats) };
  });
  if (taken.some(({ unavailable }) => unavailable.length)) throwApiError('ErrorCodeAll', 'SeatNotAvailableError');
  // A connection is only refundable if both buses are
  const isRefundable = taken.every(({ trip }) => trip.operator.isCancellable);
  // The passenger's sex is stored with the seat, because prebooking must later assign someone of
  // that sex to the ticket.
  const products = taken.map(({ trip, chosen }) => {
    const { operator, from, to, departure, minutes, fare } = trip;
    const seats = chosen.map(({ seat, isMan }) => ({ ...seat, isMan }));
    return BusProduct(key, { from, to, departure, minutes, company: operator.name, fare, isRefundable }, seats);
  });
  // One company that collects its own fare is enough to make the whole booking payable to the
  // operator. Refund insurance is then not offered.
  const isPaidToOperator = taken.some(({ trip }) => trip.operator.collectsFare);
  // The booking expires 20 minutes from now by the sandbox's clock, and each prebooking starts
  // that period again.
  const booking = startBooking(call, {
    kind: 'bus',
    currency: session.currency,
    lines: createBusLines(products),
    offers: isPaidToOperator ? {} : { refundInsurance: getInsurancePrice(products) },
    expires: now(key) + 20 * 60_000,
    isPaidToOperator,
    bus: { products },
  });
  return {
    body: { ...createBusBasket(booking, call), IsHesCodeRequired: false, IsPrePaymentEnabled: !isPaidToOperator },
  };
}
/**
 * Adds up the insurance prices of all buses, so a connection is insured as a whole.
 */
const getInsurancePrice = (products: readonly BusProduct[]): Money =>
  sumInCurrency(
    'TRY',
    products.map(({ PriceSummary }) => ({ amount: PriceSummary.RefundInsurancePrice, currency: 'TRY' })),
  );

interface Prebooking {
  readonly BasketId?: number;
  readonly Currency?: string;
  readonly InsuranceSelected?: boolean | null;
  readonly Passengers?: readonly PassengerForm[];
  /**
   * Says who sits where: a ticket of a bus points to a passenger by position in `Passengers`,
   * starting at 0.
   */
  readonly SelectedBusTrips?: readonly {
    readonly BusTripProductId?: number;
    readonly PassengerTickets?: readonly { readonly TicketId?: number; readonly PassengerSequenceNo?: number }[];
  }[];
}
/** Simulates a price increase while the form is open: `{ what: 'priceUp', value: 12 }` is 12 percent. */
function applyPriceIncrease(call: Call<unknown>, booking: Booking) {
  // Taking the scenario uses it up, so repeating the form does not raise the price again. Without
  // one, nothing changes.
  const scenario = takeScenario(call, 'priceUp');
  if (!scenario) return;
  const products = booking.bus?.products ?? [];
  for (const { PriceSummary, Tickets } of products)
    for (const price of [PriceSummary, ...Tickets.map((ticket) => ticket.PriceSummary)]) {
      // Raises the bus's total and each ticket's by the same percentage, 10 if none is given: 850
      // with a value of 12 becomes 952. The other price parts are derived again from the new
      // total.
      const TotalFare = roundToCents(price.TotalFare * (1 + Number(scenario.value ?? 10) / 100));
      Object.assign(price, getPriceParts(TotalFare), { TotalFare });
    }
  // Only the fare lines are rebuilt; others, such as a campaign code's discount, stay in the
  // booking unchanged.
  booking.lines = [...createBusLines(products), ...booking.lines.filter(({ label }) => label !== 'fare')];
}
/** Assigns the passengers to seats. Can be repeated, also with other passengers. */
function prebook(call: Call<Prebooking>): HttpResponse {
  const { body, key } = call;
  const booking = findBooking(call, body.BasketId, undefined, 'bus');
  const products = booking.bus?.products ?? [];
  const forms = body.Passengers ?? [];
  // Stops before anything in the booking is changed.
  if (takeScenario(call, 'busGone')) throwApiError('ErrorCodeFlightGeneral', 'NewFlightSearchRequired');
  applyPriceIncrease(call, booking);
  // The person already at the same position is passed along, so a repeated form updates passengers
  // rather than starting from nothing.
  const travellers = forms.map((form, at) => createPerson(key, form, booking.travellers[at]));
  // Some clients may not change passengers after the first prebooking. For them, a repeated form
  // must give exactly the people already stored.
  const isFixed = booking.state === 'reserved' && getReplyForm(call.headers).hasFixedPassengers;
  if (isFixed && !isDeepStrictEqual(travellers, booking.travellers)) throwApiError('ErrorCodeAll', 'InputInvalidError');
  for (const { Id, Tickets } of products) {
    // Ids are converted to numbers before comparing, so they also match when a client sends them
    // as text.
    const seats = body.SelectedBusTrips?.find(
      ({ BusTripProductId }) => Number(BusTripProductId) === Id,
    )?.PassengerTickets;
    for (const ticket of Tickets) {
      // A ticket that the form does not mention gets position -1, where there is no traveller, and
      // is refused below. No ticket can therefore be left without a passenger.
      const at = seats?.find(({ TicketId }) => Number(TicketId) === ticket.Id)?.PassengerSequenceNo ?? -1;
      // The two sex codes differ: a traveller with gender 0 is a man, while a seat with 1 is sold
      // to a man. The check compares "is a man" on both sides.
      const traveller = travellers[at];
      // Seats are sold to men or women
      if (!traveller || (traveller.Gender === 0) !== (ticket.SeatGender === 1))
        return throwApiError('ErrorCodeAll', 'InputInvalidError');
      ticket.PassengerId = traveller.Id;
    }
  }
  const { refundInsurance } = booking.offers;
  // Refund insurance is bought for everyone or not at all: one passenger without it removes it
  // from the booking.
  const isInsured = !!refundInsurance && forms.every(({ IsRefundInsuranceSelected }) => IsRefundInsuranceSelected);
  // An earlier insurance line is dropped before the new one is added, so repeating the form
  // neither charges it twice nor keeps it once deselected. The `isInsured` field follows
  // `InsuranceSelected` and is independent of the refund insurance.
  const change = {
    travellers,
    currency: checkCurrency(body.Currency ?? booking.currency),
    lines: [
      ...booking.lines.filter(({ label }) => label !== 'refundInsurance'),
      ...(isInsured ? [{ label: 'refundInsurance', ...refundInsurance }] : []),
    ],
    isInsured: !!body.InsuranceSelected,
    expires: now(key) + 20 * 60_000,
  };
  // A booking that is already reserved keeps its state and only takes over the new details.
  if (booking.state === 'reserved') Object.assign(booking, change);
  else changeState(booking, 'reserved', undefined, change);
  setActiveBooking(call, booking);
  return { body: createBusBasket(booking, call) };
}

/** Issues the tickets of a paid trip and includes a code's discount in their prices. */
function book(call: Call<unknown>) {
  // The callback below lowers prices in place, so running it twice would deduct the discount
  // twice. `completeOnce` guards it, and a repeated request gets the same reply.
  const booking = getBookingToComplete(call, 'bus');
  return completeOnce(call, booking, () => {
    changeState(booking, 'paid');
    const products = booking.bus?.products ?? [];
    // Pairs each ticket with the price summary of its bus, since a discount has to lower both.
    const tickets = products.flatMap(({ Tickets, PriceSummary }) =>
      Tickets.map((ticket) => ({ ticket, PriceSummary })),
    );
    // The code's line is negative, so its sign is turned to get a discount in TRY. Minus 170 over
    // two tickets gives 85 each; without a code the discounts are 0.
    const code = booking.lines.find(({ label }) => label === 'code');
    const discounts = splitEvenly(code ? -convert(code, 'TRY').amount : 0, tickets.length);
    tickets.forEach(({ ticket, PriceSummary: whole }, at) => {
      const discount = discounts[at]!;
      const own = ticket.PriceSummary;
      // Base and total fall by the same amount, so the service charge stays as it was: a ticket of
      // 850 with a discount of 85 ends at 765.
      Object.assign(own, {
        BaseFare: roundToCents(own.BaseFare - discount),
        TotalFare: roundToCents(own.TotalFare - discount),
        Discount: discount,
      });
      // Runs once per ticket on the same summary, so the discounts add up: a bus at 1,700 goes to
      // 1,615 and then 1,530, while its discount grows by 85 each time.
      Object.assign(whole, {
        BaseFare: roundToCents(whole.BaseFare - discount),
        TotalFare: roundToCents(whole.TotalFare - discount),
        Discount: roundToCents(whole.Discount + discount),
      });
      Object.assign(ticket, { TicketStatus: 'Booking', TicketNumber: `${ticket.Id}` });
    });
    // Each bus of a connection gets a booking code of its own. The booking's list is then replaced
    // by these codes, in the order of the buses.
    for (const product of products) Object.assign(product, { BusStatus: 'Booking', BookingCode: createBookingCode() });
    booking.codes = products.map(({ BookingCode }) => BookingCode);
    reduceEarnedPoints(booking);
    return { body: createBusBasket(booking, call) };
  });
}

/**
 * A direct bus is asked for by `TripReference`, the buses of a connection by `TripReferenceList`,
 * which is answered with one seat map per entry in the same order.
 */
interface PlanForm {
  readonly SearchReference?: string;
  readonly TripReference?: string;
  readonly TripReferenceList?: readonly string[];
}
const busSales: RouteHandlers = {
  'POST /v1/bus/sales/search': search,
  'POST /v1/bus/sales/BusTripDetails': (call: Call<PlanForm>) => ({
    body: createSeatMap(call, call.body.TripReference),
  }),
  'POST /v1/bus/sales/BusTripDetailsZelviTrip': (call: Call<PlanForm>) => ({
    body: (call.body.TripReferenceList ?? []).map((reference) => createSeatMap(call, reference)),
  }),
  'POST /v1/bus/sales/BusTripSeatAvailability': (call: Call<Allocation>) => {
    // Only the reference of a seat map is accepted here, so a guest must have opened the map
    // first.
    if (!call.body.SearchReference?.endsWith(toSeatMapReference())) throwApiError('ErrorCodeAll', 'InputInvalidError');
    // Checks the seats without holding them; another guest can still take them before the
    // allocation. Unavailable seats are part of a normal reply here, while an allocation turns
    // them into an error.
    const { unavailable } = selectSeats(call, findTripOrThrow(call, call.body.TripReference), call.body.SelectedSeats);
    return { body: { IsAllowed: !unavailable.length, NotAvailableSeats: unavailable } };
  },
  'POST /v1/bus/sales/allocate': allocate,
  'POST /v1/bus/sales/QueryInsurance': (call: Call<QuoteForm>) => quoteInsurance(call),
  'POST /v1/bus/sales/MakePrebook': prebook,
  'POST /v1/bus/sales/makebook': book,
  'POST /v1/bus/busCampaign/validatecampaigncode': (call: Call<CodeForm>) => {
    // An unusable code is reported by an error from this check. Otherwise the reply is empty and
    // the booking keeps its price until the code is applied.
    checkCode(call, call.body);
    return {};
  },
  'POST /v1/bus/busCampaign/applydiscountwithcampaigncode': applyCode,
  'POST /v1/bus/busCampaign/removediscountwithcampaigncode': removeCode,
};
export default busSales;
