import type { BasketModel, FlightTicket } from '@/basket/flightBasket';
import { canRefundOrChange, TicketStatus } from '@/basket/statuses';
import { getProductTravellers } from '@/basket/ticketState';
import { getLocalTime, hasDeparted, mayStillDepart } from '@/core/day';
import { isSameId } from '@/core/reply';
import { getCheckinPage } from '@/core/settings';

/** The passenger data that airline pages ask for. */
export interface Traveller {
  readonly pnr: string;
  readonly firstName: string;
  readonly surname: string;
  readonly ticketNumber?: string;
}
type Field = 'pnr' | 'firstName' | 'surname';
/** The fields of each airline's form. 'url': passed in the URL; 'page': no form. */
const airlines: { readonly [code: string]: readonly Field[] | 'url' | 'page' } = {
  TK: 'url',
  AJ: 'url',
  PC: ['pnr', 'surname'],
  XQ: ['pnr', 'firstName', 'surname'],
  '8Q': ['pnr', 'firstName', 'surname'],
  KK: ['pnr', 'surname'],
  QR: ['pnr', 'surname'],
  EY: ['pnr', 'surname'],
  LH: ['pnr', 'firstName', 'surname'],
  EK: ['pnr', 'surname'],
  JU: ['pnr', 'surname'],
  SU: ['pnr', 'surname'],
  A3: ['pnr', 'surname'],
  BA: 'page',
};

export interface Checkin extends Traveller {
  readonly url: string;
  /** Scripts for the airline's page. */
  readonly fillForm?: string;
  readonly checkForm?: string;
  readonly submitForm?: string;
}
/** Encodes user input as JSON to prevent script injection. */
const quote = (value: string) =>
  JSON.stringify(value).replace(/[\u2028\u2029<]/g, (c) => `\\u${c.charCodeAt(0).toString(16).padStart(4, '0')}`);
const createQuery = (selector: string) => `document.querySelector(${quote(selector)})`;

export function CheckinModel(airlineCode: string, traveller: Traveller): Checkin | undefined {
  const requiredFields = airlines[airlineCode];
  if (!requiredFields) return;
  const page = getCheckinPage(airlineCode);
  if (requiredFields === 'page') return { ...traveller, url: page.url };
  if (requiredFields === 'url') {
    const { surname, ticketNumber = '' } = traveller;
    const fragment = `surname=${encodeURIComponent(surname)}&ticketNo=${encodeURIComponent(ticketNumber)}`;
    return { ...traveller, url: `${page.url}#${fragment}` };
  }
  // Native setter and events, so that controlled inputs notice the change
  const createFillScript = (field: Field) =>
    `f=${createQuery(page[field])};if(f){Object.getOwnPropertyDescriptor(HTMLInputElement.prototype,'value').set.call(f,${quote(traveller[field])});f.dispatchEvent(new Event('input',{bubbles:true}));f.dispatchEvent(new Event('change',{bubbles:true}))}`;
  return {
    ...traveller,
    url: page.url,
    fillForm: `(function(){var f;${requiredFields.map(createFillScript).join(';')}})()`,
    checkForm: `(function(){var f=${createQuery(page.surname)};if(f)window.ReactNativeWebView.postMessage(f.value)})()`,
    submitForm: `(function(){var b=${createQuery(page.submit)};if(b){b.disabled=false;b.click()}})()`,
  };
}

/** Upper-cases a name and replaces Turkish letters, except İ. */
const formatAirlineName = (name = '') =>
  name
    .replaceAll('i', 'I')
    .replaceAll('ı', 'I')
    .toUpperCase()
    .replace(/[ÖÜĞŞÇ]/g, (letter) => 'OUGSC'['ÖÜĞŞÇ'.indexOf(letter)]!);

const canCheckIn = (ticket: FlightTicket) =>
  canRefundOrChange(ticket) || ticket.TicketStatus === TicketStatus.Void.value;

/**
 * The check-in page for the next flight, preferably one with the given code. Undefined without a future flight or a
 * known page.
 */
export function CheckinPageModel(
  { products, passengers }: BasketModel,
  code?: string,
  now = new Date(),
): Checkin | undefined {
  const flights = products
    .filter(({ Tickets }) => Tickets.some(canCheckIn))
    .flatMap((product) => product.Legs.flatMap(({ Segments }) => Segments.map((segment) => ({ product, segment }))));
  const upcoming = flights.filter(({ segment }) => !hasDeparted(segment.DepartureDate, getLocalTime(now)));
  const ahead = upcoming.length
    ? upcoming
    : flights.filter(({ product, segment }) => mayStillDepart(segment.DepartureDate, product.IsTurkishDomestic, now));
  const own = ahead.filter(({ product }) => product.BookingCode?.toUpperCase() === code?.trim().toUpperCase());
  const [first, ...others] = own.length ? own : ahead;
  if (!first) return;
  const { product, segment } = others.reduce(
    (next, one) => (one.segment.DepartureDate > next.segment.DepartureDate ? next : one),
    first,
  );
  // The contact may no longer be on this flight
  const travellers = getProductTravellers(product, passengers);
  const traveller = travellers.findLast(({ IsContact }) => IsContact) ?? travellers[0];
  const tickets = product.Tickets.filter(canCheckIn);
  const ticket = tickets.find(({ PassengerId }) => isSameId(PassengerId, traveller?.Id)) ?? tickets[0];
  return CheckinModel(segment.MarketingAirline, {
    pnr: (product.BookingCode ?? '').toUpperCase(),
    firstName: formatAirlineName(traveller?.FirstName),
    surname: formatAirlineName(traveller?.LastName),
    ticketNumber: ticket?.TicketNumber,
  });
}
