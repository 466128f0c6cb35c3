/*
 * Draws the frame that the insurance cards share: a highlighted header above a padded body for
 * whatever the caller puts inside. With a toggle the whole header is one checkbox, and the caller
 * keeps the selection and passes it back in as isSelected. Without one the header is a plain
 * heading, which suits insurances that are already bought. The bullet list and the shared styles
 * are exported so that the bodies of the different cards look alike.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useText } from '@/core/dictionary';
import { scaledWidth } from '@/platform/window';
import { LormoIcons } from '@/ui/LormoIcons';
import { Text } from '@/ui/Text';
import { Touchable } from '@/ui/Touchable';
import { Palette, Radius, Spacing, Typography } from '@/ui/theme';

interface Props {
  /**
   * Shown as the heading and also read out as the label of the checkbox.
   */
  readonly title?: string;
  /**
   * Changes the look only together with toggle; a card without one has neither checkbox nor
   * coloured border.
   */
  readonly isSelected: boolean;
  /**
   * Its presence decides between the two headers, so leave it out where nothing can be chosen any
   * more.
   */
  readonly toggle?: () => unknown;
  readonly children: ReactNode;
}
/** Card for both insurances, with a checkbox as its header. */
export function InsuranceCard({ title, isSelected, toggle, children }: Props) {
  const text = useText();
  // Made once, because both kinds of header contain it.
  const heading = (
    <Text role="heading" aria-level={3} style={Typography.headline}>
      {title}
    </Text>
  );
  return (
    <View style={[styles.card, toggle && isSelected && styles.chosen]}>
      {toggle ? (
        <Touchable role="checkbox" state={{ checked: isSelected }} label={title} onPress={toggle} style={styles.head}>
          <View style={styles.words}>
            {heading}
            <Text style={insuranceStyles.quiet}>{text('TicketAssuranceSubHeaderText')}</Text>
            {!isSelected && <Text style={styles.badge}>{text('TicketAssuranceRecommend')}</Text>}
          </View>
          <View style={styles.mark}>
            <LormoIcons
              name={isSelected ? 'checkbox' : 'checkbox_empty'}
              size={26}
              style={{ color: isSelected ? Palette.action : Palette.muted }}
            />
            {/* Too wide with large fonts */}
            {scaledWidth >= 260 && (
              <Text style={insuranceStyles.quiet}>{text(isSelected ? 'MasterAdded' : 'MasterAdd')}</Text>
            )}
          </View>
        </Touchable>
      ) : (
        <View style={styles.head}>{heading}</View>
      )}
      <View style={styles.body}>{children}</View>
    </View>
  );
}

/**
 * Empty texts are dropped, so callers can pass '' for a missing translation without getting a lone
 * check mark. The index will do as key, since the bullets hold no state.
 */
export const BulletList = ({ texts }: { readonly texts: readonly string[] }) => (
  <View style={styles.bullets}>
    {texts.filter(Boolean).map((bullet, index) => (
      <View key={index} style={styles.bullet}>
        <LormoIcons name="md-checkmark" size={16} style={{ color: Palette.action, marginTop: 2 }} />
        <Text style={[Typography.body, styles.words]}>{bullet}</Text>
      </View>
    ))}
  </View>
);

/**
 * For the bodies of the cards, which other files fill; a change here shows in both the refund and
 * the travel card.
 */
export const insuranceStyles = StyleSheet.create({
  quiet: { ...Typography.caption, color: Palette.muted },
  link: { ...Typography.body, color: Palette.action, fontWeight: '700', textDecorationLine: 'underline' },
  // The price wraps onto its own line if necessary
  foot: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'flex-end',
    justifyContent: 'space-between',
    columnGap: Spacing.field,
  },
  price: { flexGrow: 1, alignItems: 'flex-end' },
});
/**
 * The border is equally wide whether chosen or not, so selecting a card changes its colour without
 * moving the content. Hiding the overflow keeps the header's background inside the rounded
 * corners.
 */
const styles = StyleSheet.create({
  card: {
    overflow: 'hidden',
    borderWidth: 2,
    borderColor: Palette.divider,
    borderRadius: Radius.card,
    backgroundColor: Palette.card,
  },
  chosen: { borderColor: Palette.action },
  head: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    minHeight: 52,
    padding: Spacing.field,
    backgroundColor: Palette.highlight,
  },
  words: { flex: 1 },
  badge: {
    ...Typography.caption,
    alignSelf: 'flex-start',
    marginTop: 6,
    paddingHorizontal: 8,
    paddingVertical: 3,
    borderRadius: Radius.field,
    overflow: 'hidden',
    color: Palette.onColor,
    backgroundColor: Palette.action,
  },
  mark: { alignItems: 'center' },
  body: { gap: Spacing.field, padding: Spacing.edge },
  bullets: { gap: 6 },
  bullet: { flexDirection: 'row', gap: 8 },
});
