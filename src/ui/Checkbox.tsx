import type { ReactElement, Ref } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import type { FieldAriaProps } from './FieldFrame';
import type { GlyphName } from './glyphs';
import { LormoIcons } from './LormoIcons';
import { Text } from './Text';
import { Touchable } from './Touchable';
import { Palette, Typography } from './theme';

type Mark = GlyphName | ReactElement;
interface Props extends Pick<FieldAriaProps, 'aria-describedby' | 'accessibilityHint'> {
  readonly ref?: Ref<View>;
  readonly checked: boolean;
  readonly isRadio?: boolean;
  readonly onPress?: () => unknown;
  /** Text, or elements with links of their own; those also need an `accessibilityLabel`. */
  readonly title?: string | ReactElement;
  readonly checkedIcon?: Mark;
  readonly uncheckedIcon?: Mark;
  readonly checkedColor?: string;
  readonly uncheckedColor?: string;
  readonly textStyle?: StyleProp<TextStyle>;
  readonly size?: number;
  readonly accessibilityLabel?: string;
}

/** The base of both checkboxes. */
function Control({ ref, ...props }: Props & { readonly style?: StyleProp<ViewStyle>; readonly gap: number }) {
  const { checked, isRadio, onPress, title, gap } = props;
  const { checkedIcon = isRadio ? 'dot-circle-o' : 'checkbox' } = props;
  const { uncheckedIcon = isRadio ? 'circle-o' : 'checkbox_empty' } = props;
  const { checkedColor = Palette.action, uncheckedColor = Palette.muted, size, textStyle, style } = props;
  const mark = checked ? checkedIcon : uncheckedIcon;
  const words = typeof title === 'string' ? title : undefined;
  const box = (
    <Touchable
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
    </Touchable>
  );
  if (words !== undefined || !title) return box;
  return (
    <View style={styles.composed}>
      {box}
      <View style={styles.fill}>{title}</View>
    </View>
  );
}

/** A checkbox for use within text. */
export const InlineCheckBox = ({ size = 16, textStyle = styles.inline, ...rest }: Props) => (
  <Control gap={4} size={size} textStyle={textStyle} style={styles.wide} {...rest} />
);

interface CheckboxProps extends Props {
  readonly containerStyle?: StyleProp<ViewStyle>;
  readonly wrapperStyle?: StyleProp<ViewStyle>;
  readonly parentStyle?: StyleProp<ViewStyle>;
  /** A note under the checkbox. */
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
      {!!auxText && (
        <Text style={[styles.aux, { color: rest.checked ? Palette.action : Palette.muted }]}>{auxText}</Text>
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  control: { flexDirection: 'row', alignItems: 'center' },
  composed: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  fill: { flexShrink: 1 },
  alone: { minWidth: 44, justifyContent: 'center' },
  // Enlarges the touch target without taking up space
  wide: { padding: 14, margin: -14 },
  inline: { ...Typography.body, color: Palette.text, textDecorationLine: 'underline' },
  column: { alignItems: 'flex-start', justifyContent: 'center' },
  // Offsets the padding of the icon, to align its left edge
  container: { minHeight: 44, paddingVertical: 5, marginLeft: -3, backgroundColor: Palette.card },
  title: Typography.body,
  aux: { ...Typography.caption, textAlign: 'center' },
});
