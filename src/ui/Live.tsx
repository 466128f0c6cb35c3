import { View, type ViewProps } from 'react-native';
import { useAnnounced } from './announce';

interface Props extends ViewProps {
  /** What is in it, as a screen reader shall say it. */
  readonly says?: string;
}
/** What comes or changes by itself: a screen reader says it when it has nothing else to say. */
export function Live({ says, ...view }: Props) {
  useAnnounced(says);
  return <View aria-live="polite" {...view} />;
}
