// Flight search replies in short notation, for tests and benchmarks.

const time = (clock: string) => {
  // `Date.UTC` counts months from 0, so 11 is December, and it carries hours above 23 into the
  // next day: "32:00" becomes 08:00 on 25 December.
  const [hours, minutes] = clock.split(':').map(Number);
  return Date.UTC(2026, 11, 24, hours, minutes);
};
/**
 * The first 19 characters, such as "2026-12-24T08:00:00", leave out the milliseconds and the "Z",
 * so the text names no time zone.
 */
const formatTime = (at: number) => new Date(at).toISOString().slice(0, 19);
/**
 * Hours don't wrap at 24, so 26 hours give "26:00"; 70 minutes give "01:10".
 */
const clock = (ms: number) =>
  [Math.floor(ms / 3_600_000), (ms / 60_000) % 60].map((part) => `${part}`.padStart(2, '0')).join(':');

interface LegFields {
  /** Kilograms; absent: no allowances. */
  readonly baggage?: number;
  readonly provider?: number;
  /**
   * Part of `TotalFare`, not added to it: a fare of 100 with a charge of 10 has a `BaseFare` of
   * 90.
   */
  readonly charge?: number;
}
/** "TK IST 08:00 ESB 09:10, TK ESB 10:00 ASR 11:10" on 24 December 2026; "32:00" is 08:00 the next day. */
export function createSampleLeg(flights: string, TotalFare: number, fields: LegFields = {}) {
  const { baggage, provider = 1, charge = 0 } = fields;
  const Segments = flights.split(', ').map((flight) => {
    // Single spaces must separate the words, as an extra one would shift the later fields. Airline
    // and departure also make the flight number: "TK" and "08:00" give "TK0800".
    const [airline = '', Origin = '', out = '', Destination = '', home = ''] = flight.split(' ');
    return {
      FlightNo: `${airline}${out.replace(':', '')}`,
      MarketingAirline: airline,
      OperatingAirline: airline,
      Origin,
      Destination,
      DepartureDate: formatTime(time(out)),
      ArrivalDate: formatTime(time(home)),
      BookingClass: 'Y',
      IsPromo: false,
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
          baggage === undefined ? [] : [{ PaxType: 'ADT', Unit: 'Kilograms' as const, Amount: baggage, PieceCount: 1 }],
      },
    };
  });
  // `split` returns at least one part, so both exist; for a single flight they are the same
  // object. The leg's duration runs from one to the other and so includes layovers: 08:00 to 11:10
  // is "03:10".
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
type SampleLeg = ReturnType<typeof createSampleLeg>;

/** A search result; with `back`, a round trip. */
export const createSampleItem = (outbound: readonly SampleLeg[], back?: readonly SampleLeg[], fields: object = {}) => ({
  Id: 'item',
  ReferenceId: 'reference',
  Currency: 'TRY',
  TripType: back ? 'RT' : 'OW',
  LegOptionsList: [{ Legs: outbound }, ...(back ? [{ Legs: back }] : [])],
  ...fields,
});
