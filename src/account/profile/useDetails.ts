import { useEffect } from 'react';
import { useDispatch } from '@/core/state';
import { userActions } from '@/core/userActions';

/** Asks for the member's details where a page needs some that haven't come. */
export function useDetails(areMissing: boolean) {
  const dispatch = useDispatch();
  useEffect(() => {
    if (areMissing) void dispatch(userActions.fillUserDetails());
  }, [dispatch, areMissing]);
}
