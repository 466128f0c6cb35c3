import { useText } from '@/core/dictionary';
import { PrimaryInfo } from '@/ui/InfoBox';
import { isActive, type Offer } from './offer';
import { statusText } from './statusText';

interface Props {
  readonly kind: 'Refund' | 'Reissue';
  readonly offers?: readonly Offer[];
}
/** What became of the last request, where one looks for it: it may be why there is another one to make. */
export function LastEnded({ kind, offers = [] }: Props) {
  const text = useText();
  const ended = offers.filter((offer) => !isActive(offer));
  if (!ended.length) return null;
  const last = ended.reduce((a, b) => (Date.parse(b.LastModifiedDate) < Date.parse(a.LastModifiedDate) ? a : b));
  return <PrimaryInfo text={statusText(last, kind, text)} />;
}
