import { useText } from '@/core/dictionary';
import { isSignInPersistent } from '@/platform/signInPersistence';
import { Warning } from '@/ui/InfoBox';

/** Warns if the browser can't store the session. */
export function TemporarySignInNotice() {
  const text = useText();
  return isSignInPersistent ? null : <Warning text={text('UserSignInNotLasting')} />;
}
