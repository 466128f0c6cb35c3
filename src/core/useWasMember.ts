import { useState } from 'react';
import { useSelector } from './state';
import { userIsMember } from './user';

/** Whether the user was signed in when the page opened. Guest bookings don't move to an account. */
export function useWasMember() {
  const isMember = useSelector(userIsMember);
  const [wasMember] = useState(isMember);
  return wasMember;
}
