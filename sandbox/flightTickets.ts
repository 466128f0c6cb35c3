import { randomInt } from 'node:crypto';
import { type Booking, changeState } from './bookings';
import { type InLanguages, inLanguage } from './content/language';
import { reduceEarnedPoints } from './earnedPoints';
import { getFlight } from './flightBasket';
import { applyDiscount, type Leg, type Ticket, updateTotals } from './flightProducts';
import { roundToCents } from './money';
import { seededRandom } from './seededRandom';

const meals: Readonly<Record<string, InLanguages>> = {
  SNAK: { tr: 'Sandviç', en: 'Sandwich', de: 'Sandwich' },
  HOT: { tr: 'Sıcak yemek', en: 'Hot meal', de: 'Warme Mahlzeit' },
};
/** Seats and meals, if the package has them. */
function addExtras(leg: Leg, tickets: readonly Ticket[], language: string) {
  const chosen = leg.FlightPackageDetails.find(({ IsSelected }) => IsSelected);
  const meal = meals[`${chosen?.MealInfo?.MealCode}`];
  if (!chosen?.CustomSeat) return;
  leg.Segments = leg.Segments.map((segment) => {
    const row = 4 + Math.floor(seededRandom('row', segment.FlightNo, segment.DepartureDate)() * 22);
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
/** Marks the booking as paid, too. */
export function issueTickets(booking: Booking, language: string) {
  changeState(booking, 'paid');
  const { products } = getFlight(booking);
  const own = products.filter(({ FlightStatus }) => FlightStatus !== 'ReservationCanceled');
  const tickets = own.flatMap(({ Tickets }) => Tickets);
  const findLine = (wanted: string) => booking.lines.find(({ label }) => label === wanted);
  applyDiscount(tickets, -(findLine('code')?.amount ?? 0));
  for (const ticket of tickets) {
    const { PriceSummary } = ticket;
    if (findLine('refundInsurance'))
      PriceSummary.TotalFare = roundToCents(PriceSummary.TotalFare + PriceSummary.RefundInsurancePrice);
    ticket.TicketStatus = 'Booking';
    ticket.TicketNumber = `235-${randomInt(1e9, 1e10)}`;
  }
  for (const product of own) {
    product.FlightStatus = 'Booking';
    updateTotals(product);
    for (const leg of product.Legs) addExtras(leg, product.Tickets, language);
  }
  reduceEarnedPoints(booking);
}
