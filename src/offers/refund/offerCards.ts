import { InProgressOfferStatusList } from '@/basket/automatedOffers';
import type { BasketModel } from '@/basket/flightBasket';
import { Money, showPrice } from '@/refdata/money';
import { type FlightInputs, flightsOf, localDay, type OfferFlights } from '../flights';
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

const priced = ['Prepared', 'Accepted', 'AcceptedAdoptedByCallCenter'] as const;

function buttonsOf(offer: Offer, isAnswerable: boolean) {
  if (!isAnswerable) return {};
  if (hasStatus(offer, 'Waiting')) return { declineBtn: 'OffersWithdraw' };
  return hasStatus(offer, 'Prepared') ? { acceptBtn: 'MasterConfirm', declineBtn: 'AutomatedOfferDecline' } : {};
}

function cardOf(offer: Offer, basket: BasketModel, isAnswerable: boolean, inputs: FlightInputs): RefundOfferCard {
  const { text } = inputs;
  const { ProductId, ProductItemId, Data, EntryDate } = offer;
  const row = (key: string, value: string, colon = ''): Row => ({ title: (text(key) ?? '') + colon, value });
  const product = basket.products.find(({ Id }) => Id === ProductId);
  const ticket = product?.Tickets.find(({ Id }) => Id === ProductItemId);
  const traveller = basket.passengers.find(({ Id }) => Id === ticket?.PassengerId);
  // Of two ways in one ticket the first is the way there
  const isDeparture = product?.Legs.length !== 1 || Data?.Segmentler !== 'Return';
  const { TotalChargeAmount = 0, ChargeCurrency } = ticket?.PriceSummary ?? {};
  const { CustomerTotalFare = 0, CustomerCurrency = '' } = detailsOf<Refund>(offer);
  const paidIn = ChargeCurrency ?? basket.chargeCurrency ?? '';
  return {
    offer,
    passenger: product && traveller && OfferPassenger(traveller, [product], text),
    flights:
      product &&
      flightsOf(
        product.Legs.map((leg) => ({ product, leg, isDeparture })),
        inputs,
      ),
    status: statusText(offer, 'Refund', text),
    paidPrice: hasStatus(offer, 'Waiting', 'AdoptedByCallCenter')
      ? undefined
      : row('AutomatedOfferTicketCustomerAmount', showPrice(Money(TotalChargeAmount, paidIn))),
    refundDate: row('MasterDate', localDay(EntryDate), ':'),
    refundPrice: hasStatus(offer, ...priced)
      ? row('AutomatedOfferTicketRefundAmount', showPrice(Money(CustomerTotalFare, CustomerCurrency)))
      : undefined,
    answerBy: hasStatus(offer, 'Prepared') ? row('OffersAnswerBy', answerBy(offer)) : undefined,
    ...buttonsOf(offer, isAnswerable),
  };
}

/** What is under way for a booking, and what stands above it. */
export function refundOffers(offers: readonly Offer[], basket: BasketModel, inputs: FlightInputs) {
  const open = offers.filter(isActive);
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
