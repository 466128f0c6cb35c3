import { StyleSheet, View } from 'react-native';
import { scaledWidth } from '@/platform/window';
import { Group } from '@/ui/Group';
import { LormoIcons } from '@/ui/LormoIcons';
import { Text } from '@/ui/Text';
import { Palette, Typography } from '@/ui/theme';

/** Two per row, or one with large fonts. */
export const Amenities = ({ names }: { readonly names: readonly string[] }) => (
  <Group role="list" style={styles.list}>
    {names.map((name, at) => (
      <View key={at} role="listitem" style={styles.item}>
        <LormoIcons name="check" size={12} style={{ color: Palette.action }} />
        <Text style={[Typography.body, styles.name]}>{name}</Text>
      </View>
    ))}
  </Group>
);

const styles = StyleSheet.create({
  list: { flexDirection: 'row', flexWrap: 'wrap', rowGap: 8 },
  item: {
    width: scaledWidth < 220 ? '100%' : '50%',
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingRight: 8,
  },
  name: { flex: 1 },
});
