import { hasErrorText } from '@/core/errors';
import type { Failure } from '@/core/requests';
import { mayHaveSucceeded } from '@/core/serverError';
import type { Thunk } from '@/core/state';

/** Whether a payment by points may have succeeded. Only a reason that the app knows says that it hasn't. */
export const mayHaveCharged =
  (failure?: Failure): Thunk<boolean> =>
  (dispatch) =>
    !!failure && (mayHaveSucceeded(failure) || !dispatch(hasErrorText(failure)));
