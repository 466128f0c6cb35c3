import type { Lookup } from '@/core/dictionary';
import type { Note } from '@/ui/NotesModal';
import type { FlightProduct } from '../flightBasket';
import type { FlightProductNotice } from '../notices';

interface Given {
  readonly page: 'form' | 'reserve' | 'paid';
  readonly products: readonly FlightProduct[];
  readonly notices: FlightProductNotice;
  readonly isMember: boolean;
}
/** When loyalty points can be spent: promotional flights have rules of their own. */
function pointsKey({ page, products }: Given) {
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

/** What travellers must know about the price of flights. */
export function priceNotes(given: Given, text: Lookup): readonly Note[] {
  const { page, notices, isMember } = given;
  const info = (key: string): Note => ({ isInfo: true, value: text(key) ?? '' });
  const points = { value: text(pointsKey(given)) ?? '', isInfo: page !== 'form' };
  const notes = [points, info('FlightBaggageImportantNote')];
  // Who has paid without an account has earned none
  if (page === 'paid') return isMember ? notes : notes.slice(1);
  return [
    ...notes,
    ...(notices.ShowCancellationAssuranceIsNotOfferedNotice
      ? [info('PaymentCancellationAssuranceNotOfferedNotice')]
      : []),
    ...(isMember ? [] : [{ value: text('PaymentPointEarnRuleMobile') ?? '' }]),
  ];
}
