/*
 * Calculates a price for travel insurance and later presents it as a policy of the booking.
 * `quoteInsurance` stores its price in the booking's offers, where each new quote replaces the
 * last. `getInsurances` reads that offer until the booking has a paid insurance line, which then
 * takes precedence.
 */
import type { Call, HttpResponse } from './api';
import type { Booking, Person } from './bookings';
import { inLanguage } from './content/language';
import { insurance } from './content/notices';
import { type Money, roundToCents } from './money';
import { findActiveBooking } from './sessionBookings';

interface Insured {
  readonly [name: string]: unknown;
}
export interface QuoteForm {
  readonly BeginDate?: string;
  readonly EndDate?: string | null;
  readonly LanguageCode?: string;
  readonly IsFlightDomestic?: boolean;
  readonly FlightInformation?: readonly object[] | null;
  readonly InsuredPassengers?: readonly Insured[];
}
const day = 86_400_000;
/**
 * Requires at least one digit from 1 to 9, so a missing number or one made up only of zeros
 * doesn't qualify.
 */
const isInsurable = ({ CitizenNo = '' }: Person) => /[1-9]/.test(CitizenNo);

/** Quotes travel insurance for the session's booking. A payment with insurance then charges this price. */
export function quoteInsurance(call: Call<QuoteForm>): HttpResponse {
  const {
    BeginDate = '',
    EndDate,
    LanguageCode,
    IsFlightDomestic,
    FlightInformation,
    InsuredPassengers = [],
  } = call.body;
  const count = InsuredPassengers.length;
  // There may be no active booking; the quote is then still returned but not kept.
  const booking = findActiveBooking(call);
  if (!count) {
    // An empty passenger list withdraws the earlier quote and leaves the booking's other offers in
    // place.
    if (booking) booking.offers = { ...booking.offers, travelInsurance: undefined };
    return {};
  }
  // Part days are rounded up: from 1 May 10:00 to 3 May 12:00 counts as 3 days. Without an end
  // date it is 1 day.
  const days = EndDate ? Math.max(1, Math.ceil((Date.parse(EndDate) - Date.parse(BeginDate)) / day)) : 1;
  const isAbroad = !!FlightInformation && !IsFlightDomestic;
  // For two people and 3 days this gives 2 × (4 + 3.75) = 15.50 EUR abroad, or 2 × (45 + 22.50) =
  // 135 TRY within the country.
  const quote: Money = isAbroad
    ? { amount: roundToCents(count * (4 + 1.25 * days)), currency: 'EUR' }
    : { amount: roundToCents(count * (45 + 7.5 * days)), currency: 'TRY' };
  if (booking) booking.offers = { ...booking.offers, travelInsurance: quote };
  const { declarations, title, categories } = inLanguage(insurance, LanguageCode);
  // InsuredCount comes from the request, but the names come from the booking's insurable
  // travellers, so the two can differ.
  return {
    body: {
      ChargeAmount: quote.amount,
      ChargeCurrency: quote.currency,
      InsuredCount: count,
      DynamicContent: {
        ProductInformation: { Declaration: { a: declarations[0], b: declarations[1], c: declarations[2] } },
        InsuredPassengers: (booking?.travellers ?? [])
          .filter(isInsurable)
          .map(({ FirstName, LastName }) => ({ FirstName, LastName })),
        PopUpInformation: {
          PopUpHeader: title,
          DynamicPopUpInformationContent: {
            DynamicPopUpInformationCategories: categories.map((category) => ({
              DynamicCategoryHeader: category.title,
              DynamicCategoryContentList: category.items.map(([cover, amount]) => ({
                DynamicCategoryContentHeader: cover,
                DynamicCategoryContentAmount: amount,
              })),
            })),
          },
        },
      },
    },
  };
}

const [Candidate, Issued, Refunded] = [2, 4, 5];
/** Selected with the reservation, issued after the payment. */
export function getInsurances({ id, state, lines, offers, travellers, isInsured, currency }: Booking) {
  const bought = lines.find(({ label }) => label === 'travelInsurance');
  // A quote alone isn't enough: the booking must also be marked as insured. Once paid, a later
  // quote no longer affects the price.
  const price = bought ?? (isInsured ? offers.travelInsurance : undefined);
  if (!price) return [];
  // There is one policy for the whole booking. Its Id is derived from the booking's, so booking
  // 1234 has policy 1001234, and each passenger refers to the same number. The policy counts as
  // refunded only when the booking is completely refunded.
  return [
    {
      Id: id + 1_000_000,
      BasketId: id,
      IsSelected: true,
      ChargeAmount: price.amount,
      ChargeCurrency: price.currency,
      CustomerCurrency: currency,
      PolicyNumber: bought ? `SS${id}` : null,
      PolicyStatus: !bought ? Candidate : state === 'refunded' ? Refunded : Issued,
      Passengers: travellers.map((one, at) => ({
        Id: at + 1,
        BasketId: id,
        InsuranceProductId: id + 1_000_000,
        PassengerId: one.Id,
        IsValid: isInsurable(one),
      })),
    },
  ];
}
