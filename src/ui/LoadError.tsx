import { useEffect, useEffectEvent, useRef } from 'react';
import { useText } from '@/core/dictionary';
import { useSelector } from '@/core/state';
import { EmptyState } from './EmptyState';

interface Props {
  readonly onRetry: () => unknown;
  /** Replaces `onRetry` when the user taps the button. */
  readonly onPress?: () => unknown;
}
/** Error state of a list. Retries by itself when the phone is back online. */
export const LoadError = ({ onRetry, onPress = onRetry }: Props) => {
  const text = useText();
  const isOnline = useSelector(({ Activity }) => Activity.isOnline);
  const wasOffline = useRef(!isOnline);
  const connected = useEffectEvent(() => void onRetry());
  useEffect(() => {
    if (isOnline && wasOffline.current) connected();
    wasOffline.current = !isOnline;
  }, [isOnline]);
  return (
    <EmptyState
      icon="refresh"
      title={text('MasterNotLoaded')}
      text={text('MasterNotLoadedText')}
      buttonText={text('PaymentTryAgain')}
      onPress={onPress}
    />
  );
};
