import { ActivityIndicator, type StyleProp, type ViewStyle } from 'react-native';
import { useText } from '@/core/dictionary';
import { Palette } from './theme';

export const Spinner = ({ style }: { readonly style?: StyleProp<ViewStyle> }) => (
  <ActivityIndicator size="large" color={Palette.brand} aria-label={useText()('LabelLoading')} style={style} />
);
