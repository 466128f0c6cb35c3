import type { Lookup } from '@/core/dictionary';
import type { Note } from '@/ui/NotesModal';
import type { FlightProduct } from '../flightBasket';
import type { FlightProductNotice } from '../notices';

interface PriceNoteArgs {
  readonly page: 'form' | 'reserve' | 'paid';
  readonly products: readonly FlightProduct[];
  readonly notices: FlightProductNotice;
  readonly isMember: boolean;
}
/** Text key about using points; promotional flights have their own rules. */
function pointsKey({ page, products }: PriceNoteArgs) {
  const [first] = products;
  const promos = products.flatMap(({ Legs }) =>
    Legs.flatMap(({ Segments }) => Segments.map(({ IsPromo }) => !!IsPromo)),
  );
  if (promos.every((isPromo) => isPromo)) return 'PaymentPointUsableForPromoNotice';
  const isOne = page === 'paid' ? (first?.Legs.length ?? 0) > 1 : products.length === 1 && first?.IsTurkishDomestic;
  return isOne || !promos.includes(true)
    ? 'PaymentPointUsableAfterDepartureNotice'
    : 'PaymentPointUsableForPromoMixNotice';
}

export function priceNotes(args: PriceNoteArgs, text: Lookup): readonly Note[] {
  const { page, notices, isMember } = args;
  const info = (key: string): Note => ({ isInfo: true, value: text(key) ?? '' });
  const points = { value: text(pointsKey(args)) ?? '', isInfo: page !== 'form' };
  const notes = [points, info('FlightBaggageImportantNote')];
  // Guests don't earn points
  if (page === 'paid') return isMember ? notes : notes.slice(1);
  return [
    ...notes,
    ...(notices.ShowCancellationAssuranceIsNotOfferedNotice
      ? [info('PaymentCancellationAssuranceNotOfferedNotice')]
      : []),
    ...(isMember ? [] : [{ value: text('PaymentPointEarnRuleMobile') ?? '' }]),
  ];
}
