import { AutomatedOfferStatus } from '@/basket/automatedOffers';
import type { BasketModel } from '@/basket/flightBasket';
import type { Offer } from '../offer';
import { addTicket, createChangeOffer } from './offerModel';

const text = (key: string) => key;
const inputs = { text, names: { airline: text, airport: text, city: text } };
const basket = {
  products: [{ Id: 1, BookingCode: 'A', Tickets: [{ Id: 10, PassengerId: 5, TicketNumber: '235-1' }] }],
  passengers: [{ Id: 5, FirstName: 'Ayşe', LastName: 'Yılmaz' }],
} as unknown as BasketModel;
const offer = (details: string, ticket = 10) =>
  ({
    LastStatus: AutomatedOfferStatus.Prepared.id,
    ProductId: 1,
    ProductItemId: ticket,
    Data: { [ticket]: details },
  }) as unknown as Offer;

test.each(['2027-01-25', '2027.01.25', '25.01.2027'])('formats the offer date %s', (day) => {
  const leg = { DepartureDates: [day], ArrivalDates: ['2027-01-26'] };
  const details = JSON.stringify({ SegmentType: 1, ReissueChanges: [{ Old: leg, New: leg }] });
  const [pair] = createChangeOffer([offer(details)], basket, inputs)!.flights;
  expect(pair?.next).toMatchObject({ date: 'Mon 25 Jan 2027', landOnLater: 1 });
  expect(pair?.old.date).toBe('Mon 25 Jan 2027');
});

test('shows no date if the offer has none', () => {
  const details = JSON.stringify({ SegmentType: 1, ReissueChanges: [{ Old: {}, New: {} }] });
  expect(createChangeOffer([offer(details)], basket, inputs)!.flights[0]?.old.date).toBe('');
});

test('a change can be paid if it costs 0, but not without a price or with prices in two currencies', () => {
  expect(
    createChangeOffer([offer('{"Price":0,"ProviderCurrencyFixed":"TRY"}')], basket, inputs)?.acceptBtn,
  ).toBeDefined();
  const noAmount = { acceptBtn: undefined, subtitle: undefined, status: 'OffersNoAmount' };
  expect(createChangeOffer([offer('{')], basket, inputs)).toMatchObject(noAmount);
  const prices = ['TRY', 'EUR'].map((ProviderCurrencyFixed) =>
    offer(JSON.stringify({ Price: 9, ProviderCurrencyFixed })),
  );
  expect(createChangeOffer(prices, basket, inputs)).toMatchObject(noAmount);
});

test('the history shows ticket and passenger, and skips offers for unknown tickets', () => {
  expect(addTicket(offer('{}'), basket)?.Data).toMatchObject({ TicketNo: '235-1', Yolcu: 'Ayşe Yılmaz' });
  expect(addTicket(offer('{}', 99), basket)).toBeUndefined();
});
