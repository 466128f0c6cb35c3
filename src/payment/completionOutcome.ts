import { getLanguage, waitForTexts } from '@/core/dictionary';
import type { Failure } from '@/core/requests';
import { getErrorCode, isError, mayHaveSucceeded } from '@/core/serverError';
import type { Thunk } from '@/core/state';

/**
 * What the answer to a completion means for the purchase. `refused`: for good. `notYet`: nobody has paid so far.
 * `unknown`: keep asking.
 */
export type CompletionOutcome = 'booked' | 'refused' | 'notYet' | 'unknown';

/** The first outcome applies while the bank may still approve, the second one once it has approved or time is up. */
const outcomes = {
  success: ['booked', 'booked'],
  /** The reservation has expired or was cancelled. */
  canceled: ['refused', 'refused'],
  /** The server has no payment. */
  unpaid: ['notYet', 'notYet'],
  /** Any other reason that concerns the payment or the booking. */
  refusal: ['notYet', 'refused'],
  /** Says nothing about the payment, or only in words that the app doesn't know. */
  unrelated: ['notYet', 'unknown'],
  /** No response, or a server fault. */
  silence: ['unknown', 'unknown'],
} as const satisfies { readonly [answer: string]: readonly [CompletionOutcome, CompletionOutcome] };

/** Errors of the session, its basket or the connection to the provider. */
const unrelatedErrors = [
  'AuthenticationError',
  'AuthorizationError',
  'BasketBelongsToOtherUserError',
  'BasketDoesNotExist',
  'InputEmptyError',
  'InputInvalidError',
  'InvalidBasketIdError',
  'NewFlightSearchRequired',
  'NewVersionAvailable',
  'ProductNotExistsInBasketError',
  'ProviderLoadError',
  'ProviderPokeReservationError',
  'ProviderRefreshReservationError',
  'SecurityHeaderEmptyError',
  'SecurityHeaderSesssionIdEmptyError',
  'SecurityHeaderSesssionTokenEmptyError',
  'SessionActiveBasketNullInCheckout',
  'SessionActiveBasketPassengersNull',
  'SessionCannotBeSavedError',
  'SessionInvalidAutomaticSearchError',
  'SessionInvalidError',
  'SessionLoadError',
  'UnfinalizedBasketNewFlightSearchRequired',
  'UserLoginNeeded',
] as const;

const classifyAnswer =
  (failure?: Failure): Thunk<keyof typeof outcomes> =>
  (dispatch) => {
    if (!failure) return 'success';
    if (failure === 'noResponse' || mayHaveSucceeded(failure)) return 'silence';
    if (isError(failure, 'ReservationCanceledError')) return 'canceled';
    if (isError(failure, 'NoPaymentsInBasketError')) return 'unpaid';
    const hasText = !!dispatch(getLanguage(getErrorCode(failure)));
    return hasText && !isError(failure, ...unrelatedErrors) ? 'refusal' : 'unrelated';
  };

/** `canStillApprove`: the bank hasn't confirmed the payment, but may do so. */
export const getCompletionOutcome =
  (failure: Failure | undefined, canStillApprove: boolean): Thunk<Promise<CompletionOutcome>> =>
  async (dispatch) => {
    await dispatch(waitForTexts());
    return outcomes[dispatch(classifyAnswer(failure))][canStillApprove ? 0 : 1];
  };
