import { useEffect } from 'react';
import { ensureUserDetails } from './memberDetails';
import { useDispatch } from './state';

/** Loads the member's details unless they are known. For screens that need them. */
export const useMemberDetails = (isShown = true) => {
  const dispatch = useDispatch();
  useEffect(() => {
    if (isShown) void dispatch(ensureUserDetails());
  }, [dispatch, isShown]);
};
