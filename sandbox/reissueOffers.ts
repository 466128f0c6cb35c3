/*
 * Handles flight changes from request to new ticket. A request stores the wanted flights as JSON
 * in an offer for each ticket, and the processor registered here sets the price. Once the offers
 * are prepared, the traveller pays by card through the bank page or entirely by points; both ways
 * end in chargeChange, which books the payment and marks the offers accepted. Checkout then issues
 * the tickets, or undoes the payment if the flight cannot be booked. Offers of one request share a
 * Reference and are paid and completed as a group.
 */
import { type Call, type RouteHandlers, throwApiError } from './api';
import { openBank } from './bank';
import { type Booking, calculatePointsPayment, pay, refundPaymentsSince, registerSeeder } from './bookings';
import { type Card, type CardForm, checkPlan, findPlan, hasOutcome, validateCard } from './cards';
import { getFlight } from './flightBasket';
import type { Leg } from './flightProducts';
import { findTrip, findTrips, type Trip } from './flights';
import { convert, type Money, roundToCents } from './money';
import { createLeg } from './offers';
import { checkOwnersPoints, checkPoints } from './points';
import { runOnce } from './runOnce';
import { takeScenario } from './scenarios';
import { findBooking, getActiveBooking, getBookingToComplete, rejectRepeatedCompletion } from './sessionBookings';
import { changeFlights } from './ticketChanges';
import {
  assertNoOpenOffer,
  canRequestOffer,
  createOffers,
  findFlightTo,
  getEndedOffers,
  getHoursUntil,
  getOffers,
  offerStatuses,
  offerTypes,
  registerOfferProcessor,
  type TicketOffer,
  updateStatus,
} from './ticketOffers';
import { airports } from './world';

/**
 * Merges a field into the imported Booking type. It stays unset until chargeChange runs, and
 * checkout uses it to undo just the change.
 */
declare module './bookings' {
  interface Booking {
    /** Number of payments and lines before the change was paid. */
    beforeChange?: { readonly payments: number; readonly lines: number };
  }
}

/** The flights of one direction, in parallel lists. */
interface RouteFields {
  /**
   * The same index in each list describes one flight, so a connection with two flights has two
   * entries everywhere.
   */
  readonly DepartureDates: readonly string[];
  readonly Origins: readonly string[];
  readonly Destinations: readonly string[];
  readonly FlightNos: readonly string[];
}
/**
 * TicketId is what offers call ProductItemId. With both directions changed, ReissueChanges must
 * hold the outbound first, as the position decides which leg is replaced.
 */
interface TicketChange {
  readonly TicketId: number;
  readonly ProductId: number;
  /** 1 outbound, 2 return, 3 both. */
  readonly SegmentType: number;
  readonly ReissueChanges: readonly { readonly Old: RouteFields; readonly New: RouteFields }[];
}
/**
 * The JSON kept in an offer's Data. A new request writes only the flights; price and currency are
 * absent until the offer is priced.
 */
interface Details extends Pick<TicketChange, 'SegmentType' | 'ReissueChanges'> {
  readonly Price?: number;
  readonly ProviderCurrencyFixed?: string;
}
const parseDetails = ({ Data, ProductItemId }: TicketOffer): Details => JSON.parse(Data[ProductItemId]!);

/**
 * Rebuilds the trip's id from the lists: flights 10 and 20 via ESB become
 * "10.IST.ESB.date_20.ESB.ASR.date". Flights that match no known trip are rejected as invalid
 * input.
 */
const findTripByFields = ({ FlightNos, Origins, Destinations, DepartureDates }: RouteFields): Trip =>
  findTrip(FlightNos.map((no, at) => [no, Origins[at], Destinations[at], DepartureDates[at]].join('.')).join('_')) ??
  throwApiError('ErrorCodeAll', 'InputInvalidError');
const findProductAndTicket = (
  booking: Booking,
  { ProductId, ProductItemId }: Pick<TicketOffer, 'ProductId' | 'ProductItemId'>,
) => {
  // The ids can come straight from a request, so the ticket must belong to the given product of
  // this very booking.
  const product = getFlight(booking).products.find(({ Id }) => Id === ProductId);
  const ticket = product?.Tickets.find(({ Id }) => Id === ProductItemId);
  return product && ticket ? { product, ticket } : throwApiError('ErrorCodeAll', 'InputInvalidError');
};
/** New trips by direction, if changed. */
function getNewTrips(directionCount: number, { SegmentType, ReissueChanges }: Details): readonly (Trip | undefined)[] {
  // The position in the result is the leg's index. A return-only change on a product with two legs
  // gives [undefined, trip], leaving the outbound as it is; if the product has a single leg, the
  // trip goes to index 0.
  const trips = ReissueChanges.map(({ New }) => findTripByFields(New));
  return SegmentType === 2 && directionCount > 1 ? [undefined, trips[0]] : trips;
}

registerOfferProcessor(offerTypes.change, {
  price: (booking, offer) => {
    const { product, ticket } = findProductAndTicket(booking, offer);
    const { BaseFare, Tax, ServiceCharge, Currency } = ticket.PriceSummary;
    const hours = getHoursUntil(product, booking.key);
    // No price once the flight has left.
    if (hours < 0) return undefined;
    // A scenario value replaces the whole price, penalty included.
    const fixedPrice = takeScenario(booking, 'changePrice');
    const trips = getNewTrips(product.Legs.length, parseDetails(offer)).flatMap((trip) => trip ?? []);
    // Only the changed share of the old price counts: 3000 for two legs with one changed gives
    // 1500.
    const before = ((BaseFare + Tax + ServiceCharge) * trips.length) / product.Legs.length;
    const now = convert({ amount: trips.reduce((sum, { fare }) => sum + fare, 0), currency: 'TRY' }, Currency).amount;
    // The penalty is due even for a cheaper flight, and the difference is not paid back. Ten days
    // ahead in TRY, 1500 before and 1800 now cost 300 + 350 = 650; with 1200 now, the price is
    // just 350.
    const penalty = convert({ amount: hours >= 7 * 24 ? 350 : 900, currency: 'TRY' }, Currency).amount;
    return {
      Price: fixedPrice ? Number(fixedPrice.value) : roundToCents(Math.max(0, now - before) + penalty),
      ProviderCurrencyFixed: Currency,
    };
  },
});

/**
 * Cuts date and time out of ISO-like timestamps by position: characters 0 to 10 are the date, 11
 * to 16 hours and minutes. All lists map the same segments, which keeps their indexes aligned.
 */
const createRouteFields = (segments: readonly Pick<Leg['Segments'][number], SegmentField>[]) => ({
  DepartureDates: segments.map(({ DepartureDate }) => DepartureDate.slice(0, 10)),
  DepartureTimes: segments.map(({ DepartureDate }) => DepartureDate.slice(11, 16)),
  ArrivalDates: segments.map(({ ArrivalDate }) => ArrivalDate.slice(0, 10)),
  ArrivalTimes: segments.map(({ ArrivalDate }) => ArrivalDate.slice(11, 16)),
  Origins: segments.map(({ Origin }) => Origin),
  Destinations: segments.map(({ Destination }) => Destination),
  FlightCodes: segments.map(({ MarketingAirline }) => MarketingAirline),
  FlightNos: segments.map(({ FlightNo }) => FlightNo),
});
type SegmentField = 'DepartureDate' | 'ArrivalDate' | 'Origin' | 'Destination' | 'MarketingAirline' | 'FlightNo';
/** Adds a priced but unpaid change to a later flight to Kayseri. */
registerSeeder((key) => {
  const { booking, product } = findFlightTo(key, 'ASR');
  const [first] = product.Legs[0]!.Segments;
  const { Origin, Destination, DepartureDate, MarketingAirline } = first!;
  const trips = findTrips(airports.get(Origin)!, airports.get(Destination)!, DepartureDate.slice(0, 10));
  // Wants a nonstop flight of the same airline under another number, on the same route and day.
  // The seeder fails if the schedule has none.
  const other = trips.find(
    ({ flights: [flight, next] }) =>
      !next && flight!.carrier.code === MarketingAirline && flight!.number !== first!.FlightNo,
  )!;
  const form = { Legs: [], Paxes: [{ Type: '0', Count: 1 }], Preferences: { CabinClass: 0 }, TripType: 0 };
  // Goes through createLeg so that the new flight has the same segment fields as the booked one.
  const ReissueChanges = [
    { Old: createRouteFields([first!]), New: createRouteFields(createLeg(other, form, 'TRY').Segments) },
  ];
  const ticket = product.Tickets[0]!;
  // The price is written directly because the offer starts as prepared, without passing the
  // processor.
  const details = { SegmentType: 1, ReissueChanges, Price: 410.5, ProviderCurrencyFixed: 'TRY' };
  const data = { [ticket.Id]: JSON.stringify(details) };
  createOffers(booking, { kind: offerTypes.change, tickets: [{ product, ticket, data }] }, offerStatuses.prepared);
});

/**
 * Without a reference, takes the group of the last change offer in the list, so getOffers must
 * keep the newest at the end. Gives an empty list if the booking has no change offers.
 */
const findLatestOffers = ({ id, key }: Booking, reference?: string) => {
  const all = getOffers(key).filter(({ BasketId, OfferType }) => BasketId === id && OfferType === offerTypes.change);
  return all.filter(({ Reference }) => Reference === (reference ?? all.at(-1)?.Reference));
};
function issueChangedTickets(booking: Booking, reference: string) {
  const offers = findLatestOffers(booking, reference);
  // Handles each product once, so that passengers on the same flight are changed together for one
  // summed price: two offers of 650 make 1300.
  for (const productId of new Set(offers.map(({ ProductId }) => ProductId))) {
    const own = offers.filter(({ ProductId }) => ProductId === productId);
    const { product } = findProductAndTicket(booking, own[0]!);
    // Tickets that can no longer be changed are left out, and a product without any remaining
    // ticket is skipped.
    const tickets = own.map((offer) => findProductAndTicket(booking, offer).ticket).filter(canRequestOffer);
    const amount = roundToCents(own.reduce((sum, offer) => sum + (parseDetails(offer).Price ?? 0), 0));
    const price = { amount, currency: parseDetails(own[0]!).ProviderCurrencyFixed! };
    // The first offer speaks for the product, so its offers are expected to ask for the same
    // flights and currency.
    const trips = getNewTrips(product.Legs.length, parseDetails(own[0]!));
    if (tickets.length) changeFlights(booking, { product, trips, tickets, price });
  }
}

/**
 * How the traveller wants to pay. The card stays unset when paying by points.
 */
interface Choice {
  readonly points?: number;
  readonly isAllByPoints?: boolean;
  readonly installmentId?: number | string;
  readonly card?: Card;
}
/** Splits the price of a change between points and card. */
function calculateBill(
  booking: Booking,
  offers: readonly TicketOffer[],
  { points, isAllByPoints: isAll, installmentId }: Choice,
) {
  const { currency } = booking;
  const parts = offers.map((offer) => {
    const { Price = 0, ProviderCurrencyFixed = 'TRY' } = parseDetails(offer);
    return { label: 'change', amount: Price, currency: ProviderCurrencyFixed };
  });
  // The sum may mix currencies, which does not matter for telling free from not free. A free
  // change passes no parts, so there is nothing to spend points on.
  const isFree = parts.reduce((sum, { amount }) => sum + amount, 0) <= 0;
  const spent = calculatePointsPayment(booking, isFree ? [] : parts, currency, { points, isAll });
  const { due, amount: byPoints } = spent;
  const plan = findPlan(installmentId);
  // Interest applies only to what points leave open: 1000 due, 200 by points and a rate of 0.05
  // give 40 interest and 840 by card. Without a plan it is 0.
  const interest = roundToCents((plan?.interest ?? 0) * (due - byPoints));
  const money = (amount: number): Money => ({ amount: roundToCents(amount), currency });
  return {
    due: money(due),
    interest,
    plan,
    byPoints: { ...money(byPoints), points: spent.points },
    byCard: money(due + interest - byPoints),
  };
}
/** Throws if there is nothing to pay. */
function getPayableOffers(booking: Booking) {
  const offers = findLatestOffers(booking);
  // Payment and checkout set the status of the whole group, so the first offer tells whether it is
  // paid.
  const [first] = offers;
  if (
    first &&
    [offerStatuses.accepted, offerStatuses.processing, offerStatuses.done].includes(first.LastStatus as never)
  )
    throwApiError('ErrorCodePayment', 'BasketPaymentIsEnoughError');
  if (!first || !offers.some(({ LastStatus }) => LastStatus === offerStatuses.prepared))
    throwApiError('ErrorCodeAutomatedOffer', 'ThereIsNoPreparedOffer');
  // One offer still waiting for its price or already declined blocks payment for the whole group.
  if (!offers.every(({ LastStatus }) => LastStatus === offerStatuses.prepared))
    throwApiError('ErrorCodeAutomatedOffer', 'PaymentNotPermittedNotAllReissueOffersArePrepared');
  return offers;
}
function chargeChange(booking: Booking, offers: readonly TicketOffer[], choice: Choice) {
  const { due, interest, plan, byPoints, byCard } = calculateBill(booking, offers, choice);
  const { currency, payments, lines } = booking;
  // Must be taken before anything is added below. These counts are where checkout starts cutting
  // when it takes the change back.
  booking.beforeChange = { payments: payments.length, lines: lines.length };
  lines.push({ label: 'change', ...due });
  if (interest) lines.push({ label: 'changeInterest', amount: interest, currency });
  // Points and card become separate payments, and a part of zero is not booked at all.
  if (byPoints.points) pay(booking, byPoints);
  const card = choice.card && { ...choice.card, installments: plan?.count ?? 0, bonus: plan?.bonus };
  if (byCard.amount > 0) pay(booking, { ...byCard, card });
  // Comes last because checkout takes the accepted status as proof that the change was paid.
  for (const offer of offers) updateStatus(booking.key, offer, offerStatuses.accepted);
}

interface CardPaymentRequest {
  readonly returnUrl?: string;
  readonly totalPaymentAmount?: number;
  readonly creditCardForm?: CardForm;
  readonly loyaltyPointsForm?: { readonly amount?: number } | null;
}
/**
 * Checks everything and opens the bank page, but charges nothing itself. The booking changes only
 * when the bank step is confirmed.
 */
function startCardPayment(call: Call<CardPaymentRequest>) {
  const { returnUrl = '', totalPaymentAmount, creditCardForm = {}, loyaltyPointsForm } = call.body;
  const booking = getActiveBooking(call);
  const offers = getPayableOffers(booking);
  const price = offers.reduce((sum, offer) => sum + (parseDetails(offer).Price ?? 0), 0);
  // The client sends the plain price, before points and interest. Both sides are rounded to cents
  // so that sums of fractions do not cause a false mismatch.
  if (roundToCents(price) !== roundToCents(totalPaymentAmount ?? 0))
    throwApiError('ErrorCodePayment', 'PriceChangedError');
  const card = validateCard(call, creditCardForm);
  const choice = { card, points: loyaltyPointsForm?.amount, installmentId: creditCardForm.installmentId };
  if (choice.points) checkPoints(call, choice.points);
  // Needs the validated card, as the chosen plan is checked against it.
  checkPlan(card, choice.installmentId);
  return openBank(call, {
    card,
    sums: [calculateBill(booking, offers, choice).byCard],
    returnUrl,
    // Time passes before the confirmation, so points and offers are checked again. If the change
    // was paid in the meantime, getPayableOffers throws and nothing is charged twice.
    onConfirm: () => {
      checkOwnersPoints(booking, choice.points);
      chargeChange(booking, getPayableOffers(booking), choice);
      return undefined;
    },
  });
}

interface PointPaymentRequest {
  readonly basketId?: number;
  readonly amount?: number;
  readonly payAllRemainingAmountWithPoints?: boolean;
}
/**
 * Points must cover the whole change here; there is no card to take a remainder.
 */
function payByPoints(call: Call<PointPaymentRequest>) {
  const { basketId, amount: points = 0, payAllRemainingAmountWithPoints: isAllByPoints } = call.body;
  const booking = findBooking(call, basketId);
  // Read outside the work because the reference tells runOnce which request is being repeated. A
  // later change has another reference and can be paid anew.
  const [first] = findLatestOffers(booking);
  const work = () => {
    const offers = getPayableOffers(booking);
    if (points) checkPoints(call, points);
    // Points worth 400 against a price of 410.5 leave 10.5 for a card, so the payment is refused
    // before anything is booked.
    if (calculateBill(booking, offers, { points, isAllByPoints }).byCard.amount > 0)
      throwApiError('ErrorCodePayment', 'InvalidLoyaltyPointAmountError');
    chargeChange(booking, offers, { points, isAllByPoints });
    return {};
  };
  return runOnce(call, booking, work, first?.Reference);
}

/**
 * Completes a change that is paid already. A finished one is not issued again: the call is either
 * rejected as a repetition or answered like a success.
 */
function checkout(call: Call<unknown>) {
  const booking = getBookingToComplete(call, 'flight');
  const offers = findLatestOffers(booking);
  const [first] = offers;
  if (first?.LastStatus === offerStatuses.done) {
    rejectRepeatedCompletion(call);
    return {};
  }
  if (!first || ![offerStatuses.accepted, offerStatuses.processing].includes(first.LastStatus as never))
    return throwApiError('ErrorCodePayment', 'NoPaymentsInBasketError');
  // Accepted offers have passed through chargeChange, which is why beforeChange is expected to be
  // set.
  const { beforeChange, payments, lines, key } = booking;
  // Simulates a flight that is sold out by now
  if (payments.slice(beforeChange!.payments).some(({ card }) => card && hasOutcome(card, 'notBookable'))) {
    // Takes back only what the change added. With one payment and three lines before, it refunds
    // from the second payment on and cuts the fourth line and those after it. The offers return to
    // prepared before the error is thrown, so the traveller can pay again.
    refundPaymentsSince(booking, beforeChange!.payments);
    lines.splice(beforeChange!.lines);
    for (const offer of offers) updateStatus(key, offer, offerStatuses.prepared);
    throwApiError('ErrorCodePayment', 'BasketNotBookable');
  }
  issueChangedTickets(booking, first.Reference);
  // Set after the tickets are issued: if issuing throws, the offers are not marked done.
  for (const offer of offers) updateStatus(key, offer, offerStatuses.done);
  return {};
}

function createChangeOffers(
  call: Call<{ readonly BasketId?: number; readonly FieldsByTicketId?: readonly TicketChange[] }>,
) {
  const { BasketId, FieldsByTicketId: fields = [] } = call.body;
  // Finds the booking before runOnce, which needs it to recognise repeated requests.
  const booking = findBooking(call, BasketId, undefined, 'flight');
  const work = () => {
    assertNoOpenOffer(booking);
    if (getFlight(booking).isZelvi)
      throwApiError('ErrorCodeAutomatedOffer', 'OnlineReissueOfferCannotBeMadedNeedToCallNotice');
    // Every ticket is checked before createOffers runs, so one invalid entry stops the request
    // without leaving some offers behind.
    const tickets = fields.map(({ ProductId, TicketId, SegmentType, ReissueChanges }) => {
      const found = findProductAndTicket(booking, { ProductId, ProductItemId: TicketId });
      if (!canRequestOffer(found.ticket)) throwApiError('ErrorCodeAll', 'InputInvalidError');
      // Called only for its error: unknown flights fail now instead of later during pricing.
      for (const { New } of ReissueChanges) findTripByFields(New);
      return { ...found, data: { [TicketId]: JSON.stringify({ SegmentType, ReissueChanges }) } };
    });
    if (!tickets.length) throwApiError('ErrorCodeAutomatedOffer', 'NoPassengerSelected');
    createOffers(booking, { kind: offerTypes.change, tickets });
    return {};
  };
  // Includes the ended offers, so the same change can be requested again once an earlier offer has
  // ended.
  return runOnce(call, booking, work, [fields, getEndedOffers(booking)]);
}

/**
 * The calls build on each other: request, then one of the two payments, then checkout. Between
 * request and payment the offers must have become prepared.
 */
const reissueOffers: RouteHandlers = {
  'POST /v1/flight/offer/InsertReissueOffers': createChangeOffers,
  'POST /v1/flight/offer/MakeReissueInit3d': startCardPayment,
  'POST /v1/flight/offer/MakePointPayment': payByPoints,
  'POST /v1/flight/offer/ReissueOfferCheckout': checkout,
};
export default reissueOffers;
