// Replies of the flight search, written short, for tests and measurements.

const time = (clock: string) => {
  const [hours, minutes] = clock.split(':').map(Number);
  return Date.UTC(2026, 11, 24, hours, minutes);
};
const written = (at: number) => new Date(at).toISOString().slice(0, 19);
const clock = (ms: number) =>
  [Math.floor(ms / 3_600_000), (ms / 60_000) % 60].map((part) => `${part}`.padStart(2, '0')).join(':');

interface More {
  /** Kilograms; none for a flight without allowances. */
  readonly baggage?: number;
  readonly provider?: number;
  readonly charge?: number;
  readonly isPromo?: boolean;
}
/** "TK IST 08:00 ESB 09:10, TK ESB 10:00 ASR 11:10", on 24 December 2026; "32:00" is 8 o'clock the day after. */
export function legReply(flights: string, TotalFare: number, more: More = {}) {
  const { baggage, provider = 1, charge = 0, isPromo = false } = more;
  const Segments = flights.split(', ').map((flight) => {
    const [airline = '', Origin = '', out = '', Destination = '', home = ''] = flight.split(' ');
    return {
      FlightNo: `${airline}${out.replace(':', '')}`,
      MarketingAirline: airline,
      OperatingAirline: airline,
      Origin,
      Destination,
      DepartureDate: written(time(out)),
      ArrivalDate: written(time(home)),
      BookingClass: 'Y',
      IsPromo: isPromo,
      AvailableSeats: 9,
      IsSelfTransfer: false,
      RouteLegId: 1,
      Details: {
        CabinClass: 0,
        Class: 'Economy',
        Duration: clock(time(home) - time(out)),
        IsMealServed: true,
        Aircraft: { Name: 'Airbus A321neo', BodyType: 'Narrow' },
        BaggageAllowance:
          baggage === undefined
            ? []
            : [{ PaxType: 'ADT', Unit: 'Kilograms' as const, Amount: baggage, PieceCount: 1, Dimension: null }],
      },
    };
  });
  const [first, last] = [Segments[0]!, Segments.at(-1)!];
  return {
    Id: flights,
    ReferenceId: `${provider}`,
    TripType: 'OW',
    Origin: first.Origin,
    Destination: last.Destination,
    Currency: 'TRY',
    Duration: clock(Date.parse(last.ArrivalDate) - Date.parse(first.DepartureDate)),
    DepartureDate: first.DepartureDate,
    ArrivalDate: last.ArrivalDate,
    ProviderId: provider,
    IsZelviLeg: false,
    PriceSummary: {
      BaseFare: TotalFare - charge,
      Tax: 0,
      ServiceCharge: charge,
      TotalFare,
      Discount: 0,
      LoyaltyPoints: 10,
      ScDiscountMultiplier: 0.5,
    },
    Segments,
  };
}
type LegReply = ReturnType<typeof legReply>;

/** An item with legs there and, for a round trip, back. */
export const itemReply = (there: readonly LegReply[], back?: readonly LegReply[], more: object = {}) => ({
  Id: 'item',
  ReferenceId: 'reference',
  Currency: 'TRY',
  TripType: back ? 'RT' : 'OW',
  LegOptionsList: [{ Legs: there }, ...(back ? [{ Legs: back }] : [])],
  ...more,
});
