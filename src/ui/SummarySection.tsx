import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View } from 'react-native';
import type { GlyphName } from './glyphs';
import { LormoIcons } from './LormoIcons';
import { Text } from './Text';
import { Touch } from './Touch';
import { Corners, forWords, Letters, LormoImages, Space, Tones } from './theme';

interface Props {
  readonly title?: string;
  readonly icon?: GlyphName;
  readonly titleStyle?: StyleProp<TextStyle>;
  /** Explains the title. */
  readonly titleOnPress?: () => unknown;
  /** The action at the right of the title; there is a button only with `onPressButton`. */
  readonly buttonTag?: string;
  readonly buttonIcon?: GlyphName;
  readonly onPressButton?: () => unknown;
  /** With `toggle` the title opens and closes the section. */
  readonly isOpen?: boolean;
  readonly toggle?: () => unknown;
  /** It shows, but answers no tap. */
  readonly isLocked?: boolean;
  readonly children: ReactNode;
}

/** A section of a page about what is being bought or was bought. */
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
          style={{ color: Tones.quiet }}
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
            <Touch label={title} state={toggle && { expanded: isOpen }} onPress={press} style={styles.name}>
              {name}
            </Touch>
          ) : (
            <View style={styles.name}>{name}</View>
          )}
        </View>
        {onPressButton && (
          <Touch label={buttonTag ?? title} onPress={onPressButton} style={styles.action}>
            {!!buttonTag && <Text style={styles.tag}>{buttonTag}</Text>}
            <LormoIcons name={buttonIcon} size={LormoImages.small} style={{ color: Tones.action }} />
          </Touch>
        )}
      </View>
      {isOpen && <View style={styles.body}>{children}</View>}
    </View>
  );
}

const styles = StyleSheet.create({
  section: { borderRadius: Corners.card, overflow: 'hidden', backgroundColor: Tones.card },
  header: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    columnGap: Space.field,
    paddingHorizontal: Space.edge,
    backgroundColor: Tones.pale,
  },
  // Enlarged letters push the button below
  fill: { flexGrow: 1, flexBasis: forWords(120) },
  name: { flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 48 },
  title: { ...Letters.name, flex: 1 },
  action: { flexShrink: 1, marginLeft: 'auto', flexDirection: 'row', alignItems: 'center', gap: 6, minHeight: 44 },
  tag: { ...Letters.text, flexShrink: 1, color: Tones.action, textDecorationLine: 'underline' },
  body: { gap: Space.field, padding: Space.edge },
});
