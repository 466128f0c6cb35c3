import type { BasketModel } from '@/basket/flightBasket';
import { CheckinModel, CheckinPageModel } from './checkin';

const now = new Date('2026-12-23T12:00');
const product = (BookingCode: string, MarketingAirline: string, DepartureDate: string) => ({
  BookingCode,
  Legs: [{ Segments: [{ MarketingAirline, DepartureDate }] }],
  Tickets: [
    { TicketNumber: '1', TicketStatus: 'Refunded' },
    { TicketNumber: '235-2', TicketStatus: 'Booking' },
  ],
});
const basket = (products: readonly object[], FirstName = 'Çağlar', LastName = 'Öztürk-Şen') =>
  ({
    products,
    passengers: [{ FirstName: 'Ece' }, { FirstName, LastName, IsContact: true }],
  }) as unknown as BasketModel;

test('picks the next flight and spells names like airlines', () => {
  const bought = basket([
    product('later1', 'PC', '2026-12-30T08:00:00'),
    product('gone01', 'LH', '2026-12-23T11:59:00'),
    product('next01', 'TK', '2026-12-24T08:00:00'),
  ]);
  expect(CheckinPageModel(bought, undefined, now)).toMatchObject({
    pnr: 'NEXT01',
    firstName: 'CAGLAR',
    surname: 'OZTURK-SEN',
    url: expect.stringMatching(/checkin\/TK#surname=OZTURK-SEN&ticketNo=235-2$/),
  });
  expect(CheckinPageModel(basket([product('a', 'PC', '2026-12-24')], 'ılgaz', 'İnce'), undefined, now)).toMatchObject({
    firstName: 'ILGAZ',
    surname: 'İNCE',
  });
  // Not every page decodes "+" as a space
  expect(
    CheckinPageModel(basket([product('a', 'TK', '2026-12-24')], 'Ada', "O'Neill & Ak"), undefined, now)?.url,
  ).toMatch(/#surname=O'NEILL%20%26%20AK&ticketNo=235-2$/);
  // A booking code selects its flight, unless that has departed
  expect(CheckinPageModel(bought, 'Later1', now)).toMatchObject({ pnr: 'LATER1', url: expect.stringContaining('PC') });
  expect(CheckinPageModel(bought, 'gone01', now)).toMatchObject({ pnr: 'NEXT01' });
  expect(CheckinPageModel(basket([product('a', 'ZZ', '2026-12-24')]), undefined, now)).toBeUndefined();
  expect(CheckinPageModel(basket([product('a', 'PC', '2026-12-21')]), undefined, now)).toBeUndefined();
});

test('the last flight may still leave in another time zone', () => {
  const last = product('last', 'TK', '2026-12-23T11:00:00');
  expect(CheckinPageModel(basket([last]), undefined, now)).toMatchObject({ pnr: 'LAST' });
  const tomorrow = product('next', 'TK', '2026-12-24T15:00:00');
  expect(CheckinPageModel(basket([last, tomorrow]), undefined, now)).toMatchObject({ pnr: 'NEXT' });
});

test('never checks in with changed or refunded tickets', () => {
  const flights = (code: string, ...tickets: readonly (readonly [id: number, status: string])[]) => ({
    ...product(code, 'TK', '2026-12-24'),
    Tickets: tickets.map(([PassengerId, TicketStatus]) => ({
      PassengerId,
      TicketStatus,
      TicketNumber: `${code}-${PassengerId}`,
    })),
  });
  const passengers = ['ADA', 'CEM'].map((LastName, at) => ({ Id: `${at + 1}`, LastName, IsContact: !at }));
  const checkin = (...products: readonly object[]) =>
    CheckinPageModel({ products, passengers } as unknown as BasketModel, undefined, now);
  const old = flights('old', [1, 'BookingToReissue'], [2, 'Booking']);
  expect(checkin(old)).toMatchObject({ surname: 'CEM', ticketNumber: 'old-2' });
  const gone = flights('gone', [1, 'BookingToReissue'], [2, 'Refunded']);
  expect(checkin(flights('new', [1, 'Reissue']), gone)).toMatchObject({ pnr: 'NEW', ticketNumber: 'new-1' });
  const both = flights('both', [2, 'Booking'], [1, 'Booking']);
  expect(checkin(both)).toMatchObject({ surname: 'ADA', ticketNumber: 'both-1' });
});

test('escapes names in scripts for the airline page', () => {
  const surname = `O'NEILL"</script>\u2028;window.isHacked=true;//`;
  const checkin = CheckinModel('PC', { pnr: 'ABC123', firstName: 'X', surname })!;
  const fields: { [selector: string]: { value?: string; dispatchEvent: () => void; click?: () => void } } = {};
  let pressed = 0;
  const document = {
    querySelector: (selector: string) => {
      fields[selector] ??= { dispatchEvent: () => undefined, click: () => (pressed += 1) };
      return fields[selector];
    },
  };
  const said: string[] = [];
  const window = { ReactNativeWebView: { postMessage: (text: string) => said.push(text) }, isHacked: false };
  class HTMLInputElement {
    set value(typed: string) {
      Object.defineProperty(this, 'value', { value: typed, configurable: true });
    }
  }
  class Event {}
  const run = (script = '') =>
    new Function('window', 'document', 'HTMLInputElement', 'Event', script)(window, document, HTMLInputElement, Event);
  run(checkin.fillForm);
  run(checkin.checkForm);
  run(checkin.submitForm);
  expect([said, window.isHacked, pressed]).toEqual([[surname], false, 1]);
  expect(fields['[name=pnr]']?.value).toBe('ABC123');
  expect(fields['[name=firstName]']).toBeUndefined();
});
