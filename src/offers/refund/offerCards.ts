import dayjs from 'dayjs';
import { InProgressOfferStatusList } from '@/basket/automatedOffers';
import type { BasketModel, FlightTicket } from '@/basket/flightBasket';
import { TicketStatus } from '@/basket/statuses';
import { Money, showMoney, total } from '@/refdata/money';
import { type FlightInputs, flightsOf, type OfferFlights, offerDay } from '../flights';
import { answerBy, detailsOf, hasStatus, isActive, type Offer } from '../offer';
import { OfferPassenger } from '../passengers';
import { statusText } from '../statusText';

interface Row {
  readonly title: string;
  readonly value: string;
}
/** A ticket for which a refund was asked, and how far that is. */
export interface RefundOfferCard {
  readonly offer: Offer;
  readonly passenger?: OfferPassenger;
  readonly flights?: OfferFlights;
  readonly status: string;
  readonly paidPrice?: Row;
  readonly refundDate: Row;
  readonly refundPrice?: Row;
  /** Until when it can be accepted. */
  readonly answerBy?: Row;
  /** Keys of texts. */
  readonly declineBtn?: string;
  readonly acceptBtn?: string;
}
interface Refund {
  readonly CustomerTotalFare: number;
  readonly CustomerCurrency: string;
}

/** What a ticket has cost in all. A changed one tells the change alone: those that it replaced were paid too. */
function paidFor(ticket: FlightTicket, { products, chargeCurrency = '' }: BasketModel): Money | undefined {
  const before = products
    .flatMap(({ Tickets }) => Tickets)
    .filter(
      ({ TicketNumber, TicketStatus: status }) =>
        status === TicketStatus.BookingToReissue.value && !!TicketNumber && TicketNumber === ticket.TicketNumber,
    );
  const parts = [...new Set([ticket, ...before])].map(({ PriceSummary: { TotalChargeAmount, ChargeCurrency } }) =>
    TotalChargeAmount === undefined ? undefined : Money(TotalChargeAmount, ChargeCurrency ?? chargeCurrency),
  );
  const isInOne = new Set(parts.map((part) => part?.currency)).size === 1;
  return isInOne ? total(parts) : undefined;
}

const priced = ['Prepared', 'Accepted', 'AcceptedAdoptedByCallCenter'] as const;

function buttonsOf(offer: Offer, isAnswerable: boolean, isPriced: boolean) {
  if (!isAnswerable) return {};
  if (hasStatus(offer, 'Waiting')) return { declineBtn: 'OffersWithdraw' };
  if (!hasStatus(offer, 'Prepared')) return {};
  return { acceptBtn: isPriced ? 'OffersAccept' : undefined, declineBtn: 'AutomatedOfferDecline' };
}

function cardOf(offer: Offer, basket: BasketModel, isAnswerable: boolean, inputs: FlightInputs): RefundOfferCard {
  const { text } = inputs;
  const { ProductId, ProductItemId, Data, EntryDate = offer.LastModifiedDate } = offer;
  const row = (key: string, value: string, colon = ''): Row => ({ title: (text(key) ?? '') + colon, value });
  const product = basket.products.find(({ Id }) => Id === ProductId);
  const ticket = product?.Tickets.find(({ Id }) => Id === ProductItemId);
  const traveller = basket.passengers.find(({ Id }) => Id === ticket?.PassengerId);
  // Of two ways in one ticket the first is the way there
  const isDeparture = product?.Legs.length !== 1 || Data?.Segmentler !== 'Return';
  const paid = ticket && paidFor(ticket, basket);
  const { CustomerTotalFare: refund, CustomerCurrency = '' } = detailsOf<Refund>(offer);
  return {
    offer,
    passenger: product && traveller && OfferPassenger(traveller, [product], text),
    flights:
      product &&
      flightsOf(
        product.Legs.map((leg) => ({ product, leg, isDeparture })),
        inputs,
      ),
    status:
      refund === undefined && hasStatus(offer, 'Prepared')
        ? (text('OffersNoAmount') ?? '')
        : statusText(offer, 'Refund', text),
    paidPrice:
      paid && !hasStatus(offer, 'Waiting', 'AdoptedByCallCenter')
        ? row('AutomatedOfferTicketCustomerAmount', showMoney(paid))
        : undefined,
    refundDate: row('MasterDate', offerDay(dayjs(EntryDate).format('YYYY-MM-DD')), ':'),
    refundPrice:
      refund !== undefined && hasStatus(offer, ...priced)
        ? row('AutomatedOfferTicketRefundAmount', showMoney(Money(refund, CustomerCurrency)))
        : undefined,
    answerBy: hasStatus(offer, 'Prepared') ? row('OffersAnswerBy', answerBy(offer)) : undefined,
    ...buttonsOf(offer, isAnswerable, refund !== undefined),
  };
}

/** What is under way for a booking, and what stands above it. */
export function refundOffers(offers: readonly Offer[], basket: BasketModel, inputs: FlightInputs) {
  // Those that wait for the traveller come first, whatever became of the others
  const waits = (offer: Offer) => Number(hasStatus(offer, 'Prepared'));
  const open = offers.filter(isActive).sort((a, b) => waits(b) - waits(a));
  const [first] = open;
  const isPrepared = !!first && hasStatus(first, 'Prepared');
  // All of a demand are answered together, once the agency is through
  const isAnswerable = !(
    open.some((one) => hasStatus(one, 'Prepared')) && open.some((one) => hasStatus(one, 'AdoptedByCallCenter'))
  );
  return {
    title: isPrepared ? 'AutomatedOfferNewOfferCreated' : undefined,
    subtitle: isPrepared
      ? 'AutomatedOfferRefundOfferWaitingCustomerInteractionWarning'
      : first && InProgressOfferStatusList.includes(first.LastStatus)
        ? 'AutomatedOfferRefundOfferInProgress'
        : undefined,
    cards: open.map((offer) => cardOf(offer, basket, isAnswerable, inputs)),
  };
}
