import { FlightSegment, type SegmentReply } from '@/basket/segment';
import { getBaggageTextAsNotPieces, getMinBaggageAmount, leastBaggage, minutesIn } from '@/basket/segmentDetails';
import { clock } from '@/core/day';
import { counted, type Lookup } from '@/core/dictionary';
import type { FlightSearchCriteria } from '@/criteria/flightSearch';

type Id = string | number;

export interface FlightLegPriceSummary {
  readonly BaseFare?: number;
  readonly Tax?: number;
  readonly ServiceCharge?: number;
  readonly TotalFare?: number;
  readonly Discount?: number;
  readonly LoyaltyPoints?: number;
  /** The share of two flights' service charges that is saved when they are bought together. */
  readonly ScDiscountMultiplier: number;
}
/** The flights of one direction. */
export interface Leg {
  readonly Id: Id;
  readonly ReferenceId: Id;
  readonly TripType: string;
  readonly Origin: string;
  readonly Destination: string;
  readonly Currency: string;
  /** "02:15" */
  readonly Duration: string;
  readonly DurationInMin: number;
  /** The airport's own time, "2026-12-24T09:05:00". */
  readonly DepartureDate: string;
  readonly ArrivalDate?: string;
  /** The same times in milliseconds, as if they were universal. Only a sponsored leg has no arrival. */
  readonly DepartureDateCal: number;
  readonly ArrivalDateCal?: number;
  readonly PriceSummary: FlightLegPriceSummary;
  readonly Segments: readonly FlightSegment[];
  readonly ProviderId: Id;
  readonly IsZelviLeg: boolean;
}
export interface FlightOffer {
  readonly id: Id;
  readonly refId: Id;
  /** For all passengers. */
  readonly price: number;
  /** For one passenger of the first type. */
  readonly singleAdultPrice: number;
  /** The same without service charge. */
  readonly singleAdultPriceNetFare: number;
  readonly discount: number;
  readonly currency: string;
  readonly points: number;
  /** In a list of returns, the flights back. */
  readonly leg: Leg;
  /** The flights back of a combined offer. */
  readonly bundledReturnLeg?: Leg;
  /** Its position in the list of the results. */
  readonly order: number;
  /** Kilograms that every flight of the offer carries for every passenger; 0: hand baggage only. */
  readonly minBaggageAmount: number;
  /** Where a sponsored offer is sold. */
  readonly allocateUrl?: string;
}
export interface SearchResults {
  /** The results are combined offers: both directions at one price. */
  readonly isBundle: boolean;
  readonly isRoundTrip: boolean;
  readonly currency: string;
  readonly departures: readonly FlightOffer[];
  readonly returns: readonly FlightOffer[];
  readonly bundles: readonly FlightOffer[];
}

type PriceReply = Partial<FlightLegPriceSummary>;
interface Priced {
  readonly PriceSummary?: PriceReply | null;
  readonly Paxes?:
    | readonly {
        readonly Type: Id;
        readonly TotalFare: number;
        readonly BaseFare: number;
        readonly Tax: number;
      }[]
    | null;
}
type LegReply = Priced &
  Omit<Leg, 'DurationInMin' | 'DepartureDateCal' | 'ArrivalDateCal' | 'PriceSummary' | 'Segments'> & {
    readonly Segments: readonly SegmentReply[];
  };
type ItemReply = Priced & {
  readonly Id: Id;
  readonly ReferenceId: Id;
  readonly Currency: string;
  readonly TripType: string;
  readonly AllocateUrl?: string | null;
  readonly LegOptionsList: readonly { readonly Legs: readonly LegReply[] }[];
};
export interface SearchReply {
  readonly CombinableLegsList?: readonly ItemReply[] | null;
}

const minute = 60_000;
const day = 1440 * minute;

const Leg = (leg: LegReply): Leg => ({
  Id: leg.Id,
  ReferenceId: leg.ReferenceId,
  TripType: leg.TripType,
  Origin: leg.Origin,
  Destination: leg.Destination,
  Currency: leg.Currency,
  Duration: leg.Duration,
  DurationInMin: minutesIn(leg.Duration),
  DepartureDate: leg.DepartureDate,
  ArrivalDate: leg.ArrivalDate,
  DepartureDateCal: clock(leg.DepartureDate),
  ArrivalDateCal: leg.ArrivalDate ? clock(leg.ArrivalDate) : undefined,
  PriceSummary: { ...leg.PriceSummary, ScDiscountMultiplier: leg.PriceSummary?.ScDiscountMultiplier ?? 0 },
  Segments: leg.Segments.map(FlightSegment),
  ProviderId: leg.ProviderId,
  IsZelviLeg: leg.IsZelviLeg,
});
/** A sponsor's times may differ from those shown, so nothing connects to them. */
const withoutArrival = (leg: LegReply): LegReply => ({
  ...leg,
  ArrivalDate: undefined,
  Segments: leg.Segments.map((segment, at) => (at ? segment : { ...segment, ArrivalDate: undefined })),
});

function minBaggageOf({ Segments }: Leg) {
  let least = Number.POSITIVE_INFINITY;
  for (const { Details } of Segments)
    least = Math.min(least, Details?.BaggageAllowance.length ? getMinBaggageAmount(Details) : 0);
  return least;
}

function offerOf(item: ItemReply, reply: LegReply, firstPaxes: number): FlightOffer {
  const leg = Leg(item.AllocateUrl ? withoutArrival(reply) : reply);
  const summary = item.PriceSummary ?? leg.PriceSummary;
  const { TotalFare = 0, BaseFare = 0, Tax = 0 } = summary;
  // Beside a price for both directions, a leg's own prices say nothing
  const paxes = item.Paxes?.length || item.PriceSummary ? item.Paxes : reply.Paxes;
  const single = paxes?.length ? paxes.reduce((a, b) => (Number(b.Type) < Number(a.Type) ? b : a)) : undefined;
  return {
    id: item.Id,
    refId: item.ReferenceId,
    price: TotalFare,
    singleAdultPrice: single ? single.TotalFare : TotalFare / firstPaxes,
    singleAdultPriceNetFare: single ? single.BaseFare + single.Tax : (BaseFare + Tax) / firstPaxes,
    discount: summary.Discount ?? 0,
    currency: item.Currency,
    points: summary.LoyaltyPoints ?? 0,
    leg,
    bundledReturnLeg: undefined,
    order: 0,
    minBaggageAmount: minBaggageOf(leg),
    allocateUrl: item.AllocateUrl ?? undefined,
  };
}

/** An offer whose price can't be read is none. */
const hasPrice = ({ price, currency }: FlightOffer) => price > 0 && typeof currency === 'string';

/** The traveller has two hours between arriving and flying back. */
const connects = (there: Leg, back: Leg) =>
  there.ArrivalDateCal !== undefined && back.DepartureDateCal - there.ArrivalDateCal >= 120 * minute;

const cents = (amount: number) => Math.round(amount * 100) / 100;
/** What two flights cost less when they are sold together: those of one provider and the same airlines. */
function savingOf(there: Leg, back: Leg, { ScDiscountMultiplier }: FlightLegPriceSummary) {
  const isShared =
    there.ProviderId === back.ProviderId &&
    there.Segments.every((one) => back.Segments.some((other) => other.MarketingAirline === one.MarketingAirline));
  const charges = (there.PriceSummary.ServiceCharge ?? 0) + (back.PriceSummary.ServiceCharge ?? 0);
  return isShared ? cents(charges * ScDiscountMultiplier) : 0;
}
/** One adult saves the same share as all passengers together. */
const less = (offer: FlightOffer, amount: number): FlightOffer => ({
  ...offer,
  price: cents(offer.price - amount),
  singleAdultPrice: cents(offer.singleAdultPrice - (amount * offer.singleAdultPrice) / (offer.price || 1)),
});

function combine(there: FlightOffer, back: FlightOffer, isOnePrice: boolean): FlightOffer {
  const both = {
    ...there,
    bundledReturnLeg: back.leg,
    minBaggageAmount: Math.min(there.minBaggageAmount, back.minBaggageAmount),
  };
  if (isOnePrice) return both;
  const sum = {
    ...both,
    price: there.price + back.price,
    singleAdultPrice: there.singleAdultPrice + back.singleAdultPrice,
    singleAdultPriceNetFare: there.singleAdultPriceNetFare + back.singleAdultPriceNetFare,
    discount: there.discount + back.discount,
    points: there.points + back.points,
  };
  return less(sum, savingOf(there.leg, back.leg, back.leg.PriceSummary));
}

const keyOf = ({ Segments }: Leg) => {
  let key = '';
  for (const { MarketingAirline, Origin, Destination, DepartureDate, ArrivalDate, Details } of Segments)
    key += `${MarketingAirline}${Origin}${Destination}${DepartureDate}${ArrivalDate}${Details?.BaggageAllowance[0]?.Amount}`;
  return key;
};
/** Of equal flights the cheapest stays, and the first of those at one price; then all are numbered. */
function distinct(offers: readonly FlightOffer[]): readonly FlightOffer[] {
  const best = new Map<string, FlightOffer>();
  for (const offer of offers) {
    const key = keyOf(offer.leg) + (offer.bundledReturnLeg ? keyOf(offer.bundledReturnLeg) : '');
    const known = best.get(key);
    if (known && offer.price >= known.price) continue;
    // A key keeps its place in a map
    if (known) best.delete(key);
    best.set(key, offer);
  }
  return Array.from(best.values(), (offer, order) => ({ ...offer, order }));
}

/** Reads the reply of a flight search; null when it leaves nothing to choose. */
export function SearchResults(reply: SearchReply | undefined, criteria: FlightSearchCriteria): SearchResults | null {
  const items = reply?.CombinableLegsList ?? [];
  const [first] = items;
  if (!first) return null;
  const { passengerAndClass, includedAirlines } = criteria.preferences;
  const firstPaxes = Object.values(passengerAndClass.paxes).find((count) => count > 0) ?? 1;
  const airlines = [includedAirlines?.departure, includedAirlines?.return ?? includedAirlines?.departure];

  const legsOf = (item: ItemReply, side: 0 | 1) => {
    const allowed = airlines[side];
    const legs = item.LegOptionsList[side]?.Legs ?? [];
    const kept = allowed
      ? legs.filter(({ Segments }) => Segments.every((segment) => allowed.includes(segment.MarketingAirline)))
      : legs;
    return kept.map((leg) => offerOf(item, leg, firstPaxes)).filter(hasPrice);
  };
  const bundlesOf = (item: ItemReply) => {
    const there = legsOf(item, 0);
    if (!item.LegOptionsList[1]) return there;
    const back = legsOf(item, 1);
    return there.flatMap((out) =>
      back.filter(({ leg }) => connects(out.leg, leg)).map((home) => combine(out, home, !!item.PriceSummary)),
    );
  };

  const isBundle = items.some(({ PriceSummary }) => PriceSummary);
  const isRoundTrip = first.TripType === 'RT';
  const results: SearchResults = {
    isBundle,
    isRoundTrip,
    currency: first.Currency,
    departures: isBundle ? [] : distinct(items.flatMap((item) => legsOf(item, 0))),
    returns: isBundle || !isRoundTrip ? [] : distinct(items.flatMap((item) => legsOf(item, 1))),
    bundles: isBundle ? distinct(items.flatMap(bundlesOf)) : [],
  };
  const needed = isBundle
    ? [results.bundles]
    : isRoundTrip
      ? [results.departures, results.returns]
      : [results.departures];
  return needed.every(({ length }) => length) ? results : null;
}

/** The returns that connect to a departure, at their prices beside it. `order` stays the position in all returns. */
export const getReturns = ({ returns }: SearchResults, { leg }: FlightOffer): readonly FlightOffer[] =>
  returns
    .filter((back) => connects(leg, back.leg))
    .map((back) => {
      const saving = savingOf(leg, back.leg, leg.PriceSummary);
      return saving ? { ...less(back, saving), discount: cents(back.discount + saving) } : back;
    });

/** "09:05 - 11:20" */
export const getHourText = ({ DepartureDate, ArrivalDate = '' }: Leg) =>
  DepartureDate.slice(11, 16) + (ArrivalDate && ` - ${ArrivalDate.slice(11, 16)}`);
export const getDayDiff = ({ DepartureDateCal, ArrivalDateCal = DepartureDateCal }: Leg) =>
  Math.floor(ArrivalDateCal / day) - Math.floor(DepartureDateCal / day);
export const isPromo = ({ Segments }: Leg) => Segments.every(({ IsPromo }) => IsPromo);
export function getStopText({ Segments }: Leg, text: Lookup) {
  if (Segments.length === 1) return text('FlightDirectFlightLowercaseDash') ?? '';
  return counted(text, Segments.length - 1, 'FlightWithTransferLowercase');
}
export function getBaggageText({ Segments }: Leg, text: Lookup) {
  const least = leastBaggage(Segments.flatMap(({ Details }) => Details ?? []));
  return least ? getBaggageTextAsNotPieces(least, text) : '';
}
