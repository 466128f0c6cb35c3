import { useEffect } from 'react';
import { needDetails } from './details';
import { useDispatch } from './state';

/** For what shows a member's details or fills them in: those that didn't come are asked for again. */
export const useMemberDetails = (isShown = true) => {
  const dispatch = useDispatch();
  useEffect(() => {
    if (isShown) void dispatch(needDetails());
  }, [dispatch, isShown]);
};
