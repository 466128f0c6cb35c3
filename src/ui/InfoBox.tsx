import { type ColorValue, type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import type { GlyphName } from './glyphs';
import { LormoIcons } from './LormoIcons';
import { Text } from './Text';
import { Corners, Letters, Space, Tones } from './theme';

interface Props {
  readonly text?: string;
}
interface LookProps extends Props {
  readonly icon: GlyphName;
  readonly iconColor?: ColorValue;
  readonly frame?: StyleProp<ViewStyle>;
  readonly letters?: TextStyle;
}
const Box = ({ text, icon, iconColor = Tones.action, frame = styles.blue, letters = blue }: LookProps) => (
  <View role="note" style={[styles.box, frame]}>
    <LormoIcons name={icon} size={15} style={[styles.icon, { color: iconColor }]} />
    <Text style={[styles.text, letters]}>{text}</Text>
  </View>
);
const blue: TextStyle = { ...Letters.text, color: Tones.text };
const brown = '#674e00';

export const PrimaryInfo = (props: Props) => <Box icon="info-with-circle" {...props} />;
export const SecondaryInfo = PrimaryInfo;
export const Success = (props: Props) => <Box icon="check-circle" {...props} />;
/** Blue like the others: only its icon tells. */
const ErrorInfo = (props: Props) => <Box icon="times-circle" {...props} />;
export const Warning = (props: Props) => (
  <Box
    icon="info-with-circle"
    iconColor={brown}
    frame={{ backgroundColor: '#fff3cd' }}
    letters={{ ...Letters.small, color: brown }}
    {...props}
  />
);
/** The boxes by the names under which screens ask for them. */
export const infoBoxes = { PrimaryInfo, SecondaryInfo, Success, Error: ErrorInfo, Warning };

export interface InfoBoxRequest extends Props {
  readonly type: keyof typeof infoBoxes;
}
/** What a screen's model asks for, if anything. */
export const InfoBox = ({ request }: { readonly request?: InfoBoxRequest | null }) => {
  const Asked = request && infoBoxes[request.type];
  return Asked ? <Asked text={request.text} /> : null;
};

const styles = StyleSheet.create({
  box: { flexDirection: 'row', gap: 10, padding: Space.field, borderRadius: Corners.field },
  blue: {
    alignSelf: 'stretch',
    borderWidth: 1,
    borderColor: Tones.pale,
    backgroundColor: Tones.pale,
  },
  icon: { marginTop: 2 },
  text: { flex: 1 },
});
