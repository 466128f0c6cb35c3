import { useEffect, useEffectEvent, useRef } from 'react';
import { useText } from '@/core/dictionary';
import { useSelector } from '@/core/state';
import { Empty } from './Empty';

/** In place of a list whose answer never came: it isn't an empty one. It is asked for again once the phone is connected. */
export const NotLoaded = ({ retry }: { readonly retry: () => unknown }) => {
  const text = useText();
  const isOnline = useSelector(({ Activity }) => Activity.isOnline);
  const wasOffline = useRef(!isOnline);
  const connected = useEffectEvent(() => void retry());
  useEffect(() => {
    if (isOnline && wasOffline.current) connected();
    wasOffline.current = !isOnline;
  }, [isOnline]);
  return (
    <Empty
      icon="refresh"
      title={text('MasterNotLoaded')}
      text={text('MasterNotLoadedText')}
      buttonText={text('PaymentTryAgain')}
      onPress={retry}
    />
  );
};
