import { type ColorValue, type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import type { GlyphName } from './glyphs';
import { LormoIcons } from './LormoIcons';
import { Text } from './Text';
import { Palette, Radius, Spacing, Typography } from './theme';

interface Props {
  readonly text?: string;
}
interface LookProps extends Props {
  readonly icon: GlyphName;
  readonly iconColor?: ColorValue;
  readonly boxStyle?: StyleProp<ViewStyle>;
  readonly textStyle?: TextStyle;
}
const Box = ({ text, icon, iconColor = Palette.action, boxStyle = styles.blue, textStyle = blue }: LookProps) => (
  <View role="note" style={[styles.box, boxStyle]}>
    <LormoIcons name={icon} size={15} style={[styles.icon, { color: iconColor }]} />
    <Text style={[styles.text, textStyle]}>{text}</Text>
  </View>
);
const blue: TextStyle = { ...Typography.body, color: Palette.text };
const brown = '#674e00';

export const PrimaryInfo = (props: Props) => <Box icon="info-with-circle" {...props} />;
export const SecondaryInfo = PrimaryInfo;
export const Success = (props: Props) => <Box icon="check-circle" {...props} />;
/** Only the icon differs from `PrimaryInfo`. */
const ErrorInfo = (props: Props) => <Box icon="times-circle" {...props} />;
export const Warning = (props: Props) => (
  <Box
    icon="info-with-circle"
    iconColor={brown}
    boxStyle={{ backgroundColor: '#fff3cd' }}
    textStyle={{ ...Typography.caption, color: brown }}
    {...props}
  />
);
export const infoBoxes = { PrimaryInfo, SecondaryInfo, Success, Error: ErrorInfo, Warning };

export interface InfoBoxRequest extends Props {
  readonly type: keyof typeof infoBoxes;
}
export const InfoBox = ({ request }: { readonly request?: InfoBoxRequest | null }) => {
  const RequestedBox = request && infoBoxes[request.type];
  return RequestedBox ? <RequestedBox text={request.text} /> : null;
};

const styles = StyleSheet.create({
  box: { flexDirection: 'row', gap: 10, padding: Spacing.field, borderRadius: Radius.field },
  blue: {
    alignSelf: 'stretch',
    borderWidth: 1,
    borderColor: Palette.highlight,
    backgroundColor: Palette.highlight,
  },
  icon: { marginTop: 2 },
  text: { flex: 1 },
});
