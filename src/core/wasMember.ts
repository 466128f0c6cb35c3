import { useState } from 'react';
import { useSelector } from './state';
import { userIsMember } from './user';

/** Whether somebody was signed in when the page opened: what a guest has bought doesn't move into an account later. */
export function useWasMember() {
  const isMember = useSelector(userIsMember);
  const [wasMember] = useState(isMember);
  return wasMember;
}
