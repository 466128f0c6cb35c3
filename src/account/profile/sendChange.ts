import { withBusyOverlay } from '@/core/busyOverlay';
import { handleApiError } from '@/core/errors';
import { createSignOutGuard } from '@/core/requestGuard';
import type { Reply } from '@/core/requests';
import type { Thunk } from '@/core/state';

/**
 * Saves a change of the account and shows errors. Returns true if it was saved, unless the member has signed out in the
 * meantime, for example in another tab.
 */
export const sendChange =
  (call: Thunk<Promise<Reply>>, submitKey: string, callerName: string): Thunk<Promise<boolean>> =>
  async (dispatch) => {
    const isSameUser = createSignOutGuard();
    const reply = await dispatch(withBusyOverlay(call, submitKey));
    if (!reply || !isSameUser()) return false;
    if (reply.failure) void dispatch(handleApiError(reply.failure, callerName));
    return !reply.failure;
  };
