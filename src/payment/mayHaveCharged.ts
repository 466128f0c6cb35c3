import { hasErrorText } from '@/core/errors';
import type { Failure } from '@/core/requests';
import { mayHaveSucceeded } from '@/core/serverError';
import type { Thunk } from '@/core/state';

/** Whether a refused payment may have succeeded all the same. Only a reason that the app knows says that it hasn't. */
export const mayHaveCharged =
  (failure?: Failure): Thunk<boolean> =>
  (dispatch) =>
    !!failure && (mayHaveSucceeded(failure) || !dispatch(hasErrorText(failure)));
