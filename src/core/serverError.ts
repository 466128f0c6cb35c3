import { boolean, record, string, unknown, type ValueOf } from './reply';

/** A server error. Its type plus name is also the key of its text. */
interface ServerError {
  readonly name: string;
  readonly message: string;
  readonly type: string;
  readonly innerErrors: unknown;
  readonly showDetails: boolean;
  /** The call may have succeeded. */
  readonly isServerFault?: true;
}
const ErrorBody = record({
  Name: string,
  Message: string,
  Type: string,
  InnerErrors: unknown,
  ShowDetails: boolean,
});
type ErrorBody = ValueOf<typeof ErrorBody>;
const ServerError = ({
  Name: name = '',
  Message: message = '',
  Type: type = '',
  InnerErrors: innerErrors = '',
  ShowDetails: showDetails = false,
}: ErrorBody = {}): ServerError => ({ name, message, type, innerErrors, showDetails });

export { ServerError as Error };

export const getErrorCode = ({ type, name }: ServerError) => `${type}${name}`;
/** Checks for errors by name, or by type plus name. */
export const isError = (failure: ServerError | 'noResponse' | undefined, ...names: readonly string[]) =>
  !!failure && failure !== 'noResponse' && (names.includes(failure.name) || names.includes(getErrorCode(failure)));
/** Shown and logged when there is no reply. */
export const UnknownError = ServerError({ Type: 'ErrorCodeAll', Name: 'UnknownError' });

/** The session is unknown or has expired. */
export const AuthenticationError = ServerError({ Type: 'ErrorCodeAll', Name: 'AuthenticationError' });

/** These names don't say whether the call has succeeded. */
const vagueNames: readonly string[] = [
  '',
  'UnknownError',
  'ProcessingError',
  'PaymentProcessingError',
  'SerializationError',
];
/**
 * Parses an error. A name that gives a reason is a refusal, also with status 500; other errors count as server faults.
 * Undefined for the JSON of gateways and rate limits, which has neither a name nor a type.
 */
export function parseError(body: unknown, status: number): ServerError | undefined {
  const error = ServerError(ErrorBody(body));
  if (!getErrorCode(error)) return;
  return status <= 500 && !vagueNames.includes(error.name) ? error : { ...error, isServerFault: true };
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
