import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useText } from '@/core/dictionary';
import { wordWidth } from '@/platform/window';
import { LormoIcons } from '@/ui/LormoIcons';
import { Text } from '@/ui/Text';
import { Touch } from '@/ui/Touch';
import { Corners, Letters, Space, Tones } from '@/ui/theme';

interface Props {
  readonly title?: string;
  readonly isSelected: boolean;
  readonly toggle?: () => unknown;
  readonly children: ReactNode;
}
/** The frame of both insurances: its head is the box that takes or leaves them. */
export function InsuranceCard({ title, isSelected, toggle, children }: Props) {
  const text = useText();
  const heading = (
    <Text role="heading" aria-level={3} style={Letters.name}>
      {title}
    </Text>
  );
  return (
    <View style={[styles.card, toggle && isSelected && styles.chosen]}>
      {toggle ? (
        <Touch role="checkbox" state={{ checked: isSelected }} label={title} onPress={toggle} style={styles.head}>
          <View style={styles.words}>
            {heading}
            <Text style={insuranceStyles.quiet}>{text('TicketAssuranceSubHeaderText')}</Text>
            {!isSelected && <Text style={styles.badge}>{text('TicketAssuranceRecommend')}</Text>}
          </View>
          <View style={styles.mark}>
            <LormoIcons
              name={isSelected ? 'checkbox' : 'checkbox_empty'}
              size={26}
              style={{ color: isSelected ? Tones.action : Tones.quiet }}
            />
            {/* Enlarged, the title needs the room */}
            {wordWidth >= 260 && (
              <Text style={insuranceStyles.quiet}>{text(isSelected ? 'MasterAdded' : 'MasterAdd')}</Text>
            )}
          </View>
        </Touch>
      ) : (
        <View style={styles.head}>{heading}</View>
      )}
      <View style={styles.body}>{children}</View>
    </View>
  );
}

export const Bullets = ({ texts }: { readonly texts: readonly string[] }) => (
  <View style={styles.bullets}>
    {texts.map((bullet) => (
      <View key={bullet} style={styles.bullet}>
        <LormoIcons name="md-checkmark" size={16} style={{ color: Tones.action, marginTop: 2 }} />
        <Text style={[Letters.text, styles.words]}>{bullet}</Text>
      </View>
    ))}
  </View>
);

export const insuranceStyles = StyleSheet.create({
  quiet: { ...Letters.small, color: Tones.quiet },
  link: { ...Letters.text, color: Tones.action, fontWeight: '700', textDecorationLine: 'underline' },
  // Without room for both, the price has a line of its own
  foot: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'flex-end',
    justifyContent: 'space-between',
    columnGap: Space.field,
  },
  price: { flexGrow: 1, alignItems: 'flex-end' },
});
const styles = StyleSheet.create({
  card: {
    overflow: 'hidden',
    borderWidth: 2,
    borderColor: Tones.line,
    borderRadius: Corners.card,
    backgroundColor: Tones.card,
  },
  chosen: { borderColor: Tones.action },
  head: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    minHeight: 52,
    padding: Space.field,
    backgroundColor: Tones.pale,
  },
  words: { flex: 1 },
  badge: {
    ...Letters.small,
    alignSelf: 'flex-start',
    marginTop: 6,
    paddingHorizontal: 8,
    paddingVertical: 3,
    borderRadius: Corners.field,
    overflow: 'hidden',
    color: Tones.onColor,
    backgroundColor: Tones.action,
  },
  mark: { alignItems: 'center' },
  body: { gap: Space.field, padding: Space.edge },
  bullets: { gap: 6 },
  bullet: { flexDirection: 'row', gap: 8 },
});
