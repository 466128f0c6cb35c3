import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent, useRef } from 'react';
import { busily } from '@/core/busy';
import { type RootState, type Step, useDispatch, useSelector } from '@/core/state';
import { userCurrency, userIsMember, userLanguage } from '@/core/user';

/** Members pay less, and answers have the language and the currency in which one asked. */
const asker = (state: RootState) => [userIsMember(state), userLanguage(state), userCurrency(state)].join();

/**
 * For a page that shows an answer: asks again when it is in view and its reader isn't who he was, say after signing in.
 * `ask` tells whether it was answered. Call the result before going on: while the answer is another's it asks once more.
 */
export function useFresh(ask: () => Promise<boolean>) {
  const now = useSelector(asker);
  const isFocused = useIsFocused();
  const answered = useRef(now);
  const isFresh = () => {
    if (answered.current === now) return true;
    void ask().then((isAnswered) => {
      if (isAnswered) answered.current = now;
    });
    return false;
  };
  const inView = useEffectEvent(isFresh);
  useEffect(() => {
    if (isFocused && now) inView();
  }, [isFocused, now]);
  return isFresh;
}

/** Asks when the page opens, and again as above. The step hears whether the page is still open. */
export function useAnswer(ask: (isOpen: () => boolean) => Step<Promise<boolean>>) {
  const dispatch = useDispatch();
  const open = useRef(false);
  const isOpen = () => open.current;
  const first = useEffectEvent(() => void dispatch(ask(isOpen)));
  useEffect(() => {
    open.current = true;
    first();
    return () => {
      open.current = false;
    };
  }, []);
  return useFresh(async () => !!(await dispatch(busily(ask(isOpen)))));
}
