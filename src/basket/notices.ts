import { addDays } from '@/core/day';
import { interpolate, type Lookup } from '@/core/dictionary';
import { formatDay } from '@/ui/formatDay';
import type { Note } from '@/ui/NotesModal';

export interface FlightProductNotice {
  readonly ShowCancellationAssuranceIsNotOfferedNotice?: boolean | null;
  readonly ShowDepartureMidnightFlightNotice?: boolean | null;
  readonly ShowReturnMidnightFlightNotice?: boolean | null;
  readonly ShowVisaNotice?: boolean | null;
}
export interface NoteInputs {
  readonly text: Lookup;
  readonly langCode: string;
  readonly departureDate?: string;
  readonly returnDate?: string;
  readonly showOnlyReturnDetails?: boolean;
  readonly showOnlyDepartureDetails?: boolean;
}

export function getNoteList(notice: FlightProductNotice, inputs: NoteInputs): readonly Note[] {
  const { text, langCode, departureDate, returnDate, showOnlyReturnDetails, showOnlyDepartureDetails } = inputs;
  const tag = text('FlightPleaseNotice') ?? '';
  const midnight = (direction: string, date = ''): Note => {
    const day = date.slice(0, 10);
    const [before, on] = day
      ? [addDays(day, -1), day].map((each) => formatDay(each, langCode, { hasFullWeekday: true }))
      : [];
    const name = text(direction);
    // German nouns stay capitalized
    const word = langCode === 'de' ? name : name?.toLocaleLowerCase(langCode);
    return { tag, value: interpolate(text('FlightMidnightFlightNotice'), word, before, on) };
  };
  const notes: readonly (Note | false | null | undefined)[] = [
    notice.ShowDepartureMidnightFlightNotice && !showOnlyReturnDetails && midnight('FlightDeparture2', departureDate),
    notice.ShowReturnMidnightFlightNotice && !showOnlyDepartureDetails && midnight('FlightReturn', returnDate),
    notice.ShowVisaNotice && { tag, value: text('FlightTransitVisaNeededForTurkishPassengers') ?? '' },
    notice.ShowCancellationAssuranceIsNotOfferedNotice && {
      isInfo: true,
      value: text('PaymentCancellationAssuranceNotOfferedNotice') ?? '',
    },
  ];
  return notes.filter((note) => !!note);
}
