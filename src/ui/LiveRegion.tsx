import { View, type ViewProps } from 'react-native';
import { useAnnouncement } from './useAnnouncement';

interface Props extends ViewProps {
  /** Text to announce. */
  readonly announcement?: string;
}
/** A polite live region, also on iOS. */
export function LiveRegion({ announcement, ...view }: Props) {
  useAnnouncement(announcement);
  return <View aria-live="polite" {...view} />;
}
