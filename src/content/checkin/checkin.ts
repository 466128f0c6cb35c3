import dayjs from 'dayjs';
import type { BasketModel, FlightTicket } from '@/basket/flightBasket';
import { travellersWith } from '@/basket/flown';
import { isOfferable, TicketStatus } from '@/basket/statuses';
import { checkinPage } from '@/core/settings';

/** Who checks in: the values that an airline's page asks for. */
export interface Traveller {
  readonly pnr: string;
  readonly firstName: string;
  readonly surname: string;
  readonly ticketNumber?: string;
}
type Field = 'pnr' | 'firstName' | 'surname';
/** What each airline's form asks for. Some take it in their address, and one opens a page without a form. */
const airlines: { readonly [code: string]: readonly Field[] | 'address' | 'page' } = {
  TK: 'address',
  AJ: 'address',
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
/** Names come from outside: as JSON they are values in a script, whatever they hold. */
const quote = (value: string) =>
  JSON.stringify(value).replace(/[\u2028\u2029<]/g, (c) => `\\u${c.charCodeAt(0).toString(16).padStart(4, '0')}`);
const find = (selector: string) => `document.querySelector(${quote(selector)})`;

export function CheckinModel(airlineCode: string, traveller: Traveller): Checkin | undefined {
  const asks = airlines[airlineCode];
  if (!asks) return;
  const page = checkinPage(airlineCode);
  if (asks === 'page') return { ...traveller, url: page.url };
  if (asks === 'address') {
    const { surname, ticketNumber = '' } = traveller;
    const address = `surname=${encodeURIComponent(surname)}&ticketNo=${encodeURIComponent(ticketNumber)}`;
    return { ...traveller, url: `${page.url}#${address}` };
  }
  // Pages that keep their fields' values themselves hear of a change by its event alone
  const set = (field: Field) =>
    `f=${find(page[field])};if(f){Object.getOwnPropertyDescriptor(HTMLInputElement.prototype,'value').set.call(f,${quote(traveller[field])});f.dispatchEvent(new Event('input',{bubbles:true}));f.dispatchEvent(new Event('change',{bubbles:true}))}`;
  return {
    ...traveller,
    url: page.url,
    fillForm: `(function(){var f;${asks.map(set).join(';')}})()`,
    checkForm: `(function(){var f=${find(page.surname)};if(f)window.ReactNativeWebView.postMessage(f.value)})()`,
    submitForm: `(function(){var b=${find(page.submit)};if(b){b.disabled=false;b.click()}})()`,
  };
}

/** As airlines write names: capitals, most of them without their Turkish marks. */
const nameOf = (name?: string | null) =>
  (name ?? '')
    .replaceAll('i', 'I')
    .replaceAll('ı', 'I')
    .toUpperCase()
    .replace(/[ÖÜĞŞÇ]/g, (letter) => 'OUGSC'['ÖÜĞŞÇ'.indexOf(letter)]!);

const canCheckIn = (ticket: FlightTicket) => isOfferable(ticket) || ticket.TicketStatus === TicketStatus.Void.value;

/**
 * The next flight of a booking, of those with the code that was asked for while one of them is ahead; undefined when none
 * is left, or its airline has no page that we know.
 */
export function CheckinPageModel(
  { products, passengers }: BasketModel,
  code?: string,
  now = dayjs(),
): Checkin | undefined {
  const ahead = products
    .filter(({ Tickets }) => Tickets.some(canCheckIn))
    .flatMap((product) => product.Legs.flatMap(({ Segments }) => Segments.map((segment) => ({ product, segment }))))
    .filter(({ segment }) => !dayjs(segment.DepartureDate).isBefore(now));
  const own = ahead.filter(({ product }) => product.BookingCode?.toUpperCase() === code?.trim().toUpperCase());
  const [first, ...others] = own.length ? own : ahead;
  if (!first) return;
  const { product, segment } = others.reduce(
    (next, one) => (dayjs(one.segment.DepartureDate).isAfter(next.segment.DepartureDate) ? next : one),
    first,
  );
  // The contact may fly elsewhere by now, or not at all
  const people = travellersWith(product, passengers);
  const traveller = people.findLast(({ IsContact }) => IsContact) ?? people[0];
  const tickets = product.Tickets.filter(canCheckIn);
  const ticket = tickets.find(({ PassengerId }) => PassengerId === traveller?.Id) ?? tickets[0];
  return CheckinModel(segment.MarketingAirline ?? '', {
    pnr: (product.BookingCode ?? '').toUpperCase(),
    firstName: nameOf(traveller?.FirstName),
    surname: nameOf(traveller?.LastName),
    ticketNumber: ticket?.TicketNumber,
  });
}
