/** A server error. It is known by its type followed by its name, which is also the key of its text. */
interface ServerError {
  readonly name: string;
  readonly message: string;
  readonly type: string;
  readonly innerErrors: unknown;
  readonly showDetails: boolean;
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
