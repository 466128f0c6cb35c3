import type { ViewProps } from 'react-native';
import { KeyboardStickyView } from 'react-native-keyboard-controller';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

/** Stands at the foot of a sheet, and on the keyboard while one types. */
export const KeyboardFoot = (props: ViewProps) => (
  <KeyboardStickyView offset={{ opened: useSafeAreaInsets().bottom }} {...props} />
);
