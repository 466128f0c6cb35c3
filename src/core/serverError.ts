/** A server error. Its type plus name is also the key of its text. */
interface ServerError {
  readonly name: string;
  readonly message: string;
  readonly type: string;
  readonly innerErrors: unknown;
  readonly showDetails: boolean;
  /** A server fault, or an error without a reason: the call may have succeeded. */
  readonly isServerFault?: true;
}
export interface ErrorBody {
  readonly Name?: string;
  readonly Message?: string;
  readonly Type?: string;
  readonly InnerErrors?: unknown;
  readonly ShowDetails?: boolean;
}
const ServerError = ({
  Name: name = '',
  Message: message = '',
  Type: type = '',
  InnerErrors: innerErrors = '',
  ShowDetails: showDetails = false,
}: ErrorBody = {}): ServerError => ({ name, message, type, innerErrors, showDetails });

export { ServerError as Error };

export const getErrorCode = ({ type, name }: ServerError) => `${type ?? ''}${name ?? ''}`;
/** Checks for errors by name, or by type plus name. */
export const isError = (failure: ServerError | 'noResponse' | undefined, ...names: readonly string[]) =>
  !!failure && failure !== 'noResponse' && (names.includes(failure.name) || names.includes(getErrorCode(failure)));
/** Shown and logged when there is no reply. */
export const UnknownError = ServerError({ Type: 'ErrorCodeAll', Name: 'UnknownError' });

/** Parses an error. Status 5xx and errors without a reason count as server faults. */
export function parseError(body: ErrorBody, status: number): ServerError {
  const error = ServerError(body);
  const hasReason = !!error.name && getErrorCode(error) !== getErrorCode(UnknownError);
  return status < 500 && hasReason ? error : { ...error, isServerFault: true };
}
/** True without a reply or after a server fault; all other errors are final. */
export const mayHaveSucceeded = (failure: ServerError | 'noResponse' | undefined) =>
  failure === 'noResponse' || !!failure?.isServerFault;

/** These errors require a new search: the offer is gone. */
const newSearchErrors = [
  'NewFlightSearchRequired',
  'UnfinalizedBasketNewFlightSearchRequired',
  'ErrorCodeAllSessionInvalidAutomaticSearchError',
  'ErrorCodeAllSessionInvalidError',
  'ErrorCodeAllBasketBelongsToOtherUserError',
  'ErrorCodeAllFlightDoesNotExist',
  'ErrorCodeAllReservationCanceledError',
  'ErrorCodeFlightGeneralSessionCannotBeSavedError',
  'ErrorCodeFlightReservationProviderReservationCanceled',
  'ErrorCodePaymentBasketNotBookable',
  'ErrorCodePaymentInvalidBasketIdError',
  'ErrorCodePaymentProductNotExistsInBasketError',
] as const;
export const needsNewSearch = (failure: ServerError | 'noResponse' | undefined) => isError(failure, ...newSearchErrors);
