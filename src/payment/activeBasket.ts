import { post, type Reply, type SecurityHeaderModel } from '@/core/requests';
import { queryApi } from '@/core/session';
import type { Thunk } from '@/core/state';
import { withLock } from '@/platform/lock';
import type { StoredRequest } from './purchase';

const open = ({ path, body }: StoredRequest, header: SecurityHeaderModel) => post(path, header, body);

/**
 * The API works on the basket that the session loaded last, and browser tabs share a session. So the basket is loaded
 * again first, under a lock.
 */
export const withActiveBasket =
  <Data>(basket: StoredRequest | undefined, call: Thunk<Promise<Reply<Data>>>): Thunk<Promise<Reply<Data>>> =>
  (dispatch) =>
    withLock('basket', async () => {
      const { failure } = basket ? await dispatch(queryApi(open, basket)) : {};
      return failure ? { failure } : dispatch(call);
    });
