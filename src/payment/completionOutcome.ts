import { getLanguage, waitForTexts } from '@/core/dictionary';
import type { Failure } from '@/core/requests';
import { getErrorCode, isError, mayHaveSucceeded } from '@/core/serverError';
import type { Thunk } from '@/core/state';

/**
 * What the reply to a completion means. The first three are final. `refused`: the paid purchase can't be booked;
 * `unpaid`: the payment never arrived; `notYet`: it may still arrive.
 */
export type CompletionOutcome = 'booked' | 'refused' | 'unpaid' | 'notYet' | 'unknown';
/** `open`: the bank may still approve the payment. `expired`: it hasn't done so in time. */
export type ApprovalStage = 'open' | 'expired' | 'approved';

const outcomes = {
  success: { open: 'booked', expired: 'booked', approved: 'booked' },
  /** The reservation has expired or was cancelled. */
  canceled: { open: 'unpaid', expired: 'unpaid', approved: 'refused' },
  /** The server has no payment. */
  noPayment: { open: 'notYet', expired: 'unpaid', approved: 'notYet' },
  /** Any other reason that concerns the payment or the booking. */
  refusal: { open: 'notYet', expired: 'refused', approved: 'refused' },
  /** The reason concerns something else, or the app has no text for it. */
  unrelated: { open: 'notYet', expired: 'unknown', approved: 'unknown' },
  /** No response, or a server fault. */
  silence: { open: 'unknown', expired: 'unknown', approved: 'unknown' },
} as const satisfies { readonly [reply: string]: { readonly [stage in ApprovalStage]: CompletionOutcome } };

/** General errors, and those of signing in or sending the confirmation. */
const unrelatedTypes: readonly string[] = ['ErrorCodeAll', 'ErrorCodeAuth', 'ErrorCodeNotification'];
/** Errors of the session, its basket or the connection to the provider. */
const unrelatedErrors = [
  'InvalidBasketIdError',
  'NewFlightSearchRequired',
  'ProductNotExistsInBasketError',
  'ProviderPokeReservationError',
  'ProviderRefreshReservationError',
  'SessionActiveBasketNullInCheckout',
  'SessionActiveBasketPassengersNull',
  'SessionCannotBeSavedError',
  'UnfinalizedBasketNewFlightSearchRequired',
] as const;

const classifyReply =
  (failure?: Failure): Thunk<keyof typeof outcomes> =>
  (dispatch) => {
    if (!failure) return 'success';
    if (failure === 'noResponse' || mayHaveSucceeded(failure)) return 'silence';
    if (isError(failure, 'ReservationCanceledError')) return 'canceled';
    if (isError(failure, 'NoPaymentsInBasketError')) return 'noPayment';
    const isUnrelated = unrelatedTypes.includes(failure.type) || isError(failure, ...unrelatedErrors);
    return isUnrelated || !dispatch(getLanguage(getErrorCode(failure))) ? 'unrelated' : 'refusal';
  };

export const getCompletionOutcome =
  (failure: Failure | undefined, stage: ApprovalStage): Thunk<Promise<CompletionOutcome>> =>
  async (dispatch) => {
    await dispatch(waitForTexts());
    return outcomes[dispatch(classifyReply(failure))][stage];
  };
