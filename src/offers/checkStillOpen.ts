import { withBusyOverlay } from '@/core/busyOverlay';
import { getLanguage } from '@/core/dictionary';
import { trackFocus } from '@/core/navigation';
import { showPopup } from '@/core/popups';
import { isSameId } from '@/core/reply';
import type { Thunk } from '@/core/state';
import { getStatusText } from './getStatusText';
import { isActive, type Offer } from './offer';
import { fillOfferHistory } from './openOperations';

/**
 * Checks that an offer can still be answered. If not, shows its status and closes the page if no other offer is open.
 */
export const checkStillOpen =
  (kind: 'Refund' | 'Reissue', offer: Offer, leave: () => Thunk): Thunk<Promise<boolean>> =>
  async (dispatch) => {
    const request = fillOfferHistory(kind === 'Refund' ? 'refund' : 'reissue', offer.BasketId);
    const isFocused = trackFocus();
    const offers = await dispatch(withBusyOverlay(request, 'fillOfferHistory'));
    if (!isFocused()) return false;
    const currentOffer = offers?.find(({ Id }) => isSameId(Id, offer.Id));
    if (!offers || currentOffer?.LastStatus === offer.LastStatus) return !!offers;
    if (!offers.some(isActive)) dispatch(leave());
    if (currentOffer) showPopup({ message: getStatusText(currentOffer, kind, (key) => dispatch(getLanguage(key))) });
    return false;
  };
