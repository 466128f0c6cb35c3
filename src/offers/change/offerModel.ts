import { InProgressOfferStatusList } from '@/basket/automatedOffers';
import type { BasketModel } from '@/basket/flightBasket';
import { getFullName } from '@/basket/passenger';
import { daysBetween } from '@/core/day';
import { formatCount, type Lookup } from '@/core/dictionary';
import { completeList, includesId, isSameId, list, number, record, string, type ValueOf } from '@/core/reply';
import { URL_CLOUD_AIRLINE_BASE } from '@/core/settings';
import { Money } from '@/refdata/money';
import {
  AutomatedOfferSegmentType,
  type FlightInputs,
  type FlightTexts,
  formatAirport,
  formatOfferDay,
} from '../flights';
import { getStatusText } from '../getStatusText';
import { hasStatus, isActive, type Offer, readOfferDetails } from '../offer';
import type { FlightPair } from './legs';

/** The flights of one direction, each field listed by flight. */
const ReissueFields = record({
  DepartureDates: list(string),
  DepartureTimes: list(string),
  ArrivalDates: list(string),
  ArrivalTimes: list(string),
  Origins: list(string),
  Destinations: list(string),
  FlightCodes: list(string),
});
type ReissueFields = ValueOf<typeof ReissueFields>;
/** Details of a change offer. */
const ChangeDetails = record({
  /** The id of an `AutomatedOfferSegmentType`. */
  SegmentType: number,
  /** Outbound first. */
  ReissueChanges: completeList(record({ Old: ReissueFields, New: ReissueFields })),
  Price: number,
  ProviderCurrencyFixed: string,
});

/** Returns "2026-12-24" for either order and separator. */
const parseOfferDay = (date = '') => {
  const parts = date.slice(0, 10).split(/[-.]/);
  return (parts[0]!.length > 2 ? parts : parts.reverse()).join('-');
};
function createFlightTexts(
  fields: ReissueFields,
  key: string,
  { text, names }: FlightInputs,
  pnr?: string,
): FlightTexts {
  const airlineCode = fields.FlightCodes?.[0] ?? '';
  const [from, until] = [parseOfferDay(fields.DepartureDates?.[0]), parseOfferDay(fields.ArrivalDates?.at(-1))];
  return {
    pnr,
    tripType: text(key) ?? '',
    date: formatOfferDay(from),
    takeOffHour: fields.DepartureTimes?.[0] ?? '',
    takeOffAirport: formatAirport(fields.Origins?.[0] ?? '', names),
    landOnHour: fields.ArrivalTimes?.at(-1) ?? '',
    landOnLater: from && until ? daysBetween(from, until) : undefined,
    landOnAirport: formatAirport(fields.Destinations?.at(-1) ?? '', names),
    airline: names.airline(airlineCode),
    logoUrl: URL_CLOUD_AIRLINE_BASE + airlineCode,
  };
}

const { DEPARTURE, RETURN, ALL } = AutomatedOfferSegmentType;
/** The flight pairs of all offers, without duplicates. */
function FlightItemModel(
  offers: readonly Offer[],
  { products }: Pick<BasketModel, 'products'>,
  inputs: FlightInputs,
): readonly FlightPair[] {
  const pairs: { outbound?: FlightPair; inbound?: FlightPair } = {};
  for (const offer of offers) {
    if (pairs.outbound && pairs.inbound) break;
    const { SegmentType, ReissueChanges = [] } = readOfferDetails(offer, ChangeDetails);
    const pnr = products.find(({ Id }) => isSameId(Id, offer.ProductId))?.BookingCode;
    const createPair = (at: number, key: string) => {
      const { Old, New } = ReissueChanges[at] ?? {};
      return (
        Old && {
          old: createFlightTexts(Old, key, inputs, pnr),
          next: New && createFlightTexts(New, 'AutomatedOfferReissueFlight', inputs),
        }
      );
    };
    if (SegmentType === ALL.id || SegmentType === DEPARTURE.id)
      pairs.outbound = createPair(0, 'FlightDeparture2') ?? pairs.outbound;
    if (SegmentType === ALL.id || SegmentType === RETURN.id)
      pairs.inbound = createPair(SegmentType === ALL.id ? 1 : 0, 'FlightReturn') ?? pairs.inbound;
  }
  return [pairs.outbound, pairs.inbound].flatMap((pair) => pair ?? []);
}

/** Adds the ticket number and passenger of the booking. Undefined if the passenger is unknown. */
export function addTicket(offer: Offer, basket?: Pick<BasketModel, 'products' | 'passengers'>): Offer | undefined {
  const tickets = basket?.products.find(({ Id }) => isSameId(Id, offer.ProductId))?.Tickets;
  const ticket = tickets?.find(({ Id }) => isSameId(Id, offer.ProductItemId));
  const person = ticket && basket?.passengers.find(({ Id }) => isSameId(Id, ticket.PassengerId));
  if (!person) return offer.Data?.Yolcu ? offer : undefined;
  const Yolcu = getFullName(person);
  return { ...offer, Data: { ...offer.Data, Yolcu, TicketNo: ticket.TicketNumber ?? offer.Data?.TicketNo } };
}

/** "2 passengers:" and their names. */
export function formatPassengers(passengers: BasketModel['passengers'], text: Lookup) {
  return {
    title: `${formatCount(text, passengers.length, 'FlightPassenger')}:`,
    names: passengers.map(getFullName).join(', '),
  };
}

/** The total price in the airline's currency; undefined until it is known. */
function getChangePrice(offers: readonly Offer[]): Money | undefined {
  const [first] = offers;
  if (!first || !hasStatus(first, 'Prepared', 'Accepted', 'AcceptedAdoptedByCallCenter')) return;
  const prices = offers.map((offer) => readOfferDetails(offer, ChangeDetails));
  const currency = prices[0]?.ProviderCurrencyFixed;
  const isInCurrency = ({ Price, ProviderCurrencyFixed = currency }: (typeof prices)[number]) =>
    Price !== undefined && ProviderCurrencyFixed === currency;
  if (!currency || !prices.every(isInCurrency)) return;
  return Money(
    prices.reduce((sum, { Price = 0 }) => sum + Price, 0),
    currency,
  );
}

/** Merges all offers of a change into one. */
export function createChangeOffer(all: readonly Offer[], basket: BasketModel, inputs: FlightInputs) {
  const { text } = inputs;
  const offers = all.filter(isActive);
  const [first] = offers;
  if (!first) return;
  const isMixed =
    offers.some((one) => hasStatus(one, 'Prepared')) && offers.some((one) => hasStatus(one, 'AdoptedByCallCenter'));
  const isPrepared = hasStatus(first, 'Prepared');
  const tickets = offers.flatMap(({ ProductItemId }) => ProductItemId ?? []);
  const ids = basket.products
    .flatMap(({ Tickets }) => Tickets)
    .flatMap(({ Id, PassengerId }) => (includesId(tickets, Id) ? (PassengerId ?? []) : []));
  const slowest = offers.reduce((a, b) => (b.LastStatus < a.LastStatus ? b : a));
  const isAnswerable = !isMixed && (isPrepared || hasStatus(first, 'Waiting'));
  const price = isMixed ? undefined : getChangePrice(offers);
  const isUnpriced = isPrepared && !isMixed && !price;
  return {
    offer: first,
    title: isPrepared ? 'AutomatedOfferNewReissueOfferCreated' : undefined,
    subtitle: isPrepared
      ? isUnpriced
        ? undefined
        : 'AutomatedOfferReissueOfferWaitingCustomerInteractionWarning'
      : InProgressOfferStatusList.includes(first.LastStatus)
        ? 'AutomatedOfferReissueOfferInProgress'
        : undefined,
    flights: FlightItemModel(offers, basket, inputs),
    passengers: basket.passengers.filter(({ Id }) => includesId(ids, Id)),
    price,
    status: isUnpriced ? (text('OffersNoAmount') ?? '') : getStatusText(slowest, 'Reissue', text),
    acceptBtn: isAnswerable && isPrepared && price ? 'FlightPayment' : undefined,
    declineBtn: isAnswerable ? (isPrepared ? 'AutomatedOfferDecline' : 'AutomatedOfferCancel') : undefined,
  };
}
