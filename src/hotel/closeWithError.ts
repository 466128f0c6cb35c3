import { handleApiError } from '@/core/errors';
import { navigate } from '@/core/navigation';
import type { Failure } from '@/core/requests';
import type { Thunk } from '@/core/state';

/** Shows the error and closes the page that couldn't load. */
export const closeWithError =
  (failure: Failure, caller: string): Thunk =>
  (dispatch) => {
    void dispatch(handleApiError(failure, caller));
    dispatch(navigate('BACK'));
  };
