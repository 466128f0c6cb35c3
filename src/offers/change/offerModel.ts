import { InProgressOfferStatusList } from '@/basket/automatedOffers';
import type { BasketModel } from '@/basket/flightBasket';
import { daysBetween } from '@/core/day';
import { counted, type Lookup } from '@/core/dictionary';
import { URL_CLOUD_AIRLINE_BASE } from '@/core/settings';
import { Money } from '@/refdata/money';
import { AutomatedOfferSegmentType, airportText, type FlightInputs, type OfferFlight, offerDay } from '../flights';
import { detailsOf, hasStatus, isActive, type Offer } from '../offer';
import { statusText } from '../statusText';
import type { FlightPair } from './legs';
import type { ReissueFields } from './request';

/** What a change offer says of its ticket. */
interface Change {
  readonly SegmentType: number;
  readonly ReissueChanges: readonly { readonly Old?: ReissueFields; readonly New?: ReissueFields }[];
  readonly Price: number;
  readonly ProviderCurrencyFixed: string;
}

/** "2026-12-24", whichever end the offer begins with. */
const offeredDay = (date = '') => {
  const parts = date.slice(0, 10).split(/[-.]/);
  return (parts[0]!.length > 2 ? parts : parts.reverse()).join('-');
};
function flightOf(fields: ReissueFields, key: string, { text, names }: FlightInputs, pnr?: string): OfferFlight {
  const airlineCode = fields.FlightCodes?.[0] ?? '';
  const [from, until] = [offeredDay(fields.DepartureDates?.[0]), offeredDay(fields.ArrivalDates?.at(-1))];
  return {
    isDeparture: true,
    productId: 0,
    passengers: [],
    pnr,
    pnrTag: `${text('UserYourPnr') ?? ''}: `,
    tripType: text(key) ?? '',
    date: offerDay(from),
    takeOffHour: fields.DepartureTimes?.[0] ?? '',
    takeOffAirport: airportText(fields.Origins?.[0] ?? '', names),
    landOnHour: fields.ArrivalTimes?.at(-1) ?? '',
    landOnLater: from && until ? daysBetween(from, until) : undefined,
    landOnAirport: airportText(fields.Destinations?.at(-1) ?? '', names),
    airline: names.airline(airlineCode),
    airlineCode,
    logoUrl: URL_CLOUD_AIRLINE_BASE + airlineCode,
  };
}

const { DEPARTURE, RETURN, ALL } = AutomatedOfferSegmentType;
/** The flights of all offers of a change: each way once. */
export function FlightItemModel(
  offers: readonly Offer[],
  { products }: Pick<BasketModel, 'products'>,
  inputs: FlightInputs,
): readonly FlightPair[] {
  const ways: { there?: FlightPair; back?: FlightPair } = {};
  for (const offer of offers) {
    if (ways.there && ways.back) break;
    const { SegmentType, ReissueChanges = [] } = detailsOf<Change>(offer);
    const pnr = products.find(({ Id }) => Id === offer.ProductId)?.BookingCode;
    const pair = (at: number, key: string) => {
      const { Old, New } = ReissueChanges[at] ?? {};
      return (
        Old && {
          old: flightOf(Old, key, inputs, pnr),
          next: New && flightOf(New, 'AutomatedOfferReissueFlight', inputs),
        }
      );
    };
    if (SegmentType === ALL.id || SegmentType === DEPARTURE.id) ways.there = pair(0, 'FlightDeparture2') ?? ways.there;
    if (SegmentType === ALL.id || SegmentType === RETURN.id)
      ways.back = pair(SegmentType === ALL.id ? 1 : 0, 'FlightReturn') ?? ways.back;
  }
  return [ways.there, ways.back].flatMap((way) => way ?? []);
}

/** With its ticket's number and traveller, as the booking names them; none when nobody knows whose it is. */
export function withTicket(offer: Offer, basket?: Pick<BasketModel, 'products' | 'passengers'>): Offer | undefined {
  const tickets = basket?.products.find(({ Id }) => Id === offer.ProductId)?.Tickets;
  const ticket = tickets?.find(({ Id }) => Id === offer.ProductItemId);
  const person = ticket && basket?.passengers.find(({ Id }) => Id === ticket.PassengerId);
  if (!person) return offer.Data?.Yolcu ? offer : undefined;
  const Yolcu = `${person.FirstName ?? ''} ${person.LastName ?? ''}`;
  return { ...offer, Data: { ...offer.Data, Yolcu, TicketNo: ticket.TicketNumber ?? offer.Data?.TicketNo } };
}

/** "2 passengers:" and their names. */
export function passengersLine(passengers: BasketModel['passengers'], text: Lookup) {
  return {
    title: `${counted(text, passengers.length, 'FlightPassenger')}:`,
    names: passengers.map(({ FirstName, LastName }) => `${FirstName ?? ''} ${LastName ?? ''}`).join(', '),
  };
}

/** The price of the whole change, in the airline's currency; none before it is known. */
export function changePrice(offers: readonly Offer[]): Money | undefined {
  const [first] = offers;
  if (!first || !hasStatus(first, 'Prepared', 'Accepted', 'AcceptedAdoptedByCallCenter')) return;
  const prices = offers.map((offer) => detailsOf<Change>(offer));
  if (prices.some(({ Price }) => Price === undefined)) return;
  const sum = prices.reduce((all, { Price = 0 }) => all + Price, 0);
  return Money(sum, prices[0]!.ProviderCurrencyFixed ?? 'TRY');
}

/** All offers of a change as the one that the traveller sees. */
export function changeOffer(all: readonly Offer[], basket: BasketModel, inputs: FlightInputs) {
  const { text } = inputs;
  const offers = all.filter(isActive);
  const [first] = offers;
  if (!first) return;
  const isMixed =
    offers.some((one) => hasStatus(one, 'Prepared')) && offers.some((one) => hasStatus(one, 'AdoptedByCallCenter'));
  const isPrepared = hasStatus(first, 'Prepared');
  const tickets = offers.map(({ ProductItemId }) => ProductItemId);
  const ids = basket.products
    .flatMap(({ Tickets }) => Tickets)
    .flatMap(({ Id, PassengerId }) => (tickets.includes(Id) ? (PassengerId ?? []) : []));
  const slowest = offers.reduce((a, b) => (b.LastStatus < a.LastStatus ? b : a));
  const isAnswerable = !isMixed && (isPrepared || hasStatus(first, 'Waiting'));
  const price = isMixed ? undefined : changePrice(offers);
  const isUnpriced = isPrepared && !isMixed && !price;
  return {
    offer: first,
    offers,
    title: isPrepared ? 'AutomatedOfferNewReissueOfferCreated' : undefined,
    subtitle: isPrepared
      ? isUnpriced
        ? undefined
        : 'AutomatedOfferReissueOfferWaitingCustomerInteractionWarning'
      : InProgressOfferStatusList.includes(first.LastStatus)
        ? 'AutomatedOfferReissueOfferInProgress'
        : undefined,
    flights: FlightItemModel(offers, basket, inputs),
    passengers: basket.passengers.filter(({ Id }) => ids.includes(Id ?? 0)),
    price,
    status: isUnpriced ? (text('OffersNoAmount') ?? '') : statusText(slowest, 'Reissue', text),
    acceptBtn: isAnswerable && isPrepared && price ? 'FlightPayment' : undefined,
    declineBtn: isAnswerable ? (isPrepared ? 'AutomatedOfferDecline' : 'OffersWithdraw') : undefined,
  };
}
