import type { Note } from '@/ui/NotesModal';
import { getNoteList, type NoteInputs } from '../notices';
import { directionsOf, type FlightPage, type FlightPurchase } from './groups';
import { tidyMarkup } from './markup';

/** What travellers must know about the flights they buy or bought. */
export function flightNotes(
  purchase: FlightPurchase,
  page: FlightPage,
  { text, langCode }: Pick<NoteInputs, 'text' | 'langCode'>,
): readonly Note[] {
  const groups = directionsOf(purchase, page).map(({ group }) => group);
  const entries = groups.flat();
  const [there, back] = [groups[0] ?? [], groups.at(-1) ?? []];
  const [start, home] = [there[0]?.segment, back[0]?.segment];
  const [from, to] = [start?.Origin, there.at(-1)?.segment.Destination];
  const [backFrom, backTo] = [home?.Origin, back.at(-1)?.segment.Destination];
  const isRoundTrip = entries.some(({ searchTripType }) => searchTripType === 'RT');
  const differ = (...words: readonly (string | undefined)[]): Note => ({
    isInfo: true,
    value: [...words, text('FlightAreDifferentFromEachOther')].join(' '),
  });
  const found: readonly (Note | false)[] = [
    entries.some(({ segment }) => segment.IsPromo) && {
      isInfo: page !== 'form',
      value: text('FlightNoCancelRefundAndChangeInPromotionalTickets') ?? '',
    },
    isRoundTrip &&
      from !== backTo &&
      from !== backFrom &&
      differ(text('FlightYourDepartureAirportOnDepart'), from, text('FlightAndYourArrivalAirportOnReturn'), backTo),
    isRoundTrip &&
      to !== backFrom &&
      to !== backTo &&
      differ(text('FlightYourArrivalAirportOnDepart'), to, text('FlightAndYourDepartureAirportOnReturn'), backFrom),
  ];
  const dates = { departureDate: start?.DepartureDate, returnDate: home?.DepartureDate };
  return [
    ...found.filter((note) => !!note),
    ...getNoteList(purchase.notices ?? {}, { text, langCode, ...dates }).map(({ tag, value }) => ({
      value,
      isInfo: !!tag,
    })),
    ...(purchase.flightSpecialNotes ?? []).flatMap(({ Notes }) =>
      Notes.map(({ Title, Content }) => ({ tag: Title, value: tidyMarkup(`<ul>${Content}</ul>`), isHtml: true })),
    ),
  ];
}
