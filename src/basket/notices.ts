import { addDays } from '@/core/day';
import { interpolate, type Lookup } from '@/core/dictionary';
import { boolean, record, type ValueOf } from '@/core/reply';
import { formatDay } from '@/ui/formatDay';
import type { Note } from '@/ui/NotesModal';
import { lowerCaseNoun } from './lowerCaseNoun';

export const FlightProductNotice = record({
  ShowCancellationAssuranceIsNotOfferedNotice: boolean,
  ShowDepartureMidnightFlightNotice: boolean,
  ShowReturnMidnightFlightNotice: boolean,
  ShowVisaNotice: boolean,
});
export type FlightProductNotice = ValueOf<typeof FlightProductNotice>;
export interface NoteInputs {
  readonly text: Lookup;
  readonly langCode: string;
  readonly departureDate?: string;
  readonly returnDate?: string;
}

export function getNoteList(notice: FlightProductNotice, inputs: NoteInputs): readonly Note[] {
  const { text, langCode, departureDate, returnDate } = inputs;
  const tag = text('FlightPleaseNotice') ?? '';
  const midnight = (direction: string, date = ''): Note => {
    const day = date.slice(0, 10);
    const [before, on] = day
      ? [addDays(day, -1), day].map((each) => formatDay(each, langCode, { hasFullWeekday: true }))
      : [];
    const name = lowerCaseNoun(text(direction), langCode);
    return { tag, value: interpolate(text('FlightMidnightFlightNotice'), name, before, on) };
  };
  const notes: readonly (Note | false | undefined)[] = [
    notice.ShowDepartureMidnightFlightNotice && midnight('FlightDeparture2', departureDate),
    notice.ShowReturnMidnightFlightNotice && midnight('FlightReturn', returnDate),
    notice.ShowVisaNotice && { tag, value: text('FlightTransitVisaNeededForTurkishPassengers') ?? '' },
    notice.ShowCancellationAssuranceIsNotOfferedNotice && {
      isInfo: true,
      value: text('PaymentCancellationAssuranceNotOfferedNotice') ?? '',
    },
  ];
  return notes.filter((note) => !!note);
}
