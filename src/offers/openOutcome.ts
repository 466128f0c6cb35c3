import { navigate } from '@/core/navigation';
import { showMessage } from '@/core/popups';
import type { Thunk } from '@/core/state';

/** The pages that show the outcome of a request or an answer, with the key of their title. */
const titles = {
  RefundSendOfferSuccess: 'RefundOperationsOfferInsertedTitle',
  RefundOfferApproved: 'RefundOperationsOfferAcceptedTitle',
  RefundOfferRejected: 'RefundOperationsOfferDeniedTitle',
  ReissueSendOfferSuccess: 'RefundOperationsOfferInsertedTitle',
  ReissueOfferRejected: 'RefundOperationsOfferDeniedTitle',
} as const;

/** Opens the page of an outcome. If the user has left meanwhile, only shows its title. */
export const openOutcome = (page: keyof typeof titles, isFocused: () => boolean): Thunk<unknown> =>
  isFocused() ? navigate(page) : showMessage(titles[page]);
