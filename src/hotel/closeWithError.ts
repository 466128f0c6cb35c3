import { handleApiError } from '@/core/errors';
import { closeScreen } from '@/core/navigation';
import type { Failure } from '@/core/requests';
import type { RouteName } from '@/core/routes';
import type { Thunk } from '@/core/state';

/** Shows the error and closes the screen that couldn't load. */
export const closeWithError =
  (failure: Failure, caller: string, screen: RouteName): Thunk =>
  (dispatch) => {
    void dispatch(handleApiError(failure, caller));
    dispatch(closeScreen(screen));
  };
