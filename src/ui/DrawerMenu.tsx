import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { GlyphName } from './glyphs';
import { LormoIcons } from './LormoIcons';
import { Text } from './Text';
import { Touch } from './Touch';
import { Corners, Letters, Tones } from './theme';

interface Entry {
  readonly text?: string;
  /** Glyphs: of the app's own set, and of the toolkit's. */
  readonly image?: GlyphName;
  readonly icon?: GlyphName;
  readonly size?: number;
}
export interface MenuItem extends Entry {
  readonly onPress?: () => unknown;
}

// The menu opens from the right, so its rows stand at the right end.

export const DrawerMenuItem = ({ text, onPress, image, icon, size = 20 }: MenuItem) => (
  <Touch role="menuitem" onPress={onPress} style={styles.row}>
    <Text style={styles.text}>{text}</Text>
    {image && <LormoIcons name={image} size={size} />}
    {icon && <LormoIcons name={icon} size={18} style={styles.small} />}
  </Touch>
);

interface GroupProps extends Entry {
  readonly newTagText?: string;
  readonly children?: readonly MenuItem[];
}
/** A row that opens and closes its list of items. */
export function DrawerMenuGroup({ text, image, icon, size = 20, newTagText, children = [] }: GroupProps) {
  const [expanded, setExpanded] = useState(false);
  return (
    <View>
      <Touch role="menuitem" state={{ expanded }} onPress={() => setExpanded(!expanded)} style={styles.row}>
        <View style={styles.caption}>
          {!!newTagText && <Text style={styles.tag}>{newTagText}</Text>}
          <LormoIcons name={expanded ? 'md-caret-up' : 'md-caret-down'} size={12} style={{ color: Tones.text }} />
          <Text style={styles.text}>{text}</Text>
        </View>
        {image && <LormoIcons name={image} size={size} />}
        {icon && <LormoIcons name={icon} size={20} />}
      </Touch>
      {expanded && (
        <View style={styles.inside}>
          {children.map(({ onPress, ...child }) => (
            <DrawerMenuItem
              key={child.text}
              {...child}
              onPress={() => {
                onPress?.();
                setExpanded(false);
              }}
            />
          ))}
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-end',
    gap: 20,
    minHeight: 44,
    paddingLeft: 12,
  },
  caption: { flexShrink: 1, flexDirection: 'row', alignItems: 'center', gap: 6 },
  text: { ...Letters.text, flexShrink: 1, textAlign: 'right' },
  tag: {
    ...Letters.small,
    marginRight: 6,
    paddingHorizontal: 8,
    paddingVertical: 2,
    borderRadius: Corners.card,
    overflow: 'hidden',
    fontWeight: '600',
    color: Tones.onColor,
    backgroundColor: Tones.action,
  },
  // As wide as the other glyphs: the texts of all rows end in one line
  small: { width: 20, textAlign: 'center' },
  inside: { marginRight: 20 },
});
