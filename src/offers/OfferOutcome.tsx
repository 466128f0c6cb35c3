/*
 * Looks up the image and the two text keys for an outcome and hands them to OfferResultPage. The
 * page's button runs `onContinue`, its ways back run `onLeave`, and a caller that gives only
 * `onLeave` has the same exit for both.
 */
import type { Thunk } from '@/core/state';
import { OfferResultPage } from './OfferResultPage';

/**
 * The property names must match the props of OfferResultPage, because an entry is spread into it
 * as it stands.
 */
const outcomes = {
  sent: {
    image: 'offer_sent',
    title: 'RefundOperationsOfferInsertedTitle',
    subtitle: 'RefundOperationsOfferAcceptedDescription',
  },
  approved: {
    image: 'offer_approved',
    title: 'RefundOperationsOfferAcceptedTitle',
    subtitle: 'RefundOperationsOfferAcceptedDescription',
  },
  rejected: {
    image: 'offer_rejected',
    title: 'RefundOperationsOfferDeniedTitle',
    subtitle: 'RefundOperationsOfferRejectedDescription',
  },
} as const;

interface Props {
  readonly titleKey: string;
  /**
   * Derived from the table, so a new entry there is accepted here at once.
   */
  readonly outcome: keyof typeof outcomes;
  readonly onLeave: () => Thunk<unknown>;
  /** Button action. Defaults to `onLeave`. */
  readonly onContinue?: () => Thunk<unknown>;
}
/** Result of a request, or of an answer to an offer. */
export const OfferOutcome = ({ titleKey, outcome, onLeave, onContinue = onLeave }: Props) => (
  <OfferResultPage
    titleKey={titleKey}
    {...outcomes[outcome]}
    button="AutomatedOfferMasterYes"
    onNewSearchClick={onContinue}
    onLeave={onLeave}
  />
);
