import { Image, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { ImageAssets } from './ImageAssets';
import { Palette } from './theme';

export const SeperatorSmooth = ({ style }: { readonly style?: StyleProp<ViewStyle> }) => (
  <View style={[styles.smooth, style]} />
);
/** Phones only draw dotted borders on all four sides, so this clips all but the top one. */
export const SeperatorDashed = () => (
  <View style={styles.dashed}>
    <View style={styles.dots} />
  </View>
);

const line = (source: number) => <Image source={source} resizeMode="repeat" style={styles.picture} />;
export const SeperatorWithDots = () => <View style={styles.inset}>{line(ImageAssets.border_dot)}</View>;
export const SeperatorWithDashes = () => <View style={styles.inset}>{line(ImageAssets.border_dash)}</View>;

/** The tear line of a ticket, with a notch at each end. */
export const SeperatorDashedRadius = () => (
  <View style={styles.tear}>
    <View style={[styles.notch, styles.left]} />
    <View style={styles.fill}>{line(ImageAssets.border_dash)}</View>
    <View style={[styles.notch, styles.right]} />
  </View>
);

const styles = StyleSheet.create({
  smooth: { height: 1, alignSelf: 'stretch', marginBottom: 10, backgroundColor: Palette.divider },
  dashed: { flexGrow: 1, height: 1, maxHeight: 1, margin: 10, overflow: 'hidden' },
  dots: { height: 4, borderWidth: 1, borderStyle: 'dotted', borderColor: Palette.divider },
  inset: { alignSelf: 'stretch', margin: 10 },
  picture: { width: '100%', height: 1 },
  tear: { flexDirection: 'row', alignItems: 'center' },
  fill: { flex: 1, marginHorizontal: 10 },
  notch: { width: 10, height: 15, borderWidth: 1, borderColor: Palette.divider, backgroundColor: Palette.background },
  left: { borderLeftWidth: 0, borderTopRightRadius: 10, borderBottomRightRadius: 10 },
  right: { borderRightWidth: 0, borderTopLeftRadius: 10, borderBottomLeftRadius: 10 },
});
