import { useText } from '@/core/dictionary';
import { Empty } from './Empty';

/** In place of a list whose answer never came: it isn't an empty one. */
export const NotLoaded = ({ retry }: { readonly retry: () => unknown }) => {
  const text = useText();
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
