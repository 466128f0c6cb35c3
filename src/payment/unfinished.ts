import { handleApiError } from '@/core/errors';
import { showMessage } from '@/core/popups';
import { post, type SecurityHeaderModel } from '@/core/requests';
import { API_CALL } from '@/core/session';
import type { Step } from '@/core/state';
import { read, write } from '@/core/storage';
import { userActions } from '@/core/userActions';
import { notePaid } from './justPaid';
import type { PlainCall, Purchase } from './purchase';

/** A payment that may have been made, with the call that completes it: a path and a basket, never a card. */
interface Unfinished extends PlainCall {
  readonly since: number;
  /** The key of what to say when it has worked. */
  readonly found?: string;
  /** The traveller came back from the bank's page by himself, probably without paying. */
  readonly isLeft?: boolean;
}
type All = { readonly [basket: string]: Unfinished };

// Changes wait for each other, so that none is lost
let last: Promise<unknown> = Promise.resolve();
const change = (next: (all: All) => All) => {
  last = last.then(async () => write(next((await read<All>('UNFINISHED_PAYMENTS')) ?? {}), 'UNFINISHED_PAYMENTS'));
  return last;
};
export const remember = ({ basketId, texts: { found } }: Purchase, completion: PlainCall) =>
  change((all) => ({ ...all, [basketId]: { ...completion, found, since: Date.now() } }));
export const forget = (basket: number | string) => change(({ [basket]: _, ...others }) => others);
export const markLeft = (basket: number | string) =>
  change((all) => (all[basket] ? { ...all, [basket]: { ...all[basket], isLeft: true } } : all));

/** The one way in which a purchase is completed: its reply is read by who asks. */
export const complete = ({ path, body }: PlainCall, header: SecurityHeaderModel) =>
  post(path, header, body, (reply?: object) => reply);

/** It turned out later that a payment has worked: points were spent or earned, too. */
export const sayFound =
  ({ found = 'PaymentFoundPaid' }: { readonly found?: string }): Step =>
  (dispatch) => {
    dispatch(showMessage(found));
    const points = { IsUserPointTotalRequired: true, IsUserDetailRequired: false, IsUserAddressRequired: false };
    void dispatch(userActions.fillUserDetails(points, true));
  };

const day = 24 * 60 * 60 * 1000;
/** Completes what a crash, a reload or a lost network has left open. `skip`: the basket that is being paid right now. */
export const completeUnfinished =
  (skip?: number | string): Step<Promise<void>> =>
  async (dispatch) => {
    await last;
    const all = (await read<All>('UNFINISHED_PAYMENTS')) ?? {};
    for (const [basket, payment] of Object.entries(all)) {
      if (basket === `${skip}`) continue;
      const { failure } = await dispatch(API_CALL(complete, payment));
      if (failure === 'silence') {
        if (Date.now() - payment.since > day) await forget(basket);
        continue;
      }
      await forget(basket);
      if (!failure) {
        notePaid(basket);
        dispatch(sayFound(payment));
      } else if (!payment.isLeft) void dispatch(handleApiError(failure, 'completeUnfinished'));
    }
  };
