import { useText } from '@/core/dictionary';
import { isLasting } from '@/platform/lasting';
import { Warning } from '@/ui/InfoBox';

/** Where a sign-in ends with the page, that is said before. */
export function NotLasting() {
  const text = useText();
  return isLasting ? null : <Warning text={text('UserSignInNotLasting')} />;
}
