/** A server error. It is known by its type followed by its name, which is also the key of its text. */
interface ServerError {
  readonly name: string;
  readonly message: string;
  readonly type: string;
  readonly innerErrors: unknown;
  readonly showDetails: boolean;
  /** The server broke down, or names no reason: what became of the call nobody knows. */
  readonly isBreakdown?: true;
}
/** As the server sends it. */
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

export const errorCode = ({ type, name }: ServerError) => `${type ?? ''}${name ?? ''}`;
/** Whether a call failed with one of these, given by name or by whole code. */
export const isError = (failure: ServerError | 'silence' | undefined, ...names: readonly string[]) =>
  !!failure && failure !== 'silence' && (names.includes(failure.name) || names.includes(errorCode(failure)));
/** What stands for a reply that never came, in a message and in the log. */
export const UnknownError = ServerError({ Type: 'ErrorCodeAll', Name: 'UnknownError' });

/** The error in a reply. Only one that names its reason, and isn't the server's own fault, is a refusal. */
export function readError(body: ErrorBody, status: number): ServerError {
  const error = ServerError(body);
  const isNamed = !!error.name && errorCode(error) !== errorCode(UnknownError);
  return status < 500 && isNamed ? error : { ...error, isBreakdown: true };
}
/** Whether a failed call may have worked all the same: nobody answered, or the server broke down. A refusal is final. */
export const isOutcomeOpen = (failure: ServerError | 'silence' | undefined) =>
  failure === 'silence' || !!failure?.isBreakdown;

/** They all say "search again": what was found, chosen or held can't be had any more. */
const over = [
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
/** Whether nothing helps but a new search. */
export const isSearchOver = (failure: ServerError | 'silence' | undefined) => isError(failure, ...over);
