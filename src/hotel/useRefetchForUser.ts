import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent, useRef } from 'react';
import { withBusyOverlay } from '@/core/busyOverlay';
import { type RootState, type Thunk, useDispatch, useSelector } from '@/core/state';
import { userCurrency, userIsMember, userLanguage } from '@/core/user';

/** Responses depend on membership (members pay less), language and currency. */
const selectUserContext = (state: RootState) => [userIsMember(state), userLanguage(state), userCurrency(state)].join();

/**
 * Refetches on focus if the user, language or currency has changed; `fetchData` returns whether it succeeded. Call the
 * returned function before continuing: it returns false and refetches if the data is stale.
 */
export function useRefetchForUser(fetchData: () => Promise<boolean>) {
  const userContext = useSelector(selectUserContext);
  const isFocused = useIsFocused();
  const fetchedFor = useRef(userContext);
  const refetchIfStale = () => {
    if (fetchedFor.current === userContext) return true;
    void fetchData().then((isFetched) => {
      if (isFetched) fetchedFor.current = userContext;
    });
    return false;
  };
  const refetchInView = useEffectEvent(refetchIfStale);
  useEffect(() => {
    if (isFocused && userContext) refetchInView();
  }, [isFocused, userContext]);
  return refetchIfStale;
}

/** Fetches on mount, then like `useRefetchForUser`. `fetchData` can check whether the page is open. */
export function useFetchForUser(fetchData: (isOpen: () => boolean) => Thunk<Promise<boolean>>) {
  const dispatch = useDispatch();
  const isMounted = useRef(false);
  const isOpen = () => isMounted.current;
  const fetchFirst = useEffectEvent(() => void dispatch(fetchData(isOpen)));
  useEffect(() => {
    isMounted.current = true;
    fetchFirst();
    return () => {
      isMounted.current = false;
    };
  }, []);
  return useRefetchForUser(async () => !!(await dispatch(withBusyOverlay(fetchData(isOpen)))));
}
