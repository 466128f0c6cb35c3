import { StyleSheet, View } from 'react-native';
import { useText } from '@/core/dictionary';
import { LiveRegion } from '@/ui/LiveRegion';
import { Skeleton } from '@/ui/Skeleton';
import { Text } from '@/ui/Text';
import { Palette, Spacing, Typography } from '@/ui/theme';
import { useSlowLoadingMessage } from '@/ui/useSlowLoadingMessage';

interface Props {
  /** Text key of the message. */
  readonly messageKey: string;
  /** Shown at once, not only on long waits. */
  readonly isAnnounced?: boolean;
}
/** A skeleton for a page that is loading. */
export function PageSkeleton({ messageKey, isAnnounced }: Props) {
  const message = useText()(messageKey);
  const longWaitMessage = useSlowLoadingMessage(message);
  const announcement = isAnnounced ? message : longWaitMessage;
  return (
    <View aria-busy style={styles.page}>
      <LiveRegion role="status" announcement={announcement}>
        {!!announcement && <Text style={styles.text}>{announcement}</Text>}
      </LiveRegion>
      <Skeleton height={150} count={5} />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, overflow: 'hidden', backgroundColor: Palette.card },
  text: { ...Typography.headline, padding: Spacing.edge, paddingBottom: 0 },
});
