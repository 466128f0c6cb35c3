import { daysBetween } from '@/core/day';
import type { Lookup } from '@/core/dictionary';
import { URL_CLOUD_AIRLINE_BASE } from '@/core/settings';
import type { Names } from '@/refdata/names';
import { dayText } from '@/ui/dayText';
import { durationText } from '@/ui/durationText';
import type { FlightSegment } from '../segment';
import { getBaggageTextWithoutTickets, getDurationInMin, leastBaggage } from '../segmentDetails';

/** What the texts of a flight are made from. */
export interface DetailInputs {
  readonly text: Lookup;
  readonly langCode: string;
  readonly names: Names;
}
export interface SegmentCard {
  readonly primaryInfo: {
    readonly logoUrl: string;
    readonly airlineName: string;
    readonly operatingAirline: string;
    readonly date: string;
  };
  readonly flightInfo: {
    readonly depHour: string;
    readonly arrHour: string;
    /** So many days after the start. */
    readonly arrLater: number;
    readonly departureCity: string;
    readonly arrivalCity: string;
    readonly depCode: string;
    readonly arrCode: string;
    readonly departureAirport: string;
    readonly arrivalAirport: string;
    readonly duration: string;
  };
  readonly flightExtras: { readonly flightNo: string };
}
export interface Stop {
  readonly stopTag: string;
  readonly stopValue: string;
  readonly insuranceText: string;
  /** The traveller changes planes on separate tickets. */
  readonly isSelfTransfer: boolean;
}
export interface Note {
  readonly tag: string;
  readonly value: string;
}
export interface LegModel {
  readonly header: { readonly flightType: string; readonly isDeparture: boolean };
  readonly segments: readonly { readonly card: SegmentCard; readonly stop?: Stop }[];
  readonly footer: { readonly details: readonly Note[]; readonly notes: readonly Note[] };
}

/** Of one direction. */
interface Flights {
  readonly Segments: readonly FlightSegment[];
}

export const logoOf = (airlineCode: string) => `${URL_CLOUD_AIRLINE_BASE}${airlineCode}.png`;
/** Minutes between the landing of one flight and the start of the next. */
const waiting = ({ ArrivalDate }: FlightSegment, { DepartureDate }: FlightSegment) =>
  ArrivalDate ? Math.floor((Date.parse(`${DepartureDate}Z`) - Date.parse(`${ArrivalDate}Z`)) / 60_000) : 0;

/** From the first start to the last landing, in minutes: in the air and between the flights. */
export const minutesOf = (segments: readonly FlightSegment[]) =>
  segments.reduce(
    (sum, segment, index) =>
      sum +
      (segment.Details ? getDurationInMin(segment.Details) : 0) +
      (index ? waiting(segments[index - 1]!, segment) : 0),
    0,
  );

const segmentCard = (segment: FlightSegment, { text, langCode, names }: DetailInputs): SegmentCard => {
  const { MarketingAirline: airline, Origin, Destination, DepartureDate, ArrivalDate = '', Details } = segment;
  const [from, to] = [names.city(Origin), names.city(Destination)];
  const isKnown = from !== undefined && to !== undefined;
  const airport = (code: string) => `${names.airport(code)} ${text('FlightAirportsMobile') ?? ''}`;
  const number = /^\d+$/.test(segment.FlightNo) ? airline + segment.FlightNo : segment.FlightNo;
  return {
    primaryInfo: {
      logoUrl: logoOf(airline),
      airlineName: names.airline(airline),
      operatingAirline: `${text('FlightFlightAirlineOperator') ?? ''}: ${names.airline(segment.OperatingAirline)}`,
      date: dayText(DepartureDate, langCode, { hasYear: true }),
    },
    flightInfo: {
      depHour: DepartureDate.slice(11, 16),
      arrHour: ArrivalDate.slice(11, 16),
      arrLater: ArrivalDate ? Math.max(0, daysBetween(DepartureDate.slice(0, 10), ArrivalDate.slice(0, 10))) : 0,
      departureCity: isKnown ? from : Origin,
      arrivalCity: isKnown ? to : Destination,
      depCode: ` (${Origin})`,
      arrCode: ` (${Destination})`,
      departureAirport: airport(Origin),
      arrivalAirport: airport(Destination),
      duration: Details ? durationText(getDurationInMin(Details), langCode) : '',
    },
    flightExtras: { flightNo: `${text('AutomatedOfferFlightNo') ?? ''}: ${number}` },
  };
};
const stopAfter = (segment: FlightSegment, next: FlightSegment, { text, langCode }: DetailInputs): Stop => ({
  stopTag: `${text('FlightTransferDuration') ?? ''}:`,
  stopValue: durationText(waiting(segment, next), langCode),
  insuranceText: text('ZelviFlightsZelviStopText') ?? '',
  isSelfTransfer: !!next.IsSelfTransfer,
});
/** Each flight with the wait for the next. */
export const segmentItems = (segments: readonly FlightSegment[], inputs: DetailInputs): LegModel['segments'] =>
  segments.map((segment, index) => {
    const next = segments[index + 1];
    return { card: segmentCard(segment, inputs), stop: next && stopAfter(segment, next, inputs) };
  });

export const getFlightNotes = ({ Segments }: Flights, { text }: Pick<DetailInputs, 'text'>): readonly Note[] =>
  Segments.some(({ IsPromo }) => IsPromo)
    ? [{ tag: '', value: text('FlightNoCancelRefundAndChangeInPromotionalTickets') ?? '' }]
    : [];

const footerDetails = ({ Segments }: Flights, { text, langCode }: DetailInputs): readonly Note[] => {
  const details = Segments.flatMap(({ Details }) => Details ?? []);
  const least = leastBaggage(details);
  const total = minutesOf(Segments);
  const isMealFree = details.length > 0 && details.every(({ IsMealServed }) => IsMealServed);
  const allowance = least && (getBaggageTextWithoutTickets(least, text, true) || text('FlightHandBaggageAllowance'));
  const row = (key: string, value = '') => ({ tag: `${text(key) ?? ''}:`, value });
  return [
    row('FlightBaggage', allowance),
    row('FlightClass', [...new Set(details.map(({ Class }) => Class))].join(', ')),
    row('FlightRoutePagesFlightDurationForMobile', total > 0 ? durationText(total, langCode) : ''),
    { tag: text(isMealFree ? 'FlightFreeMealNote' : 'FlightPaidMealNote') ?? '', value: '' },
  ];
};

export const legModel = (leg: Flights, isDeparture: boolean, inputs: DetailInputs): LegModel => ({
  header: {
    flightType: inputs.text(isDeparture ? 'FlightDepartureSearchResult' : 'FlightReturnSearchResult') ?? '',
    isDeparture,
  },
  segments: segmentItems(leg.Segments, inputs),
  footer: { details: footerDetails(leg, inputs), notes: getFlightNotes(leg, inputs) },
});
