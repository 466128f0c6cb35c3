/*
 * Renders the rows of a menu: single items, and groups that expand to show items of their own. A
 * group takes its items as data and wraps each `onPress`, so that a press also collapses the
 * group. Items call `focusView(null)` when they unmount, which happens on collapsing as well as
 * when the menu goes away.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { focusView } from './focus';
import type { GlyphName } from './glyphs';
import { LormoIcons } from './LormoIcons';
import { Text } from './Text';
import { Touchable } from './Touchable';
import { maxLabelScale, Palette, Radius, Typography } from './theme';

interface Entry {
  readonly text?: string;
  /** `image` is drawn in `size`, `icon` in a fixed size. */
  readonly image?: GlyphName;
  /**
   * Drawn after `image` if both are given.
   */
  readonly icon?: GlyphName;
  /**
   * Applies to `image` alone; both components default to 20.
   */
  readonly size?: number;
}
export interface MenuItem extends Entry {
  readonly onPress?: () => unknown;
}

// Right-aligned, since the menu opens from the right.

export function DrawerMenuItem({ text, onPress, image, icon, size = 20 }: MenuItem) {
  // Some items disappear when pressed, for example "Sign out"
  useEffect(() => () => focusView(null), []);
  return (
    <Touchable role="menuitem" onPress={onPress} style={styles.row}>
      <Text maxFontSizeMultiplier={maxLabelScale} style={styles.text}>
        {text}
      </Text>
      {image && <LormoIcons name={image} size={size} />}
      {icon && <LormoIcons name={icon} size={18} style={styles.small} />}
    </Touchable>
  );
}

interface GroupProps extends Entry {
  /**
   * An empty text shows no tag. The `!!` in front of the check matters, since React Native doesn't
   * accept a bare string inside a `View`.
   */
  readonly newTagText?: string;
  /**
   * Plain data, not elements. The position in the array serves as the key.
   */
  readonly children?: readonly MenuItem[];
}
/** An expandable row with menu items. */
export function DrawerMenuGroup({ text, image, icon, size = 20, newTagText, children = [] }: GroupProps) {
  // Each group has its own state, so several can be open at once.
  const [expanded, setExpanded] = useState(false);
  return (
    <View>
      <Touchable role="menuitem" state={{ expanded }} onPress={() => setExpanded(!expanded)} style={styles.row}>
        <View style={styles.caption}>
          {!!newTagText && <Text style={styles.tag}>{newTagText}</Text>}
          <LormoIcons name={expanded ? 'md-caret-up' : 'md-caret-down'} size={12} style={{ color: Palette.text }} />
          <Text maxFontSizeMultiplier={maxLabelScale} style={styles.text}>
            {text}
          </Text>
        </View>
        {image && <LormoIcons name={image} size={size} />}
        {icon && <LormoIcons name={icon} size={20} />}
      </Touchable>
      {expanded && (
        <View style={styles.inside}>
          {children.map(({ onPress, ...child }, index) => (
            <DrawerMenuItem
              key={index}
              {...child}
              onPress={() => {
                // Runs before the group collapses, so the item is still mounted at that time. An
                // item without a handler merely collapses the group.
                onPress?.();
                // Unmounts all items of the group, and with that runs the focus cleanup of each
                // one.
                setExpanded(false);
              }}
            />
          ))}
        </View>
      )}
    </View>
  );
}

/**
 * Rows have no padding on the right, so their icons line up at that edge, and `inside` indents a
 * group's items by 20 from it. `flexShrink` lets a long text wrap instead of pushing the icons out
 * of the row. In `tag`, `overflow: 'hidden'` clips the background to the rounded corners.
 */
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
  text: { ...Typography.body, flexShrink: 1, textAlign: 'right' },
  tag: {
    ...Typography.caption,
    marginRight: 6,
    paddingHorizontal: 8,
    paddingVertical: 2,
    borderRadius: Radius.card,
    overflow: 'hidden',
    fontWeight: '600',
    color: Palette.onColor,
    backgroundColor: Palette.action,
  },
  // As wide as the other icons, to align the texts of all rows
  small: { width: 20, textAlign: 'center' },
  inside: { marginRight: 20 },
});
