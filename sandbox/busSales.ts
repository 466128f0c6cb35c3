import { type Area, type Call, type Reply, refuse, refusePast } from './api';
import { type Booking, bookingsOf, findBooking, makeCurrent, move, once, openBooking, startBooking } from './bookings';
import { blocks, type Seat, seatsOf } from './busSeats';
import { BusProduct, busBasket, busLines, companyOf, partsOf } from './busTickets';
import { after, type Journey, journeysOn, nextDay, type Trip, tripWith } from './busTrips';
import { applyCode, type CodeForm, checkCode, removeCode } from './campaignCodes';
import { now } from './clock';
import { inLanguage } from './content/language';
import { earnForMoney } from './earned';
import { shares } from './flightProducts';
import { bookingCode, type PassengerForm, PersonOf } from './flightReservation';
import { kept } from './kept';
import { cents, convert, type Money, totalIn } from './money';
import { ordered } from './orders';
import { type QuoteForm, quoteInsurance } from './travelInsurance';
import { todayIn } from './world';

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
const places = ({ from, to }: Trip) => {
  const place = ({ id, stop, city }: Trip['from']) => ({ Id: id, Name: stop, City: city });
  const [start, end] = [place(from), place(to)];
  return { PickupLocation: start, DropOffLocation: end, FirstStopLocation: start, LastStopLocation: end };
};
const priceOf = (...fares: readonly number[]) => {
  const fare = fares.reduce((sum, each) => sum + each, 0);
  const Service = cents(fares.reduce((sum, each) => sum + partsOf(each).ServiceCharge, 0));
  return {
    PaxType: 0,
    Count: 1,
    Base: cents(fare - Service),
    Service,
    Total: fare,
    Currency: 'TRY',
    LoyaltyPoint: cents(fare * 0.02),
  };
};
/** A bus as the search and its seat plan tell it. */
function tripRow(call: Call<unknown>, trip: Trip, isNextNight = false) {
  const { operator, departure, minutes, longest, fare, halts } = trip;
  const { language } = call.session;
  return {
    Reference: trip.reference,
    DepartureTime: departure,
    ...places(trip),
    TripDuration: { MinDuration: minutes, MaxDuration: longest },
    BusCompany: companyOf(operator.name, call),
    Vehicle: {
      SeatingType: operator.seating,
      SeatAmenitiesList: operator.comfort.map((Id) => {
        const [tr, en, de] = seatComfort[Id]!;
        return { Id, Text: inLanguage({ tr, en, de }, language) };
      }),
      GeneralAmenitiesList: operator.service.filter(Boolean).map((Id) => ({ Id, Text: '' })),
    },
    Stopovers: halts.map(({ name, time }) => ({ Name: name, Time: time })),
    PaxPrices: [priceOf(fare)],
    Currency: 'TRY',
    CancellationPolicy: { IsAllowed: operator.isCancellable, MinutesBeforeTrip: 120 },
    BookingPolicy: { MaxNumberOfSeatsThatCanBeSelected: 4, CanSelectSeatsWithDifferentPrices: true },
    IsDirect: true,
    IsNextNight: isNextNight,
    IsZelviTrip: false,
    SubBusTrips: [],
  };
}
/** Two buses sold as one have no company and no seats of their own. */
function journeyRow(call: Call<unknown>, { legs, isNextNight }: Journey) {
  const [first, last] = [legs[0]!, legs.at(-1)!];
  const row = tripRow(call, first, isNextNight);
  if (legs.length === 1) return row;
  const minutes = (of: 'minutes' | 'longest') =>
    (Date.parse(`${after(last.departure, last[of])}Z`) - Date.parse(`${first.departure}Z`)) / 60_000;
  const own = places(last);
  return {
    ...row,
    Reference: legs.map(({ reference }) => reference).join('+'),
    DropOffLocation: own.DropOffLocation,
    LastStopLocation: own.LastStopLocation,
    TripDuration: { MinDuration: minutes('minutes'), MaxDuration: minutes('longest') },
    BusCompany: { Id: 0, Name: legs.map(({ operator }) => operator.name).join(', '), LogoUrl: '' },
    Vehicle: { SeatAmenitiesList: [], GeneralAmenitiesList: [] },
    Stopovers: [],
    PaxPrices: [priceOf(...legs.map(({ fare }) => fare))],
    CancellationPolicy: { IsAllowed: legs.every(({ operator }) => operator.isCancellable), MinutesBeforeTrip: 120 },
    IsDirect: false,
    IsZelviTrip: true,
    SubBusTrips: legs.map((leg) => tripRow(call, leg)),
  };
}

interface SearchForm {
  readonly Origin?: string;
  readonly Destination?: string;
  /** "2026.12.24" */
  readonly DepartureDate?: string;
}
/** Turkey's clocks are three hours ahead. */
const hasLeft = ({ key }: Call<unknown>, { departure }: Trip) => Date.parse(`${departure}+03:00`) < now(key);
function search(call: Call<SearchForm>): Reply {
  const { Origin = '', Destination = '', DepartureDate = '' } = call.body;
  const day = DepartureDate.replaceAll('.', '-');
  // The night after it still belongs to a day
  refusePast(nextDay(day), todayIn('Europe/Istanbul'));
  const found = journeysOn(Origin, Destination, day).filter(({ legs }) => !hasLeft(call, legs[0]!));
  return { body: { Reference: `S${day}`, Legs: [found.map((journey) => journeyRow(call, journey))] } };
}

/** Seats that others bought while a test looked at them. */
const gone = kept('busSeatsGone', () => ({}) as Record<string, 'man' | 'woman'>);
/** Seats of this trip that are sold here. What the session itself holds is free for it. */
function soldOn(call: Call<unknown>): ReadonlyMap<string, 'man' | 'woman'> {
  const own = openBooking(call);
  const isSold = (booking: Booking) =>
    !['expired', 'cancelled'].includes(booking.state) && !(booking === own && booking.state === 'held');
  const tickets = bookingsOf(call.key)
    .filter(isSold)
    .flatMap(({ bus }) => bus?.products ?? [])
    .flatMap(({ Tickets }) => Tickets)
    .filter(({ TicketStatus }) => TicketStatus !== 'Refunded');
  return new Map([
    ...Object.entries(gone(call.key)),
    ...tickets.map(
      ({ SeatReference = '', SeatGender }) => [SeatReference, SeatGender === 1 ? 'man' : 'woman'] as const,
    ),
  ]);
}

const planned = (search = '') => `${search}P`;
const tripOf = (call: Call<unknown>, reference = '') => {
  const trip = tripWith(reference);
  return trip && !hasLeft(call, trip) ? trip : refuse('ErrorCodeFlightGeneral', 'NewFlightSearchRequired');
};
/** The plan has a reference of its own, under which its seats are asked for. */
function plan(call: Call<{ readonly SearchReference?: string }>, reference?: string) {
  const trip = tripOf(call, reference);
  return {
    TripDetails: {
      Reference: planned(call.body.SearchReference),
      Details: tripRow(call, trip),
      SeatBlocksList: seatsOf(trip, soldOn(call)).map(({ number, kind, takes, reference: Reference, fare }) => ({
        Number: number,
        BlockType: kind,
        GenderAvailable: takes,
        Reference,
        Price: fare,
      })),
    },
  };
}

interface Wanted {
  readonly SeatNumber?: string;
  readonly Reference?: string;
  /** 0: a man */
  readonly PassengerGender?: number;
}
/** The wanted seats of a trip, and those among them that can't be had. */
function pick(call: Call<unknown>, trip: Trip, wanted: readonly Wanted[] = []) {
  for (const { SeatNumber, Reference = '' } of wanted)
    if (ordered(call, 'seatGone', SeatNumber)) gone(call.key)[Reference] = 'woman';
  const plan = seatsOf(trip, soldOn(call));
  const chosen = wanted.map(({ Reference, PassengerGender }) => {
    const seat = plan.find(({ reference }) => reference === Reference && Reference);
    return { seat: seat ?? refuse('ErrorCodeAll', 'InputInvalidError'), isMans: PassengerGender === 0 };
  });
  const cannotTake = ({ seat, isMans }: { seat: Seat; isMans: boolean }) =>
    seat.kind !== blocks.free || seat.takes === (isMans ? 2 : 1);
  return { chosen, missing: chosen.filter(cannotTake).map(({ seat }) => seat.number) };
}

interface Allocation {
  readonly SearchReference?: string;
  readonly TripReference?: string;
  readonly SelectedSeats?: readonly Wanted[];
  readonly AllocatedTrips?: readonly {
    readonly tripReference?: string;
    readonly selectedSeats?: readonly Wanted[];
  }[];
}
const genders = (wanted: readonly Wanted[] = []) =>
  wanted
    .map(({ PassengerGender }) => PassengerGender)
    .sort()
    .join();
function allocate(call: Call<Allocation>): Reply {
  const { key, session, body } = call;
  const { TripReference, SelectedSeats, AllocatedTrips } = body;
  const legs = AllocatedTrips ?? [{ tripReference: TripReference, selectedSeats: SelectedSeats }];
  const [first] = legs;
  // One trip is bought from its plan, two from the search
  const isPlans = !!body.SearchReference?.endsWith(planned());
  if (isPlans === !!AllocatedTrips || !first?.selectedSeats?.length) refuse('ErrorCodeAll', 'InputInvalidError');
  if (legs.some(({ selectedSeats }) => genders(selectedSeats) !== genders(first.selectedSeats)))
    refuse('ErrorCodeAll', 'InputInvalidError');
  const taken = legs.map(({ tripReference, selectedSeats }) => {
    const trip = tripOf(call, tripReference);
    return { trip, ...pick(call, trip, selectedSeats) };
  });
  if (taken.some(({ missing }) => missing.length)) refuse('ErrorCodeAll', 'SeatNotAvailableError');
  // Two buses sold as one are given back together, or not at all
  const isRefundable = taken.every(({ trip }) => trip.operator.isCancellable);
  const products = taken.map(({ trip, chosen }) => {
    const { operator, from, to, departure, minutes, fare } = trip;
    const seats = chosen.map(({ seat, isMans }) => ({ ...seat, isMans }));
    return BusProduct(key, { from, to, departure, minutes, company: operator.name, fare, isRefundable }, seats);
  });
  const isPaidToOperator = taken.some(({ trip }) => trip.operator.collectsFare);
  const booking = startBooking(call, {
    kind: 'bus',
    currency: session.currency,
    lines: busLines(products),
    offers: isPaidToOperator ? {} : { refundInsurance: insuranceOf(products) },
    expires: now(key) + 20 * 60_000,
    isPaidToOperator,
    bus: { products },
  });
  return {
    body: { ...busBasket(booking, call), IsHesCodeRequired: false, IsPrePaymentEnabled: !isPaidToOperator },
  };
}
const insuranceOf = (products: readonly BusProduct[]): Money =>
  totalIn(
    'TRY',
    products.map(({ PriceSummary }) => ({ amount: PriceSummary.RefundInsurancePrice, currency: 'TRY' })),
  );

interface Prebooking {
  readonly BasketId?: number;
  readonly Currency?: string;
  readonly InsuranceSelected?: boolean | null;
  readonly Passengers?: readonly PassengerForm[];
  readonly SelectedBusTrips?: readonly {
    readonly BusTripProductId?: number;
    readonly PassengerTickets?: readonly { readonly TicketId?: number; readonly PassengerSequenceNo?: number }[];
  }[];
}
/** Who sits where. Sent again, it changes the travellers; the same twice does no harm. */
function prebook(call: Call<Prebooking>): Reply {
  const { body, key } = call;
  const booking = findBooking(call, body.BasketId, undefined, 'bus');
  const products = booking.bus?.products ?? [];
  const forms = body.Passengers ?? [];
  if (ordered(call, 'busGone')) refuse('ErrorCodeFlightGeneral', 'NewFlightSearchRequired');
  const travellers = forms.map((form, at) => PersonOf(key, form, booking.travellers[at]));
  for (const { Id, Tickets } of products) {
    const seats = body.SelectedBusTrips?.find(({ BusTripProductId }) => BusTripProductId === Id)?.PassengerTickets;
    for (const ticket of Tickets) {
      const at = seats?.find(({ TicketId }) => TicketId === ticket.Id)?.PassengerSequenceNo ?? -1;
      ticket.PassengerId = travellers[at]?.Id ?? refuse('ErrorCodeAll', 'InputInvalidError');
    }
  }
  const { refundInsurance } = booking.offers;
  const isInsured = !!refundInsurance && forms.every(({ IsRefundInsuranceSelected }) => IsRefundInsuranceSelected);
  const change = {
    travellers,
    currency: body.Currency ?? booking.currency,
    lines: [
      ...booking.lines.filter(({ label }) => label !== 'refundInsurance'),
      ...(isInsured ? [{ label: 'refundInsurance', ...refundInsurance }] : []),
    ],
    isInsured: !!body.InsuranceSelected,
    expires: now(key) + 20 * 60_000,
  };
  if (booking.state === 'reserved') Object.assign(booking, change);
  else move(booking, 'reserved', undefined, change);
  makeCurrent(call, booking);
  return { body: busBasket(booking, call) };
}

/** What is paid becomes tickets; a code's discount is a part of their price from now on. */
function book(call: Call<{ readonly BasketId?: number }>) {
  const booking = findBooking(call, call.body.BasketId, undefined, 'bus');
  return once(call, booking, () => {
    move(booking, 'paid');
    const products = booking.bus?.products ?? [];
    const tickets = products.flatMap(({ Tickets, PriceSummary }) =>
      Tickets.map((ticket) => ({ ticket, PriceSummary })),
    );
    const code = booking.lines.find(({ label }) => label === 'code');
    const discounts = shares(code ? -convert(code, 'TRY').amount : 0, tickets.length);
    tickets.forEach(({ ticket, PriceSummary: whole }, at) => {
      const discount = discounts[at]!;
      const own = ticket.PriceSummary;
      Object.assign(own, {
        BaseFare: cents(own.BaseFare - discount),
        TotalFare: cents(own.TotalFare - discount),
        Discount: discount,
      });
      Object.assign(whole, {
        BaseFare: cents(whole.BaseFare - discount),
        TotalFare: cents(whole.TotalFare - discount),
        Discount: cents(whole.Discount + discount),
      });
      Object.assign(ticket, { TicketStatus: 'Booking', TicketNumber: `${ticket.Id}` });
    });
    for (const product of products) Object.assign(product, { BusStatus: 'Booking', BookingCode: bookingCode() });
    booking.codes = products.map(({ BookingCode }) => BookingCode);
    earnForMoney(booking);
    return { body: busBasket(booking, call) };
  });
}

interface PlanForm {
  readonly SearchReference?: string;
  readonly TripReference?: string;
  readonly TripReferenceList?: readonly string[];
}
const busSales: Area = {
  'POST /v1/bus/sales/search': search,
  'POST /v1/bus/sales/BusTripDetails': (call: Call<PlanForm>) => ({ body: plan(call, call.body.TripReference) }),
  'POST /v1/bus/sales/BusTripDetailsZelviTrip': (call: Call<PlanForm>) => ({
    body: (call.body.TripReferenceList ?? []).map((reference) => plan(call, reference)),
  }),
  'POST /v1/bus/sales/BusTripSeatAvailability': (call: Call<Allocation>) => {
    if (!call.body.SearchReference?.endsWith(planned())) refuse('ErrorCodeAll', 'InputInvalidError');
    const { missing } = pick(call, tripOf(call, call.body.TripReference), call.body.SelectedSeats);
    return { body: { IsAllowed: !missing.length, NotAvailableSeats: missing } };
  },
  'POST /v1/bus/sales/allocate': allocate,
  'POST /v1/bus/sales/QueryInsurance': (call: Call<QuoteForm>) => quoteInsurance(call),
  'POST /v1/bus/sales/MakePrebook': prebook,
  'POST /v1/bus/sales/makebook': book,
  'POST /v1/bus/busCampaign/validatecampaigncode': (call: Call<CodeForm>) => {
    checkCode(call, call.body);
    return {};
  },
  'POST /v1/bus/busCampaign/applydiscountwithcampaigncode': applyCode,
  'POST /v1/bus/busCampaign/removediscountwithcampaigncode': removeCode,
};
export default busSales;
