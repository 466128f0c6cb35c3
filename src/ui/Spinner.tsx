import { ActivityIndicator, type StyleProp, type ViewStyle } from 'react-native';
import { useText } from '@/core/dictionary';
import { Tones } from './theme';

/** Something is on its way, where a page or a part of it has nothing to show yet. */
export const Spinner = ({ style }: { readonly style?: StyleProp<ViewStyle> }) => (
  <ActivityIndicator size="large" color={Tones.brand} aria-label={useText()('LabelLoading')} style={style} />
);
