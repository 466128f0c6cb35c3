import { FlightSegment, getTotalMinutes } from '@/basket/segment';
import {
  findSmallestAllowance,
  getBaggageTextAsNotPieces,
  getMinBaggageAmount,
  parseMinutes,
} from '@/basket/segmentDetails';
import { parseLocalTime } from '@/core/day';
import { formatCount, type Lookup } from '@/core/dictionary';
import {
  amount,
  boolean,
  completeList,
  type Id,
  id,
  isoCode,
  isSameId,
  list,
  localTime,
  number,
  positiveAmount,
  record,
  required,
  string,
  transform,
  type ValueOf,
  withDefault,
} from '@/core/reply';
import type { FlightSearchCriteria } from '@/criteria/flightSearch';
import { round } from '@/refdata/money';

/** Prices for all passengers. */
const FlightLegPriceSummary = record({
  BaseFare: withDefault(amount, 0),
  Tax: withDefault(amount, 0),
  ServiceCharge: withDefault(amount, 0),
  TotalFare: required(positiveAmount),
  Discount: withDefault(amount, 0),
  LoyaltyPoints: withDefault(amount, 0),
  /** Share of both service charges that is saved if two flights are bought together. */
  ScDiscountMultiplier: withDefault(amount, 0),
});
/** Prices of one passenger, by type. */
const Paxes = completeList(
  record({
    /** 0: adult */
    Type: withDefault(number, 0),
    TotalFare: required(amount),
    BaseFare: withDefault(amount, 0),
    Tax: withDefault(amount, 0),
  }),
);
const RawLeg = record({
  Id: required(id),
  ReferenceId: id,
  Origin: string,
  Destination: string,
  /** "02:15" */
  Duration: string,
  DepartureDate: required(localTime),
  ArrivalDate: localTime,
  PriceSummary: FlightLegPriceSummary,
  Paxes,
  Segments: required(transform(completeList(FlightSegment), (segments) => (segments.length ? segments : undefined))),
  ProviderId: id,
  IsZelviLeg: boolean,
});
type RawLeg = ValueOf<typeof RawLeg>;
const RawItem = record({
  Id: required(id),
  ReferenceId: id,
  Currency: required(isoCode),
  /** "RT": round trip. */
  TripType: string,
  /** Only if both directions have one price. */
  PriceSummary: FlightLegPriceSummary,
  Paxes,
  AllocateUrl: string,
  /** Outbound and return. */
  LegOptionsList: withDefault(list(withDefault(record({ Legs: withDefault(list(RawLeg), []) }), { Legs: [] })), []),
});
type RawItem = ValueOf<typeof RawItem>;
const FlightSearchResponse = record({ CombinableLegsList: list(RawItem) });

const UnparsedLegs = record({ LegOptionsList: list(record({ Legs: list((leg) => leg) })) });
const UnparsedResponse = record({ CombinableLegsList: list(UnparsedLegs) });
const hasLegs = ({ CombinableLegsList = [] }: ValueOf<typeof UnparsedResponse> = {}) =>
  CombinableLegsList.some(({ LegOptionsList = [] }) => LegOptionsList.some(({ Legs = [] }) => Legs.length));
/** Whether the response has flights, but none that can be parsed. That is an error, not an empty result. */
export const isUnreadable = (reply: unknown) =>
  hasLegs(UnparsedResponse(reply)) && !hasLegs(FlightSearchResponse(reply));

/** The flights of one direction. */
export interface Leg extends Omit<RawLeg, 'Paxes' | 'Duration'> {
  readonly DurationInMin: number;
  /** The times in milliseconds, as if they were UTC. Sponsored legs have no arrival. */
  readonly DepartureDateCal: number;
  readonly ArrivalDateCal?: number;
}
export interface FlightOffer {
  readonly id: Id;
  readonly refId?: Id;
  /** For all passengers. */
  readonly price: number;
  /** For one passenger of the first type. */
  readonly singleAdultPrice: number;
  /** The same without service charge. */
  readonly singleAdultPriceNetFare: number;
  readonly discount: number;
  readonly currency: string;
  readonly points: number;
  /** In lists of returns, the return leg. */
  readonly leg: Leg;
  /** The return leg of a combined offer. */
  readonly bundledReturnLeg?: Leg;
  /** Index in the search results. */
  readonly order: number;
  /** Kilograms included on every flight for every passenger; 0: hand baggage only. */
  readonly minBaggageAmount: number;
  /** Website of a sponsored offer. */
  readonly allocateUrl?: string;
}
export interface SearchResults {
  /** Combined offers: both directions at one price. */
  readonly isBundle: boolean;
  readonly isRoundTrip: boolean;
  readonly currency: string;
  readonly departures: readonly FlightOffer[];
  readonly returns: readonly FlightOffer[];
  readonly bundles: readonly FlightOffer[];
}

const minute = 60_000;
const day = 1440 * minute;

const Leg = (leg: RawLeg): Leg => ({
  Id: leg.Id,
  ReferenceId: leg.ReferenceId,
  Origin: leg.Origin,
  Destination: leg.Destination,
  DurationInMin: parseMinutes(leg.Duration) || getTotalMinutes(leg.Segments),
  DepartureDate: leg.DepartureDate,
  ArrivalDate: leg.ArrivalDate,
  DepartureDateCal: parseLocalTime(leg.DepartureDate),
  ArrivalDateCal: leg.ArrivalDate ? parseLocalTime(leg.ArrivalDate) : undefined,
  PriceSummary: leg.PriceSummary,
  Segments: leg.Segments,
  ProviderId: leg.ProviderId,
  IsZelviLeg: leg.IsZelviLeg,
});
/** Sponsored flights may have other times, so no return is combined with them. */
const removeArrival = (leg: RawLeg): RawLeg => ({
  ...leg,
  ArrivalDate: undefined,
  Segments: leg.Segments.map((segment, at) => (at ? segment : { ...segment, ArrivalDate: undefined })),
});

function getMinBaggage({ Segments }: Leg) {
  let least = Number.POSITIVE_INFINITY;
  for (const { Details } of Segments)
    least = Math.min(least, Details?.BaggageAllowance.length ? getMinBaggageAmount(Details) : 0);
  return least;
}

/** Undefined without a price. */
function createOffer(item: RawItem, rawLeg: RawLeg, firstPaxCount: number): FlightOffer | undefined {
  const summary = item.PriceSummary ?? rawLeg.PriceSummary;
  if (!summary) return;
  const leg = Leg(item.AllocateUrl ? removeArrival(rawLeg) : rawLeg);
  const { TotalFare, BaseFare, Tax } = summary;
  // With a combined price, ignore the price of each leg
  const paxes = item.Paxes?.length || item.PriceSummary ? item.Paxes : rawLeg.Paxes;
  const single = paxes?.length ? paxes.reduce((a, b) => (b.Type < a.Type ? b : a)) : undefined;
  return {
    id: item.Id,
    refId: item.ReferenceId,
    price: TotalFare,
    singleAdultPrice: single ? single.TotalFare : TotalFare / firstPaxCount,
    singleAdultPriceNetFare: single ? single.BaseFare + single.Tax : (BaseFare + Tax) / firstPaxCount,
    discount: summary.Discount,
    currency: item.Currency,
    points: summary.LoyaltyPoints,
    leg,
    bundledReturnLeg: undefined,
    order: 0,
    minBaggageAmount: getMinBaggage(leg),
    allocateUrl: item.AllocateUrl,
  };
}

/** Requires two hours between arrival and return flight. */
const canConnect = (outbound: Leg, inbound: Leg) =>
  outbound.ArrivalDateCal !== undefined && inbound.DepartureDateCal - outbound.ArrivalDateCal >= 120 * minute;

/** The discount for two flights of the same provider and airlines. */
function getBundleSaving(outbound: Leg, inbound: Leg, multiplier = 0) {
  const isShared =
    outbound.ProviderId !== undefined &&
    isSameId(outbound.ProviderId, inbound.ProviderId) &&
    outbound.Segments.every((one) => inbound.Segments.some((other) => other.MarketingAirline === one.MarketingAirline));
  const charges = (outbound.PriceSummary?.ServiceCharge ?? 0) + (inbound.PriceSummary?.ServiceCharge ?? 0);
  return isShared ? round(charges * multiplier) : 0;
}
/** Reduces the adult price by the same share. */
const reducePrice = (offer: FlightOffer, amount: number): FlightOffer => ({
  ...offer,
  price: round(offer.price - amount),
  singleAdultPrice: round(offer.singleAdultPrice - (amount * offer.singleAdultPrice) / (offer.price || 1)),
});

function combineOffers(outbound: FlightOffer, inbound: FlightOffer, isOnePrice: boolean): FlightOffer {
  const both = {
    ...outbound,
    bundledReturnLeg: inbound.leg,
    minBaggageAmount: Math.min(outbound.minBaggageAmount, inbound.minBaggageAmount),
  };
  if (isOnePrice) return both;
  const sum = {
    ...both,
    price: outbound.price + inbound.price,
    singleAdultPrice: outbound.singleAdultPrice + inbound.singleAdultPrice,
    singleAdultPriceNetFare: outbound.singleAdultPriceNetFare + inbound.singleAdultPriceNetFare,
    discount: outbound.discount + inbound.discount,
    points: outbound.points + inbound.points,
  };
  return reducePrice(sum, getBundleSaving(outbound.leg, inbound.leg, inbound.leg.PriceSummary?.ScDiscountMultiplier));
}

const getLegKey = ({ Segments }: Leg) => {
  let key = '';
  for (const { MarketingAirline, Origin, Destination, DepartureDate, ArrivalDate, Details } of Segments)
    key += `${MarketingAirline}${Origin}${Destination}${DepartureDate}${ArrivalDate}${Details?.BaggageAllowance[0]?.Amount}`;
  return key;
};
/** Removes duplicate flights, keeping the cheapest, and numbers the rest. */
function dedupeOffers(offers: readonly FlightOffer[]): readonly FlightOffer[] {
  const best = new Map<string, FlightOffer>();
  for (const offer of offers) {
    const key = getLegKey(offer.leg) + (offer.bundledReturnLeg ? getLegKey(offer.bundledReturnLeg) : '');
    const cheapest = best.get(key);
    if (cheapest && offer.price >= cheapest.price) continue;
    // `set` would keep the old position
    if (cheapest) best.delete(key);
    best.set(key, offer);
  }
  return Array.from(best.values(), (offer, order) => ({ ...offer, order }));
}

/** Parses a search response. Null without selectable offers. */
export function SearchResults(reply: unknown, criteria: FlightSearchCriteria): SearchResults | null {
  const items = FlightSearchResponse(reply)?.CombinableLegsList ?? [];
  const [first] = items;
  if (!first) return null;
  const { passengerAndClass, includedAirlines } = criteria.preferences;
  const firstPaxCount = Object.values(passengerAndClass.paxes).find((count) => count > 0) ?? 1;
  const airlines = [includedAirlines?.departure, includedAirlines?.return ?? includedAirlines?.departure];

  const isRoundTrip = first.TripType === 'RT';
  const getLegOffers = (item: RawItem, side: 0 | 1) => {
    const allowed = airlines[side];
    const legs = item.LegOptionsList[side]?.Legs ?? [];
    const matchingLegs = allowed
      ? legs.filter(({ Segments }) => Segments.every((segment) => allowed.includes(segment.MarketingAirline)))
      : legs;
    return matchingLegs.flatMap((leg) => createOffer(item, leg, firstPaxCount) ?? []);
  };
  const getBundles = (item: RawItem) => {
    const outbound = getLegOffers(item, 0);
    const back = item.LegOptionsList[1];
    if (!back || (!isRoundTrip && !back.Legs.length)) return outbound;
    const inbound = getLegOffers(item, 1);
    return outbound.flatMap((outboundOffer) =>
      inbound
        .filter(({ leg }) => canConnect(outboundOffer.leg, leg))
        .map((inboundOffer) => combineOffers(outboundOffer, inboundOffer, !!item.PriceSummary)),
    );
  };

  const isBundle = items.some(({ PriceSummary }) => PriceSummary);
  const results: SearchResults = {
    isBundle,
    isRoundTrip,
    currency: first.Currency,
    departures: isBundle ? [] : dedupeOffers(items.flatMap((item) => getLegOffers(item, 0))),
    returns: isBundle || !isRoundTrip ? [] : dedupeOffers(items.flatMap((item) => getLegOffers(item, 1))),
    bundles: isBundle ? dedupeOffers(items.flatMap(getBundles)) : [],
  };
  const requiredLists = isBundle
    ? [results.bundles]
    : isRoundTrip
      ? [results.departures, results.returns]
      : [results.departures];
  return requiredLists.every(({ length }) => length) ? results : null;
}

/** The returns that fit a departure, with their combined discount. `order` remains the index in all returns. */
export const getReturns = ({ returns }: SearchResults, { leg }: FlightOffer): readonly FlightOffer[] =>
  returns
    .filter((inbound) => canConnect(leg, inbound.leg))
    .map((inbound) => {
      const saving = getBundleSaving(leg, inbound.leg, leg.PriceSummary?.ScDiscountMultiplier);
      return saving ? { ...reducePrice(inbound, saving), discount: round(inbound.discount + saving) } : inbound;
    });

/** "09:05 - 11:20" */
export const getHourText = ({ DepartureDate, ArrivalDate = '' }: Leg) =>
  DepartureDate.slice(11, 16) + (ArrivalDate && ` - ${ArrivalDate.slice(11, 16)}`);
export const getDayDiff = ({ DepartureDateCal, ArrivalDateCal = DepartureDateCal }: Leg) =>
  Math.floor(ArrivalDateCal / day) - Math.floor(DepartureDateCal / day);
export const isPromo = ({ Segments }: Leg) => Segments.every(({ IsPromo }) => IsPromo);
export function getStopText({ Segments }: Leg, text: Lookup) {
  if (Segments.length === 1) return text('FlightDirectFlightLowercaseDash') ?? '';
  return formatCount(text, Segments.length - 1, 'FlightWithTransferLowercase');
}
export function getBaggageText({ Segments }: Leg, text: Lookup) {
  const least = findSmallestAllowance(Segments.flatMap(({ Details }) => Details ?? []));
  return least ? getBaggageTextAsNotPieces(least, text) : '';
}
