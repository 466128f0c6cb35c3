import { useText } from '@/core/dictionary';
import { PrimaryInfo } from '@/ui/InfoBox';
import { getStatusText } from './getStatusText';
import { isActive, type Offer } from './offer';

interface Props {
  readonly kind: 'Refund' | 'Reissue';
  readonly offers?: readonly Offer[];
}
/** Shows the result of the last request, which may explain why a new one is needed. */
export function LastRequestStatus({ kind, offers = [] }: Props) {
  const text = useText();
  const ended = offers.filter((offer) => !isActive(offer));
  if (!ended.length) return null;
  const getTime = ({ LastModifiedDate }: Offer) => Date.parse(LastModifiedDate ?? '');
  const last = ended.reduce((a, b) => (getTime(b) < getTime(a) ? a : b));
  return <PrimaryInfo text={getStatusText(last, kind, text)} />;
}
