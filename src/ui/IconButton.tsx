import type { ReactNode } from 'react';
import { Image, type ImageSourcePropType, type ImageStyle, type StyleProp, type ViewStyle } from 'react-native';
import { Touch } from './Touch';
import { LormoImages } from './theme';

interface Props {
  readonly onPress?: () => unknown;
  readonly wrapperStyle?: StyleProp<ViewStyle>;
  /** What a screen reader says. */
  readonly label: string;
  /** As of a `Touch`. */
  readonly isOnce?: boolean;
}

/** The frame of a glyph that is a button. */
export const IconButton = ({ wrapperStyle, ...rest }: Props & { readonly children?: ReactNode }) => (
  <Touch style={wrapperStyle} {...rest} />
);

interface ImageProps extends Props {
  readonly image: ImageSourcePropType;
  readonly style?: StyleProp<ImageStyle>;
}
export const ImageButton = ({ image, style, wrapperStyle, ...rest }: ImageProps) => (
  <Touch style={[{ alignItems: 'center', justifyContent: 'center' }, wrapperStyle]} {...rest}>
    <Image source={image} style={[{ width: LormoImages.large, height: LormoImages.large }, style]} />
  </Touch>
);
