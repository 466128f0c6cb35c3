import type { Step } from '@/core/state';
import { OfferResultPage } from './OfferResultPage';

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
  readonly outcome: keyof typeof outcomes;
  readonly leave: () => Step<unknown>;
  /** Where its button leads; out, when absent. */
  readonly goOn?: () => Step<unknown>;
}
/** After a demand, and after the answer to an offer. */
export const OfferOutcome = ({ titleKey, outcome, leave, goOn = leave }: Props) => (
  <OfferResultPage
    titleKey={titleKey}
    {...outcomes[outcome]}
    button="AutomatedOfferMasterYes"
    onNewSearchClick={goOn}
    leave={leave}
  />
);
