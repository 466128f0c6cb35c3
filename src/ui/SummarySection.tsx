import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View } from 'react-native';
import type { GlyphName } from './glyphs';
import { LormoIcons } from './LormoIcons';
import { Text } from './Text';
import { Touchable } from './Touchable';
import { LormoImages, Palette, Radius, Spacing, scaleWithFont, Typography } from './theme';

interface Props {
  readonly title?: string;
  readonly icon?: GlyphName;
  readonly titleStyle?: StyleProp<TextStyle>;
  /** Explains the title. */
  readonly titleOnPress?: () => unknown;
  /** The button beside the title; only shown with `onPressButton`. */
  readonly buttonTag?: string;
  readonly buttonIcon?: GlyphName;
  readonly onPressButton?: () => unknown;
  /** With `toggle`, the section is collapsible. */
  readonly isOpen?: boolean;
  readonly toggle?: () => unknown;
  /** Visible, but ignores taps. */
  readonly isLocked?: boolean;
  readonly children: ReactNode;
}

/** A section of a booking or payment page. */
export function SummarySection({ title, icon, titleStyle, titleOnPress, toggle, isOpen = true, ...props }: Props) {
  const { buttonTag, buttonIcon = 'info-with-circle', onPressButton, isLocked, children } = props;
  const name = (
    <>
      {icon && <LormoIcons name={icon} size={LormoImages.medium} />}
      <Text style={[styles.title, titleStyle]}>{title}</Text>
      {toggle && (
        <LormoIcons
          name={isOpen ? 'chevron_up' : 'chevron_down'}
          size={LormoImages.small}
          style={{ color: Palette.muted }}
        />
      )}
    </>
  );
  const press = toggle ?? titleOnPress;
  return (
    <View style={styles.section} pointerEvents={isLocked ? 'none' : 'auto'} aria-disabled={isLocked}>
      <View style={styles.header}>
        <View role="heading" aria-level={2} accessible={!press} style={styles.fill}>
          {press ? (
            <Touchable label={title} state={toggle && { expanded: isOpen }} onPress={press} style={styles.name}>
              {name}
            </Touchable>
          ) : (
            <View style={styles.name}>{name}</View>
          )}
        </View>
        {onPressButton && (
          <Touchable label={buttonTag ?? title} onPress={onPressButton} style={styles.action}>
            {!!buttonTag && <Text style={styles.tag}>{buttonTag}</Text>}
            <LormoIcons name={buttonIcon} size={LormoImages.small} style={{ color: Palette.action }} />
          </Touchable>
        )}
      </View>
      {isOpen && <View style={styles.body}>{children}</View>}
    </View>
  );
}

const styles = StyleSheet.create({
  section: { borderRadius: Radius.card, overflow: 'hidden', backgroundColor: Palette.card },
  header: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    columnGap: Spacing.field,
    paddingHorizontal: Spacing.edge,
    backgroundColor: Palette.highlight,
  },
  // With large fonts, the button wraps
  fill: { flexGrow: 1, flexBasis: scaleWithFont(120) },
  name: { flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 48, paddingVertical: 8 },
  title: { ...Typography.headline, flex: 1 },
  action: { flexShrink: 1, marginLeft: 'auto', flexDirection: 'row', alignItems: 'center', gap: 6, minHeight: 44 },
  tag: { ...Typography.body, flexShrink: 1, color: Palette.action, textDecorationLine: 'underline' },
  body: { gap: Spacing.field, padding: Spacing.edge },
});
