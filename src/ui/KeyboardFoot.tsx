import type { ViewProps } from 'react-native';
import { KeyboardStickyView } from 'react-native-keyboard-controller';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

/** A sheet's footer, which moves up with the keyboard. */
export const KeyboardFoot = (props: ViewProps) => (
  <KeyboardStickyView offset={{ opened: useSafeAreaInsets().bottom }} {...props} />
);
