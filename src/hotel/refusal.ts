import { handleApiError } from '@/core/errors';
import { navigate } from '@/core/navigation';
import type { Failure } from '@/core/requests';
import type { Step } from '@/core/state';

/** A page that couldn't get what it needs closes, and a popup says why. */
export const giveUp =
  (failure: Failure, caller: string): Step =>
  (dispatch) => {
    void dispatch(handleApiError(failure, caller));
    dispatch(navigate('BACK'));
  };
