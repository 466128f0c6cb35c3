import type { ReactElement, Ref } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import type { MistakeTie } from './FieldFrame';
import type { GlyphName } from './glyphs';
import { LormoIcons } from './LormoIcons';
import { Text } from './Text';
import { Touch } from './Touch';
import { Letters, Tones } from './theme';

type Mark = GlyphName | ReactElement;
interface Props extends Pick<MistakeTie, 'aria-describedby' | 'accessibilityHint'> {
  /** Of what is tapped. */
  readonly ref?: Ref<View>;
  readonly checked: boolean;
  /** One of several, of which a single one is chosen. */
  readonly isRadio?: boolean;
  readonly onPress?: () => unknown;
  /** Words, or texts and links that answer taps of their own; then the label says what is ticked. */
  readonly title?: string | ReactElement;
  readonly checkedIcon?: Mark;
  readonly uncheckedIcon?: Mark;
  readonly checkedColor?: string;
  readonly uncheckedColor?: string;
  readonly textStyle?: StyleProp<TextStyle>;
  readonly size?: number;
  readonly accessibilityLabel?: string;
}

/** The mark and its title; what is checked belongs to the caller. */
function Control({ ref, ...props }: Props & { readonly style?: StyleProp<ViewStyle>; readonly gap: number }) {
  const { checked, isRadio, onPress, title, gap } = props;
  const { checkedIcon = isRadio ? 'dot-circle-o' : 'checkbox' } = props;
  const { uncheckedIcon = isRadio ? 'circle-o' : 'checkbox_empty' } = props;
  const { checkedColor = Tones.action, uncheckedColor = Tones.quiet, size, textStyle, style } = props;
  const mark = checked ? checkedIcon : uncheckedIcon;
  const words = typeof title === 'string' ? title : undefined;
  const box = (
    <Touch
      ref={ref}
      aria-describedby={props['aria-describedby']}
      accessibilityHint={props.accessibilityHint}
      role={isRadio ? 'radio' : 'checkbox'}
      state={{ checked }}
      label={words ?? props.accessibilityLabel}
      onPress={onPress}
      style={[styles.control, { gap }, style, !words && styles.alone]}
    >
      {typeof mark === 'string' ? (
        <LormoIcons name={mark} size={size} style={{ color: checked ? checkedColor : uncheckedColor }} />
      ) : (
        mark
      )}
      {!!words && <Text style={[styles.fill, textStyle]}>{words}</Text>}
    </Touch>
  );
  if (words !== undefined || !title) return box;
  return (
    <View style={styles.composed}>
      {box}
      <View style={styles.fill}>{title}</View>
    </View>
  );
}

/** A box that stands in a line of text. */
export const InlineCheckBox = ({ size = 16, textStyle = styles.inline, ...rest }: Props) => (
  <Control gap={4} size={size} textStyle={textStyle} style={styles.wide} {...rest} />
);

interface CheckboxProps extends Props {
  readonly containerStyle?: StyleProp<ViewStyle>;
  readonly wrapperStyle?: StyleProp<ViewStyle>;
  readonly parentStyle?: StyleProp<ViewStyle>;
  /** A small note under the box. */
  readonly auxText?: string;
}
export const Checkbox = (props: CheckboxProps) => {
  const { containerStyle, wrapperStyle, parentStyle, auxText, size = 26, textStyle, ...rest } = props;
  return (
    <View style={[styles.column, parentStyle]}>
      <Control
        gap={8}
        size={size}
        textStyle={[styles.title, textStyle]}
        style={[styles.container, containerStyle, wrapperStyle]}
        {...rest}
      />
      {!!auxText && <Text style={[styles.aux, { color: rest.checked ? Tones.action : Tones.quiet }]}>{auxText}</Text>}
    </View>
  );
};

const styles = StyleSheet.create({
  control: { flexDirection: 'row', alignItems: 'center' },
  composed: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  fill: { flexShrink: 1 },
  alone: { minWidth: 44, justifyContent: 'center' },
  // Takes taps beside the small mark, yet no more space than it
  wide: { padding: 14, margin: -14 },
  inline: { ...Letters.text, color: Tones.text, textDecorationLine: 'underline' },
  column: { alignItems: 'flex-start', justifyContent: 'center' },
  // The mark's own edge, so that it stands under what is above it
  container: { minHeight: 44, paddingVertical: 5, marginLeft: -3, backgroundColor: Tones.card },
  title: Letters.text,
  aux: { ...Letters.small, textAlign: 'center' },
});
