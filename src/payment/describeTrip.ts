import { formatRoute } from '@/basket/codes';
import { formatDateTime } from '@/ui/formatDay';

/** "Esenler – AŞTİ, 5 Mar 2026 Per, 14:30" */
export const describeTrip = (segments: Parameters<typeof formatRoute>[0] = [], departure = '') =>
  departure && `${formatRoute(segments)}, ${formatDateTime(departure)}`;
