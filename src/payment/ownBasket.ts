import { post, type Reply, type SecurityHeaderModel } from '@/core/requests';
import { ask } from '@/core/session';
import type { Step } from '@/core/state';
import { alone } from '@/platform/alone';
import type { PlainCall } from './purchase';

const open = ({ path, body }: PlainCall, header: SecurityHeaderModel) => post(path, header, body);

/**
 * Plans, codes and payments name no basket: they are for the one that the session has asked for last, and the browser's
 * tabs share a session. So the own basket is asked for again right before, and no other tab comes between.
 */
export const forBasket =
  <Data>(basket: PlainCall | undefined, call: Step<Promise<Reply<Data>>>): Step<Promise<Reply<Data>>> =>
  (dispatch) =>
    alone('basket', async () => {
      const { failure } = basket ? await dispatch(ask(open, basket)) : {};
      return failure ? { failure } : dispatch(call);
    });
