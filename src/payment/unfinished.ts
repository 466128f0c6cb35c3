import { getLanguage, textsThere } from '@/core/dictionary';
import { handleApiError } from '@/core/errors';
import { showMessage } from '@/core/popups';
import { type Failure, post, type Reply, type SecurityHeaderModel } from '@/core/requests';
import { isError, isOutcomeOpen } from '@/core/serverError';
import { ask, isSessionOver } from '@/core/session';
import type { Step } from '@/core/state';
import { read, write } from '@/core/storage';
import { userIsMember } from '@/core/user';
import { userActions } from '@/core/userActions';
import { alone } from '@/platform/alone';
import { openBought, wayToBought } from './bought';
import { notePaid } from './justPaid';
import type { PlainCall, Purchase } from './purchase';

interface Found extends Pick<Purchase, 'basketId' | 'product'> {
  /** The key of what to say when it has worked. */
  readonly found?: string;
}
/** A payment that may have been made, with the call that completes it. */
interface Unfinished extends PlainCall, Found {
  /** The traveller came back from the bank's page by himself, probably without paying. */
  readonly isLeft?: boolean;
}
/** Each payment has a name of its own: a basket may be paid again, also in another tab. */
type All = { readonly [payment: string]: Unfinished };

const notes = async () => (await read<All>('UNFINISHED_PAYMENTS')) ?? {};
const change = (next: (all: All) => All) =>
  alone('unfinished payments', async () => write(next(await notes()), 'UNFINISHED_PAYMENTS'));
const Found = ({ basketId, product, texts: { found } }: Purchase): Found => ({ basketId, product, found });
export const remember = (payment: string, purchase: Purchase, completion: PlainCall) =>
  change((all) => ({ ...all, [payment]: { ...completion, ...Found(purchase) } }));
export const forget = (payment: string) => change(({ [payment]: _, ...others }) => others);
export const markLeft = (payment: string) =>
  change((all) => (all[payment] ? { ...all, [payment]: { ...all[payment], isLeft: true } } : all));

/** The server tells what became of a payment only to who made it: he may sign in again. */
const isStranger = (failure?: Failure) => isError(failure, 'BasketBelongsToOtherUserError', 'UserLoginNeeded');
const isOpen = (failure?: Failure) => isOutcomeOpen(failure) || isSessionOver(failure) || isStranger(failure);

const patience = 20_000;
/**
 * Completes a purchase. Only a success and a refusal with its reason say how it ended: all else is silence, after a few
 * tries.
 */
export const complete =
  <Data>({ path, body }: PlainCall, take: (reply?: object) => Data): Step<Promise<Reply<Data>>> =>
  async (dispatch) => {
    const began = Date.now();
    for (;;) {
      let said: Reply<Data> | undefined;
      const send = async (_: unknown, header: SecurityHeaderModel) => {
        said = await post(path, header, body, take);
        return said;
      };
      const reply = await dispatch(ask(send, {}));
      // A refused sign-in says nothing about the payment
      if (reply === said && !isOpen(reply.failure)) return reply;
      if (Date.now() - began > patience) return { failure: 'silence' };
      await new Promise((wait) => setTimeout(wait, 3000));
    }
  };

/** It turned out later that a payment has worked: points were spent or earned, too. */
const sayFound =
  ({ basketId, product, found = 'PaymentFoundPaid' }: Found): Step<Promise<void>> =>
  async (dispatch, getState) => {
    await dispatch(textsThere());
    const text = dispatch(getLanguage(wayToBought(userIsMember(getState())))) ?? '';
    const onPress = () => product && dispatch(openBought({ product, basketId }));
    dispatch(showMessage(found, product && { buttons: [{ text, onPress }] }));
    const points = { IsUserPointTotalRequired: true, IsUserDetailRequired: false, IsUserAddressRequired: false };
    void dispatch(userActions.fillUserDetails(points, true));
  };

/** The same of a payment whose page was left meanwhile. */
export const sayPaid = (purchase: Purchase) => sayFound(Found(purchase));

const asked = new Set<string>();
const takeUp =
  (payment: string): Step<Promise<void>> =>
  async (dispatch) => {
    const note = (await notes())[payment];
    if (!note) return;
    const { failure } = await dispatch(complete(note, () => ({})));
    if (failure === 'silence') return;
    await forget(payment);
    if (!failure) {
      notePaid(note.basketId);
      void dispatch(sayFound(note));
    } else if (!note.isLeft) void dispatch(handleApiError(failure, 'takeUpPayments'));
  };
/**
 * Completes what a crash, a reload or a lost network has left open. Who is still paying, here or in another tab, settles
 * that payment himself: it is waited for.
 */
export const takeUpPayments = (): Step<Promise<void>> => async (dispatch) => {
  const open = Object.keys(await notes()).filter((payment) => !asked.has(payment));
  await Promise.all(
    open.map(async (payment) => {
      asked.add(payment);
      await alone(payment, () => dispatch(takeUp(payment)));
      asked.delete(payment);
    }),
  );
};
