/*
 * Turns the flights of one direction into the texts of a details view. createLegModel joins three
 * parts: a title, one card per flight with the stop that follows it, and a footer of facts and
 * notes. createSegmentItems can also be used alone when only the flights are needed. Nothing is
 * stored: texts, language and names are passed down through the inputs, and a missing text becomes
 * an empty one or leaves just its punctuation.
 */
import { daysBetween } from '@/core/day';
import type { Lookup } from '@/core/dictionary';
import { URL_CLOUD_AIRLINE_BASE } from '@/core/settings';
import type { Names } from '@/refdata/names';
import { formatDay } from '@/ui/formatDay';
import { formatDuration } from '@/ui/formatDuration';
import { type FlightSegment, getLayoverMinutes, getTotalMinutes } from '../segment';
import {
  findSmallestAllowance,
  getBaggageTextWithoutTickets,
  getCabinClass,
  getDurationInMin,
} from '../segmentDetails';

export interface DetailInputs {
  readonly text: Lookup;
  readonly langCode: string;
  readonly names: Names;
}
/**
 * Ready texts for one flight, apart from the day offset, which stays a number.
 */
export interface SegmentCard {
  readonly primaryInfo: {
    readonly logoUrl: string;
    readonly airlineName: string;
    readonly operatingAirline: string;
    readonly date: string;
  };
  readonly flightInfo: {
    readonly depHour: string;
    /**
     * Empty if the flight has no arrival date; the day offset is then 0.
     */
    readonly arrHour: string;
    /** Days after the departure. */
    readonly arrDayOffset: number;
    /**
     * The name of the city, or the airport code if either city of the flight is unknown.
     */
    readonly departureCity: string;
    readonly arrivalCity: string;
    readonly depCode: string;
    readonly arrCode: string;
    readonly departureAirport: string;
    readonly arrivalAirport: string;
    /**
     * Empty if the flight has no Details.
     */
    readonly duration: string;
  };
  readonly flightExtras: { readonly flightNo: string };
}
/**
 * The wait between a flight and the next one of the same direction.
 */
export interface Stop {
  readonly stopTag: string;
  readonly stopValue: string;
  readonly insuranceText: string;
  /** The next flight is on a separate ticket. */
  readonly isSelfTransfer: boolean;
}
interface Note {
  readonly tag: string;
  readonly value: string;
}
/**
 * A segment without a stop is the last of its direction.
 */
export interface LegModel {
  readonly header: { readonly flightType: string; readonly isDeparture: boolean };
  readonly segments: readonly { readonly card: SegmentCard; readonly stop?: Stop }[];
  readonly footer: { readonly details: readonly Note[]; readonly notes: readonly Note[] };
}

/** One direction. */
interface Flights {
  readonly Segments: readonly FlightSegment[];
}

export const getAirlineLogoUrl = (airlineCode: string) => `${URL_CLOUD_AIRLINE_BASE}${airlineCode}.png`;
const createSegmentCard = (segment: FlightSegment, { text, langCode, names }: DetailInputs): SegmentCard => {
  const { MarketingAirline: airline, Origin, Destination, DepartureDate, ArrivalDate = '', Details } = segment;
  const [from, to] = [names.city(Origin), names.city(Destination)];
  // Names are used only if both are known. Otherwise both ends show codes, so a card never mixes a
  // city name with a code.
  const areCitiesKnown = from !== undefined && to !== undefined;
  const airport = (code: string) => `${names.airport(code)} ${text('FlightAirportsMobile') ?? ''}`;
  // A number of digits only gets the airline in front: TK and 123 become TK123. One that already
  // has letters stays as it is.
  const number = /^\d+$/.test(segment.FlightNo) ? airline + segment.FlightNo : segment.FlightNo;
  return {
    primaryInfo: {
      logoUrl: getAirlineLogoUrl(airline),
      airlineName: names.airline(airline),
      operatingAirline: `${text('FlightFlightAirlineOperator') ?? ''}: ${names.airline(segment.OperatingAirline ?? airline)}`,
      date: formatDay(DepartureDate, langCode, { hasYear: true }),
    },
    flightInfo: {
      depHour: DepartureDate.slice(11, 16),
      arrHour: ArrivalDate.slice(11, 16),
      arrDayOffset: ArrivalDate ? Math.max(0, daysBetween(DepartureDate.slice(0, 10), ArrivalDate.slice(0, 10))) : 0,
      departureCity: areCitiesKnown ? from : Origin,
      arrivalCity: areCitiesKnown ? to : Destination,
      depCode: ` (${Origin})`,
      arrCode: ` (${Destination})`,
      departureAirport: airport(Origin),
      arrivalAirport: airport(Destination),
      duration: Details ? formatDuration(getDurationInMin(Details), langCode) : '',
    },
    flightExtras: { flightNo: `${text('AutomatedOfferFlightNo') ?? ''}: ${number}` },
  };
};
/**
 * The self transfer is read from the next flight, because getFlights marks the flight after the
 * change of ticket.
 */
const createStop = (segment: FlightSegment, next: FlightSegment, { text, langCode }: DetailInputs): Stop => ({
  stopTag: `${text('FlightTransferDuration') ?? ''}:`,
  stopValue: formatDuration(getLayoverMinutes(segment, next), langCode),
  insuranceText: text('ZelviFlightsZelviStopText') ?? '',
  isSelfTransfer: !!next.IsSelfTransfer,
});
export const createSegmentItems = (segments: readonly FlightSegment[], inputs: DetailInputs): LegModel['segments'] =>
  segments.map((segment, index) => {
    // Undefined after the last flight, so three flights have two stops.
    const next = segments[index + 1];
    return { card: createSegmentCard(segment, inputs), stop: next && createStop(segment, next, inputs) };
  });

const getFlightNotes = ({ Segments }: Flights, { text }: Pick<DetailInputs, 'text'>): readonly Note[] =>
  Segments.some(({ IsPromo }) => IsPromo)
    ? [{ tag: '', value: text('FlightNoCancelRefundAndChangeInPromotionalTickets') ?? '' }]
    : [];

/**
 * Unlike flightFacts, this keeps rows with an empty value. The meal note depends on that, since
 * its whole text is in the tag.
 */
const createFooterDetails = ({ Segments }: Flights, { text, langCode }: DetailInputs): readonly Note[] => {
  // Flights without Details are skipped here, but still count for the total time.
  const details = Segments.flatMap(({ Details }) => Details ?? []);
  const smallest = findSmallestAllowance(details);
  const total = getTotalMinutes(Segments);
  // The length is checked because every() is true for an empty list, which would promise free
  // meals for flights without Details.
  const isMealFree = details.length > 0 && details.every(({ IsMealServed }) => IsMealServed);
  // The smallest allowance stands for the whole direction. If its text is empty, the hand baggage
  // text takes its place, hence || and not ??. Without an allowance the value is empty.
  const allowance =
    smallest && (getBaggageTextWithoutTickets(smallest, text, true) || text('FlightHandBaggageAllowance'));
  const row = (key: string, value = '') => ({ tag: `${text(key) ?? ''}:`, value });
  // Repeated cabin classes are merged, so two flights in the same class name it once. A total of
  // zero minutes or less is left empty.
  return [
    row('FlightBaggage', allowance),
    row('FlightClass', [...new Set(details.map((each) => getCabinClass(each, text)))].join(', ')),
    row('FlightRoutePagesFlightDurationForMobile', total > 0 ? formatDuration(total, langCode) : ''),
    { tag: text(isMealFree ? 'FlightFreeMealNote' : 'FlightPaidMealNote') ?? '', value: '' },
  ];
};

/**
 * The direction decides the title alone; flights and footer are built the same way for both.
 */
export const createLegModel = (leg: Flights, isDeparture: boolean, inputs: DetailInputs): LegModel => ({
  header: {
    flightType: inputs.text(isDeparture ? 'FlightDepartureSearchResult' : 'FlightReturnSearchResult') ?? '',
    isDeparture,
  },
  segments: createSegmentItems(leg.Segments, inputs),
  footer: { details: createFooterDetails(leg, inputs), notes: getFlightNotes(leg, inputs) },
});
