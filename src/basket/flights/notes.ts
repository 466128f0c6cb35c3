import type { Lookup } from '@/core/dictionary';
import type { Note } from '@/ui/NotesModal';
import { getNoteList, type NoteInputs } from '../notices';
import { directionsOf, type FlightGroup, type FlightPage, type FlightPurchase } from './groups';
import { tidyMarkup } from './markup';

/** Who leaves from another airport than they come back to is told so. */
export function airportNotes(groups: readonly FlightGroup[], text: Lookup): readonly string[] {
  const [there, back] = [groups[0] ?? [], groups.at(-1) ?? []];
  const [from, to] = [there[0]?.segment.Origin, there.at(-1)?.segment.Destination];
  const [backFrom, backTo] = [back[0]?.segment.Origin, back.at(-1)?.segment.Destination];
  if (!groups.some((group) => group.some(({ searchTripType }) => searchTripType === 'RT'))) return [];
  const differ = (first: string, one: string | undefined, second: string, other: string | undefined) =>
    [text(first), one, text(second), other, text('FlightAreDifferentFromEachOther')].join(' ');
  return [
    ...(from !== backTo && from !== backFrom
      ? [differ('FlightYourDepartureAirportOnDepart', from, 'FlightAndYourArrivalAirportOnReturn', backTo)]
      : []),
    ...(to !== backFrom && to !== backTo
      ? [differ('FlightYourArrivalAirportOnDepart', to, 'FlightAndYourDepartureAirportOnReturn', backFrom)]
      : []),
  ];
}

/** What travellers must know about the flights they buy or bought. */
export function flightNotes(
  purchase: FlightPurchase,
  page: FlightPage,
  { text, langCode }: Pick<NoteInputs, 'text' | 'langCode'>,
): readonly Note[] {
  const groups = directionsOf(purchase, page)
    .filter(({ isOver }) => !isOver)
    .map(({ group }) => group);
  const dates = {
    departureDate: groups[0]?.[0]?.segment.DepartureDate,
    returnDate: groups.at(-1)?.[0]?.segment.DepartureDate,
  };
  const promotion = text('FlightNoCancelRefundAndChangeInPromotionalTickets') ?? '';
  return [
    ...(groups.some((group) => group.some(({ segment }) => segment.IsPromo))
      ? [{ isInfo: page !== 'form', value: promotion }]
      : []),
    ...airportNotes(groups, text).map((value) => ({ isInfo: true, value })),
    ...getNoteList(purchase.notices ?? {}, { text, langCode, ...dates }).map(({ tag, value }) => ({
      value,
      isInfo: !!tag,
    })),
    ...(purchase.flightSpecialNotes ?? []).flatMap(({ Notes }) =>
      Notes.map(({ Title, Content }) => ({ tag: Title, value: tidyMarkup(`<ul>${Content}</ul>`), isHtml: true })),
    ),
  ];
}
