import { StyleSheet, View } from 'react-native';
import { LiveRegion } from '../LiveRegion';
import { Skeleton } from '../Skeleton';
import { Text } from '../Text';
import { Palette, Radius, Spacing, Typography } from '../theme';
import { useSlowLoadingMessage } from '../useSlowLoadingMessage';

interface Props {
  readonly height: number;
  /** Shown after 8 seconds. */
  readonly message?: string;
}
/** Placeholder cards, with a message if loading takes long. */
export function SkeletonCards({ height, message }: Props) {
  const slowMessage = useSlowLoadingMessage(message);
  return (
    <View>
      <View accessible role="progressbar" aria-label={message}>
        <Skeleton height={height} color={Palette.card} style={styles.cards} />
      </View>
      {!!slowMessage && (
        <LiveRegion role="status" announcement={slowMessage} style={styles.place}>
          <Text style={styles.message}>{slowMessage}</Text>
        </LiveRegion>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  cards: { paddingVertical: 0 },
  // Overlaid, to avoid a layout shift
  place: { position: 'absolute', top: 40, left: 0, right: 0, alignItems: 'center', paddingHorizontal: Spacing.group },
  message: {
    ...Typography.body,
    paddingVertical: Spacing.field,
    paddingHorizontal: Spacing.edge,
    borderRadius: Radius.card,
    overflow: 'hidden',
    textAlign: 'center',
    color: Palette.onColor,
    backgroundColor: Palette.dark,
  },
});
