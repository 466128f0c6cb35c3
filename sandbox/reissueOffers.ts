import { type Area, type Call, refuse } from './api';
import { openBank } from './bank';
import { type Booking, findBooking, once, pay, returnPayments, seed, spend } from './bookings';
import { type Card, type CardForm, endingOf, firstSixOf, kindOf, plans, takeCard } from './cards';
import { flightOf } from './flightBasket';
import type { Leg } from './flightProducts';
import { type Trip, tripsBetween, tripWithId } from './flights';
import { cents, convert, type Money } from './money';
import { legOf } from './offers';
import { ordered } from './orders';
import { pointTotalOf } from './points';
import { changeFlights } from './ticketChanges';
import {
  canBeAsked,
  checkFree,
  demand,
  endedOf,
  flightTo,
  hoursUntil,
  kinds,
  lookedAt,
  offersOf,
  setDesk,
  settle,
  steps,
  type TicketOffer,
} from './ticketOffers';
import { airports } from './world';

declare module './bookings' {
  interface Booking {
    /** How many payments and lines there were before the change was paid. */
    beforeChange?: { readonly payments: number; readonly lines: number };
  }
}

/** A way as the demand tells it, flight by flight. */
interface Way {
  readonly DepartureDates: readonly string[];
  readonly Origins: readonly string[];
  readonly Destinations: readonly string[];
  readonly FlightNos: readonly string[];
}
interface Field {
  readonly TicketId: number;
  readonly ProductId: number;
  /** 1 there, 2 back, 3 both. */
  readonly SegmentType: number;
  readonly ReissueChanges: readonly { readonly Old: Way; readonly New: Way }[];
}
interface Details extends Pick<Field, 'SegmentType' | 'ReissueChanges'> {
  readonly Price?: number;
  readonly ProviderCurrencyFixed?: string;
}
const detailsOf = ({ Data, ProductItemId }: TicketOffer): Details => JSON.parse(Data[ProductItemId]!);

const tripOf = ({ FlightNos, Origins, Destinations, DepartureDates }: Way): Trip =>
  tripWithId(FlightNos.map((no, at) => [no, Origins[at], Destinations[at], DepartureDates[at]].join('.')).join('_')) ??
  refuse('ErrorCodeAll', 'InputInvalidError');
const placeOf = (booking: Booking, { ProductId, ProductItemId }: Pick<TicketOffer, 'ProductId' | 'ProductItemId'>) => {
  const product = flightOf(booking).products.find(({ Id }) => Id === ProductId);
  const ticket = product?.Tickets.find(({ Id }) => Id === ProductItemId);
  return product && ticket ? { product, ticket } : refuse('ErrorCodeAll', 'InputInvalidError');
};
/** The new trips by the ways of their product. */
function tripsOf(ways: number, { SegmentType, ReissueChanges }: Details): readonly (Trip | undefined)[] {
  const trips = ReissueChanges.map(({ New }) => tripOf(New));
  return SegmentType === 2 && ways > 1 ? [undefined, trips[0]] : trips;
}

setDesk(kinds.change, {
  price: (booking, offer) => {
    const { product, ticket } = placeOf(booking, offer);
    const { BaseFare, Tax, ServiceCharge, Currency } = ticket.PriceSummary;
    const hours = hoursUntil(product, booking.key);
    if (hours < 0) return undefined;
    const fixed = ordered(booking, 'changePrice');
    const trips = tripsOf(product.Legs.length, detailsOf(offer)).flatMap((trip) => trip ?? []);
    const before = ((BaseFare + Tax + ServiceCharge) * trips.length) / product.Legs.length;
    const now = convert({ amount: trips.reduce((sum, { fare }) => sum + fare, 0), currency: 'TRY' }, Currency).amount;
    const penalty = convert({ amount: hours >= 7 * 24 ? 350 : 900, currency: 'TRY' }, Currency).amount;
    return {
      Price: fixed ? Number(fixed.value) : cents(Math.max(0, now - before) + penalty),
      ProviderCurrencyFixed: Currency,
    };
  },
  finish: (booking, { Reference }) => carryOut(booking, Reference),
});

const wayOf = (segments: readonly Pick<Leg['Segments'][number], WayPart>[]) => ({
  DepartureDates: segments.map(({ DepartureDate }) => DepartureDate.slice(0, 10)),
  DepartureTimes: segments.map(({ DepartureDate }) => DepartureDate.slice(11, 16)),
  ArrivalDates: segments.map(({ ArrivalDate }) => ArrivalDate.slice(0, 10)),
  ArrivalTimes: segments.map(({ ArrivalDate }) => ArrivalDate.slice(11, 16)),
  Origins: segments.map(({ Origin }) => Origin),
  Destinations: segments.map(({ Destination }) => Destination),
  FlightCodes: segments.map(({ MarketingAirline }) => MarketingAirline),
  FlightNos: segments.map(({ FlightNo }) => FlightNo),
});
type WayPart = 'DepartureDate' | 'ArrivalDate' | 'Origin' | 'Destination' | 'MarketingAirline' | 'FlightNo';
/** A later flight to Kayseri is priced, and waits to be paid. */
seed((key) => {
  const { booking, product } = flightTo(key, 'ASR');
  const [first] = product.Legs[0]!.Segments;
  const { Origin, Destination, DepartureDate, MarketingAirline } = first!;
  const trips = tripsBetween(airports.get(Origin)!, airports.get(Destination)!, DepartureDate.slice(0, 10));
  const other = trips.find(
    ({ flights: [flight, next] }) =>
      !next && flight!.carrier.code === MarketingAirline && flight!.number !== first!.FlightNo,
  )!;
  const form = { Legs: [], Paxes: [{ Type: '0', Count: 1 }], Preferences: { CabinClass: 0 }, TripType: 0 };
  const ReissueChanges = [{ Old: wayOf([first!]), New: wayOf(legOf(other, form, 'TRY').Segments) }];
  const ticket = product.Tickets[0]!;
  const details = { SegmentType: 1, ReissueChanges, Price: 410.5, ProviderCurrencyFixed: 'TRY' };
  const data = { [ticket.Id]: JSON.stringify(details) };
  demand(booking, { kind: kinds.change, tickets: [{ product, ticket, data }] }, steps.prepared);
});

const demandOf = ({ id, key }: Booking, reference?: string) => {
  const all = offersOf(key).filter(({ BasketId, OfferType }) => BasketId === id && OfferType === kinds.change);
  return all.filter(({ Reference }) => Reference === (reference ?? all.at(-1)?.Reference));
};
/** Writes the new tickets of a demand, product by product. */
function carryOut(booking: Booking, reference: string) {
  const offers = demandOf(booking, reference);
  for (const productId of new Set(offers.map(({ ProductId }) => ProductId))) {
    const own = offers.filter(({ ProductId }) => ProductId === productId);
    const { product } = placeOf(booking, own[0]!);
    const tickets = own.map((offer) => placeOf(booking, offer).ticket).filter(canBeAsked);
    const amount = cents(own.reduce((sum, offer) => sum + (detailsOf(offer).Price ?? 0), 0));
    const price = { amount, currency: detailsOf(own[0]!).ProviderCurrencyFixed! };
    const trips = tripsOf(product.Legs.length, detailsOf(own[0]!));
    if (tickets.length) changeFlights(booking, { product, trips, tickets, price });
  }
}

interface Choice {
  readonly points?: number;
  readonly isAllByPoints?: boolean;
  readonly installmentId?: number | string;
  readonly card?: Card;
}
/** What a change costs, and what points and card pay of it. */
function bill(
  booking: Booking,
  offers: readonly TicketOffer[],
  { points, isAllByPoints: isAll, installmentId }: Choice,
) {
  const { currency } = booking;
  const parts = offers.map((offer) => {
    const { Price = 0, ProviderCurrencyFixed = 'TRY' } = detailsOf(offer);
    return { label: 'change', amount: Price, currency: ProviderCurrencyFixed };
  });
  const spent = spend(booking, parts, currency, { points, isAll });
  const { due, amount: byPoints } = spent;
  const plan = Object.values(plans)
    .flat()
    .find(({ id }) => id === Number(installmentId));
  const interest = cents((plan?.interest ?? 0) * (due - byPoints));
  const money = (amount: number): Money => ({ amount: cents(amount), currency });
  return {
    due: money(due),
    interest,
    plan,
    byPoints: { ...money(byPoints), points: spent.points },
    byCard: money(due + interest - byPoints),
  };
}
/** The priced offers that wait for their payment. */
function payable(booking: Booking) {
  const offers = demandOf(booking);
  const [first] = offers;
  if (first && [steps.accepted, steps.working, steps.done].includes(first.LastStatus as never))
    refuse('ErrorCodePayment', 'BasketPaymentIsEnoughError');
  if (!first || !offers.some(({ LastStatus }) => LastStatus === steps.prepared))
    refuse('ErrorCodeAutomatedOffer', 'ThereIsNoPreparedOffer');
  if (!offers.every(({ LastStatus }) => LastStatus === steps.prepared))
    refuse('ErrorCodeAutomatedOffer', 'PaymentNotPermittedNotAllReissueOffersArePrepared');
  return offers;
}
function take(booking: Booking, offers: readonly TicketOffer[], choice: Choice) {
  const { due, interest, plan, byPoints, byCard } = bill(booking, offers, choice);
  const { currency, payments, lines } = booking;
  booking.beforeChange = { payments: payments.length, lines: lines.length };
  lines.push({ label: 'change', ...due });
  if (interest) lines.push({ label: 'changeInterest', amount: interest, currency });
  if (byPoints.points) pay(booking, byPoints);
  const card = choice.card && { ...choice.card, installments: plan?.count ?? 0, bonus: plan?.bonus };
  if (byCard.amount > 0) pay(booking, { ...byCard, card });
  for (const offer of offers) settle(booking.key, offer, steps.accepted);
}
function checkPoints({ key, traveller }: Call<unknown>, points: number) {
  if (!(points >= 0 && points <= pointTotalOf(key, traveller.id).TotalUsablePoint))
    refuse('ErrorCodePayment', 'InvalidLoyaltyPointAmountError');
}

interface ByCard {
  readonly returnUrl?: string;
  readonly totalPaymentAmount?: number;
  readonly creditCardForm?: CardForm;
  readonly loyaltyPointsForm?: { readonly amount?: number } | null;
}
function start(call: Call<ByCard>) {
  const { returnUrl = '', totalPaymentAmount, creditCardForm = {}, loyaltyPointsForm } = call.body;
  const booking = findBooking(call, lookedAt(call));
  const offers = payable(booking);
  const asked = offers.reduce((sum, offer) => sum + (detailsOf(offer).Price ?? 0), 0);
  if (cents(asked) !== cents(totalPaymentAmount ?? 0)) refuse('ErrorCodePayment', 'PriceChangedError');
  const card = takeCard(call, creditCardForm);
  const choice = { card, points: loyaltyPointsForm?.amount, installmentId: creditCardForm.installmentId };
  if (choice.points) checkPoints(call, choice.points);
  const { plan, byCard } = bill(booking, offers, choice);
  const { program, isDebit } = kindOf(firstSixOf(card));
  if (plan && (isDebit || !plans[program]?.includes(plan))) refuse('ErrorCodePayment', 'InstallmentNotFoundError');
  return openBank(call, {
    card,
    sums: [byCard],
    returnUrl,
    confirmed: () => {
      take(booking, payable(booking), choice);
      return undefined;
    },
  });
}

interface ByPoints {
  readonly basketId?: number;
  readonly amount?: number;
  readonly payAllRemainingAmountWithPoints?: boolean;
}
function payByPoints(call: Call<ByPoints>) {
  const { basketId, amount: points = 0, payAllRemainingAmountWithPoints: isAllByPoints } = call.body;
  const booking = findBooking(call, basketId);
  const [first] = demandOf(booking);
  const work = () => {
    const offers = payable(booking);
    if (points) checkPoints(call, points);
    if (bill(booking, offers, { points, isAllByPoints }).byCard.amount > 0)
      refuse('ErrorCodePayment', 'InvalidLoyaltyPointAmountError');
    take(booking, offers, { points, isAllByPoints });
    return {};
  };
  return once(call, booking, work, first?.Reference);
}

function checkout(call: Call<{ readonly basketId?: number }>) {
  const booking = findBooking(call, call.body.basketId);
  const offers = demandOf(booking);
  const [first] = offers;
  if (first?.LastStatus === steps.done) return {};
  if (!first || ![steps.accepted, steps.working].includes(first.LastStatus as never))
    return refuse('ErrorCodePayment', 'NoPaymentsInBasketError');
  const { beforeChange, payments, lines, key } = booking;
  // With such a card the airline has nothing left to sell
  if (payments.slice(beforeChange!.payments).some(({ card }) => card && endingOf(card) === '8')) {
    returnPayments(booking, beforeChange!.payments);
    lines.splice(beforeChange!.lines);
    for (const offer of offers) settle(key, offer, steps.prepared);
    refuse('ErrorCodePayment', 'BasketNotBookable');
  }
  carryOut(booking, first.Reference);
  for (const offer of offers) settle(key, offer, steps.done);
  return {};
}

function enter(call: Call<{ readonly BasketId?: number; readonly FieldsByTicketId?: readonly Field[] }>) {
  const { BasketId, FieldsByTicketId: fields = [] } = call.body;
  const booking = findBooking(call, BasketId, undefined, 'flight');
  const work = () => {
    checkFree(booking);
    if (flightOf(booking).isZelvi) refuse('ErrorCodeAutomatedOffer', 'OnlineReissueOfferCannotBeMadedNeedToCallNotice');
    const tickets = fields.map(({ ProductId, TicketId, SegmentType, ReissueChanges }) => {
      const place = placeOf(booking, { ProductId, ProductItemId: TicketId });
      if (!canBeAsked(place.ticket)) refuse('ErrorCodeAll', 'InputInvalidError');
      for (const { New } of ReissueChanges) tripOf(New);
      return { ...place, data: { [TicketId]: JSON.stringify({ SegmentType, ReissueChanges }) } };
    });
    if (!tickets.length) refuse('ErrorCodeAutomatedOffer', 'NoPassengerSelected');
    demand(booking, { kind: kinds.change, tickets });
    return {};
  };
  return once(call, booking, work, [fields, endedOf(booking)]);
}

const reissueOffers: Area = {
  'POST /v1/flight/offer/InsertReissueOffers': enter,
  'POST /v1/flight/offer/MakeReissueInit3d': start,
  'POST /v1/flight/offer/MakePointPayment': payByPoints,
  'POST /v1/flight/offer/ReissueOfferCheckout': checkout,
};
export default reissueOffers;
