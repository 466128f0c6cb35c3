import { renewPoints } from '@/core/details';
import { getLanguage, textsThere } from '@/core/dictionary';
import { handleApiError } from '@/core/errors';
import { openReissueOperations } from '@/core/links';
import { navigate } from '@/core/navigation';
import { type PopupModel, showMessage } from '@/core/popups';
import { type Failure, post, type Reply, type SecurityHeaderModel } from '@/core/requests';
import { isError, isOutcomeOpen } from '@/core/serverError';
import { ask, isSessionOver } from '@/core/session';
import type { Step } from '@/core/state';
import { userIsMember } from '@/core/user';
import { wait } from '@/core/wait';
import { alone } from '@/platform/alone';
import { openBought, wayToBought } from './bought';
import { notePaid } from './justPaid';
import { Found, forget, markLeft, notes, settle } from './notes';
import type { PlainCall, Purchase } from './purchase';

/** The server tells what became of a payment only to who made it: he may sign in again. */
const isStranger = (failure?: Failure) => isError(failure, 'BasketBelongsToOtherUserError', 'UserLoginNeeded');
const isOpen = (failure?: Failure) => isOutcomeOpen(failure) || isSessionOver(failure) || isStranger(failure);

/**
 * Completes a purchase. Only a success and a refusal with its reason say how it ended: all else is silence, when tries for
 * so many milliseconds brought no more.
 */
export const complete =
  <Data = object>(
    { path, body }: PlainCall,
    take?: (reply?: object) => Data,
    patience = 20_000,
  ): Step<Promise<Reply<Data>>> =>
  async (dispatch) => {
    const began = Date.now();
    for (;;) {
      let said: Reply<Data> | undefined;
      const send = async (_: unknown, header: SecurityHeaderModel) => {
        said = await post(path, header, body, take);
        return said;
      };
      const reply = await dispatch(ask(send, {}));
      // A refused sign-in says nothing about the payment, nor does an empty answer
      if (reply === said && !isOpen(reply.failure) && (reply.failure || reply.data !== undefined)) return reply;
      if (Date.now() - began >= patience) return { failure: 'silence' };
      await wait(3000);
    }
  };

/** The app was closed at the bank's page. */
const sayInterrupted =
  ({ basketId }: Found): Step<Promise<void>> =>
  async (dispatch) => {
    await dispatch(textsThere());
    const button = (key: string, onPress?: () => unknown) => ({ text: dispatch(getLanguage(key)) ?? '', onPress });
    const look = () => dispatch(openReissueOperations({ basketId }));
    const buttons = [button('MasterOkayTamamFirstLetterUppercase'), button('PaymentSeeChange', look)];
    dispatch(showMessage('PaymentChangeInterrupted', { buttons }));
  };

/** It turned out later that a payment has worked: points were spent or earned, too. */
const sayFound =
  ({ basketId, product, isGuests, found = 'PaymentFoundPaid' }: Found): Step<Promise<void>> =>
  async (dispatch, getState) => {
    await dispatch(textsThere());
    const isMember = !isGuests && userIsMember(getState());
    const text = (key: string) => dispatch(getLanguage(key)) ?? '';
    const open = () => product && dispatch(openBought({ product, basketId }, isMember));
    const toBought = { text: text(wayToBought(isMember)), onPress: open };
    const okay = { text: text('MasterOkayTamamFirstLetterUppercase') };
    // Without an account nothing else leads to the booking
    const popup = { buttons: isMember ? [okay, toBought] : [toBought], options: { cancelable: isMember } };
    dispatch(showMessage(found, product && popup));
    dispatch(renewPoints());
  };

/** The same of a payment whose page was left meanwhile. */
export const sayPaid = (purchase: Purchase) => sayFound(Found(purchase));

/** A flight stays reserved for a while: the app may have been closed at the bank's page, and nothing else leads back. */
const wayToPay =
  ({ basketId, product }: Found): Step<Partial<PopupModel>> =>
  (dispatch) => {
    if (product !== 'flight') return {};
    const button = (key: string, onPress?: () => unknown) => ({ text: dispatch(getLanguage(key)) ?? '', onPress });
    const pay = () => dispatch(navigate('Payment', { basketId }));
    return { buttons: [button('MasterOkayTamamFirstLetterUppercase'), button('FlightPayment', pay)] };
  };

const asked = new Set<string>();
const takeUp =
  (payment: string, patience?: number): Step<Promise<void>> =>
  async (dispatch) => {
    const note = (await notes())[payment];
    if (!note) return;
    if (note.isOnlyTold) {
      await forget(payment);
      return dispatch(sayInterrupted(note));
    }
    // Without the bank's word, card points are the latest of the account: that may be others than these
    const isCertain = !note.until || !!note.product;
    // A booking with something in it that can't be read is paid as well
    const { failure } = await dispatch(complete(note, undefined, patience));
    if (failure === 'silence') return;
    if (!failure) {
      if (!(await settle(payment))) return;
      notePaid(note.basketId);
      return dispatch(isCertain ? sayFound(note) : renewPoints());
    }
    const mayCome = Date.now() < (note.until ?? 0) && isError(failure, 'NoPaymentsInBasketError');
    await (mayCome ? markLeft(payment) : forget(payment));
    if (note.isLeft || !isCertain) return;
    void dispatch(handleApiError(failure, 'takeUpPayments', mayCome ? dispatch(wayToPay(note)) : undefined));
  };
/**
 * Completes what a crash, a reload or a lost network has left open. Who is still paying, here or in another tab, settles
 * that payment himself: it is waited for.
 */
export const takeUpPayments =
  (patience?: number): Step<Promise<void>> =>
  async (dispatch) => {
    const open = Object.keys(await notes()).filter((payment) => !asked.has(payment));
    await Promise.all(
      open.map(async (payment) => {
        asked.add(payment);
        await alone(payment, () => dispatch(takeUp(payment, patience)));
        asked.delete(payment);
      }),
    );
  };
