import { randomInt } from 'node:crypto';
import { type Booking, move } from './bookings';
import { chance } from './chance';
import { type InLanguages, inLanguage } from './content/language';
import { earnForMoney } from './earned';
import { flightOf } from './flightBasket';
import { type Leg, lower, sumUp, type Ticket } from './flightProducts';
import { cents } from './money';

const meals: Readonly<Record<string, InLanguages>> = {
  SNAK: { tr: 'Sandviç', en: 'Sandwich', de: 'Sandwich' },
  HOT: { tr: 'Sıcak yemek', en: 'Hot meal', de: 'Warme Mahlzeit' },
};
/** Seats and meals, where the fare package has them. */
function addExtras(leg: Leg, tickets: readonly Ticket[], language: string) {
  const chosen = leg.FlightPackageDetails.find(({ IsSelected }) => IsSelected);
  const meal = meals[`${chosen?.MealInfo?.MealCode}`];
  if (!chosen?.CustomSeat) return;
  leg.Segments = leg.Segments.map((segment) => {
    const row = 4 + Math.floor(chance('row', segment.FlightNo, segment.DepartureDate)() * 22);
    const FlightAdditionalInfos = tickets
      .filter(({ PaxType }) => PaxType !== 2)
      .map(({ PassengerId = 0 }, at) => ({
        PassengerId,
        SeatInfo: { Number: `${row + Math.floor(at / 6)}${'ABCDEF'[at % 6]}` },
        CateringInfo: meal ? { MealName: inLanguage(meal, language) } : null,
      }));
    return { ...segment, FlightAdditionalInfos };
  });
}
/** What is reserved and paid becomes tickets. */
export function issueTickets(booking: Booking, language: string) {
  move(booking, 'paid');
  const { products } = flightOf(booking);
  const own = products.filter(({ FlightStatus }) => FlightStatus !== 'ReservationCanceled');
  const tickets = own.flatMap(({ Tickets }) => Tickets);
  const lineOf = (wanted: string) => booking.lines.find(({ label }) => label === wanted);
  lower(tickets, -(lineOf('code')?.amount ?? 0));
  for (const ticket of tickets) {
    const { PriceSummary } = ticket;
    if (lineOf('refundInsurance'))
      PriceSummary.TotalFare = cents(PriceSummary.TotalFare + PriceSummary.RefundInsurancePrice);
    ticket.TicketStatus = 'Booking';
    ticket.TicketNumber = `235-${randomInt(1e9, 1e10)}`;
  }
  for (const product of own) {
    product.FlightStatus = 'Booking';
    sumUp(product);
    for (const leg of product.Legs) addExtras(leg, product.Tickets, language);
  }
  earnForMoney(booking);
}
