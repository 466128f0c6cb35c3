import { read, write } from '@/core/storage';
import { alone } from '@/platform/alone';
import type { PlainCall, Purchase } from './purchase';

/** What there is to say when a payment has worked. */
export interface Found extends Pick<Purchase, 'basketId' | 'product' | 'isGuests'> {
  /** The key of the sentence. */
  readonly found?: string;
}
export const Found = ({ basketId, product, isGuests, texts: { found } }: Purchase): Found => ({
  basketId,
  product,
  isGuests,
  found,
});
/** A payment that may have been made, with the call that completes it. */
interface Note extends PlainCall, Found {
  /** So long the bank's yes may still be on its way; absent: it was there. */
  readonly until?: number;
  /** The traveller knows that it probably wasn't made: he came back from the bank's page by himself, or was told. */
  readonly isLeft?: boolean;
  /** Without the bank's yes it isn't completed: the traveller is told to look for himself. */
  readonly isOnlyTold?: boolean;
}
/** Each payment has a name of its own: a basket may be paid again, also in another tab. */
type All = { readonly [payment: string]: Note };

export const notes = async () => (await read<All>('UNFINISHED_PAYMENTS')) ?? {};
const change = (next: (all: All) => All) =>
  alone('unfinished payments', async () => write(next(await notes()), 'UNFINISHED_PAYMENTS'));

const hour = 60 * 60 * 1000;
export const remember = (
  payment: string,
  purchase: Purchase,
  completion: PlainCall,
  isPaid: boolean,
  isOnlyTold?: boolean,
) =>
  change((all) => ({
    ...all,
    [payment]: { ...completion, ...Found(purchase), until: isPaid ? undefined : Date.now() + hour, isOnlyTold },
  }));
export const forget = (payment: string) => change(({ [payment]: _, ...others }) => others);
export const markLeft = (payment: string) =>
  change((all) => (all[payment] ? { ...all, [payment]: { ...all[payment], isLeft: true } } : all));

/** A booking that is paid is paid for all tries; each conversion of points stands for itself. */
const isSame = (one: Note, other: Note) =>
  !!one.product && one.path === other.path && `${one.basketId}` === `${other.basketId}`;
/** The purchase is complete. False: that was known already. */
export const settle = async (payment: string): Promise<boolean> => {
  let isNews = false;
  await change((all) => {
    const { [payment]: done, ...others } = all;
    isNews = !!done;
    return done ? Object.fromEntries(Object.entries(others).filter(([, each]) => !isSame(each, done))) : all;
  });
  return isNews;
};
