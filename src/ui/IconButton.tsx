import type { ReactNode } from 'react';
import { Image, type ImageSourcePropType, type ImageStyle, type StyleProp, type ViewStyle } from 'react-native';
import { Touchable } from './Touchable';
import { LormoImages } from './theme';

interface Props {
  readonly onPress?: () => unknown;
  readonly wrapperStyle?: StyleProp<ViewStyle>;
  /** Accessibility label. */
  readonly label: string;
  /** See `Touchable`. */
  readonly preventDoubleTap?: boolean;
}

export const IconButton = ({ wrapperStyle, ...rest }: Props & { readonly children?: ReactNode }) => (
  <Touchable style={wrapperStyle} {...rest} />
);

interface ImageProps extends Props {
  readonly image: ImageSourcePropType;
  readonly style?: StyleProp<ImageStyle>;
}
export const ImageButton = ({ image, style, wrapperStyle, ...rest }: ImageProps) => (
  <Touchable style={[{ alignItems: 'center', justifyContent: 'center' }, wrapperStyle]} {...rest}>
    <Image source={image} style={[{ width: LormoImages.large, height: LormoImages.large }, style]} />
  </Touchable>
);
