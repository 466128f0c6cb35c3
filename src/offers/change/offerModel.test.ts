import { AutomatedOfferStatus } from '@/basket/automatedOffers';
import type { BasketModel } from '@/basket/flightBasket';
import type { Offer } from '../offer';
import { withTicket } from './offerModel';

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

test('the history names the booking’s ticket and traveller; an offer of nobody is left out', () => {
  expect(withTicket(offer('{}'), basket)?.Data).toMatchObject({ TicketNo: '235-1', Yolcu: 'Ayşe Yılmaz' });
  expect(withTicket(offer('{}', 99), basket)).toBeUndefined();
});
