import { type StyleProp, StyleSheet, type TextStyle, View } from 'react-native';
import { LormoIcons } from '@/ui/LormoIcons';
import { Text } from '@/ui/Text';
import { Palette } from '@/ui/theme';

interface Props {
  readonly from?: string;
  readonly to?: string;
  readonly textStyle: StyleProp<TextStyle>;
}
/** The stops where travellers get on and off, on two lines if necessary. */
export const Route = ({ from, to, textStyle }: Props) => (
  <View style={styles.route}>
    <Text style={[textStyle, styles.stop]}>{from}</Text>
    <View style={styles.destination}>
      <LormoIcons name="chevron_right" size={12} style={{ color: Palette.muted }} />
      <Text style={[textStyle, styles.stop]}>{to}</Text>
    </View>
  </View>
);

const styles = StyleSheet.create({
  route: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 6 },
  destination: { flexShrink: 1, flexDirection: 'row', alignItems: 'center', gap: 6 },
  // Browsers break long words only with a minimum width
  stop: { flexShrink: 1, minWidth: 0 },
});
