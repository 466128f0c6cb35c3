import { busily } from '@/core/busy';
import { getLanguage } from '@/core/dictionary';
import { showPopup } from '@/core/popups';
import type { Step } from '@/core/state';
import { isActive, type Offer } from './offer';
import { fillOfferHistory } from './openings';
import { statusText } from './statusText';

/**
 * Asks before an answer how the offer stands now. One that was answered elsewhere, or has run out, is told and wants none;
 * where no other is open, `leave` closes the page.
 */
export const isStillOpen =
  (kind: 'Refund' | 'Reissue', offer: Offer, leave: () => Step): Step<Promise<boolean>> =>
  async (dispatch) => {
    const fill = fillOfferHistory(kind === 'Refund' ? 'refund' : 'reissue', offer.BasketId);
    const offers = await dispatch(busily(fill, 'fillOfferHistory'));
    const now = offers?.find(({ Id }) => Id === offer.Id);
    if (!offers || now?.LastStatus === offer.LastStatus) return !!offers;
    if (!offers.some(isActive)) dispatch(leave());
    if (now) showPopup({ message: statusText(now, kind, (key) => dispatch(getLanguage(key))) });
    return false;
  };
