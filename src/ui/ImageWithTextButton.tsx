import type { ReactNode } from 'react';
import {
  Image,
  type ImageSourcePropType,
  type ImageStyle,
  type StyleProp,
  StyleSheet,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import { Text } from './Text';
import { Touchable } from './Touchable';
import { LormoImages, Palette, Radius, Typography } from './theme';

interface Props {
  readonly onPress?: () => unknown;
  readonly text?: string;
  readonly textStyle?: StyleProp<TextStyle>;
  readonly image?: ImageSourcePropType;
  readonly imageStyle?: StyleProp<ImageStyle>;
  /** Overrides `image`. */
  readonly fontIcon?: ReactNode;
  readonly imageAtRight?: boolean;
  readonly wrapperStyle?: StyleProp<ViewStyle>;
  readonly parentStyle?: StyleProp<ViewStyle>;
}

export const ImageWithTextButton = (props: Props) => {
  const { onPress, text, textStyle, image, imageStyle, fontIcon, imageAtRight, wrapperStyle, parentStyle } = props;
  const picture = fontIcon ?? (image && <Image source={image} style={[styles.picture, imageStyle]} />);
  const label = (
    <Text numberOfLines={2} style={[styles.text, textStyle]}>
      {text}
    </Text>
  );
  return (
    <Touchable onPress={onPress} style={[styles.frame, wrapperStyle]}>
      <View style={[styles.row, parentStyle]}>
        {!imageAtRight && picture}
        {label}
        {imageAtRight && picture}
      </View>
    </Touchable>
  );
};

export const ImageWithTextButtonBordered = ({ wrapperStyle, parentStyle, ...rest }: Props) => (
  <ImageWithTextButton
    wrapperStyle={[styles.bordered, wrapperStyle]}
    parentStyle={[{ flex: 1 }, parentStyle]}
    {...rest}
  />
);

const styles = StyleSheet.create({
  frame: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', minHeight: 44 },
  row: {
    flexShrink: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 8,
    paddingHorizontal: 10,
  },
  picture: { width: LormoImages.medium, height: LormoImages.medium },
  text: { ...Typography.headline, flexShrink: 1, fontWeight: '400' },
  bordered: { backgroundColor: Palette.card, borderWidth: 1, borderColor: Palette.border, borderRadius: Radius.field },
});
