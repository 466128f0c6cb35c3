/*
 * Collects the notes shown with a flight purchase. The active directions are worked out once, and
 * the promotion note, the airport comparison and the travel dates are derived from them. Notices
 * and special notes come from the purchase itself. The order of the spreads is the order of the
 * result.
 */
import type { Lookup } from '@/core/dictionary';
import type { Note } from '@/ui/NotesModal';
import { getNoteList, type NoteInputs } from '../notices';
import { type FlightGroup, type FlightPage, type FlightPurchase, getDirections } from './groups';
import { tidyMarkup } from './markup';

/** Notes for round trips between different airports. */
export function getAirportNotes(groups: readonly FlightGroup[], text: Lookup): readonly string[] {
  // With one group both names refer to it, so its airports are compared with themselves and no
  // note results. An empty list gives undefined airports, but the check for a round trip returns
  // before they are compared.
  const [outbound, inbound] = [groups[0] ?? [], groups.at(-1) ?? []];
  const [from, to] = [outbound[0]?.segment.Origin, outbound.at(-1)?.segment.Destination];
  const [backFrom, backTo] = [inbound[0]?.segment.Origin, inbound.at(-1)?.segment.Destination];
  if (!groups.some((group) => group.some(({ searchTripType }) => searchTripType === 'RT'))) return [];
  const formatDifference = (first: string, one: string | undefined, second: string, other: string | undefined) =>
    [text(first), one, text(second), other, text('FlightAreDifferentFromEachOther')].join(' ');
  // For IST to ADB and back from ADB to SAW, IST is neither SAW nor ADB, so the first note names
  // IST and SAW. ADB equals the start of the return, so the second note is left out.
  return [
    ...(from !== backTo && from !== backFrom
      ? [formatDifference('FlightYourDepartureAirportOnDepart', from, 'FlightAndYourArrivalAirportOnReturn', backTo)]
      : []),
    ...(to !== backFrom && to !== backTo
      ? [formatDifference('FlightYourArrivalAirportOnDepart', to, 'FlightAndYourDepartureAirportOnReturn', backFrom)]
      : []),
  ];
}

export function flightNotes(
  purchase: FlightPurchase,
  page: FlightPage,
  { text, langCode }: Pick<NoteInputs, 'text' | 'langCode'>,
): readonly Note[] {
  const groups = getDirections(purchase, page)
    .filter(({ isInactive }) => !isInactive)
    .map(({ group }) => group);
  // With one active direction both dates are equal; with none both are undefined.
  const dates = {
    departureDate: groups[0]?.[0]?.segment.DepartureDate,
    returnDate: groups.at(-1)?.[0]?.segment.DepartureDate,
  };
  const promotion = text('FlightNoCancelRefundAndChangeInPromotionalTickets') ?? '';
  return [
    ...(groups.some((group) => group.some(({ segment }) => segment.IsPromo))
      ? [{ isInfo: page !== 'form', value: promotion }]
      : []),
    ...getAirportNotes(groups, text).map((value) => ({ isInfo: true, value })),
    ...getNoteList(purchase.notices ?? {}, { text, langCode, ...dates }).map(({ tag, value }) => ({
      value,
      isInfo: !!tag,
    })),
    ...(purchase.flightSpecialNotes ?? []).flatMap(({ Notes }) =>
      Notes.map(({ Title, Content }) => ({ tag: Title, value: tidyMarkup(`<ul>${Content}</ul>`), isHtml: true })),
    ),
  ];
}
