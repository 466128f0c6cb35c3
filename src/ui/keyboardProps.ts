import type { AccessibilityRole, ScrollViewProps } from 'react-native';

/** Keyboard support for a control; only browsers need it. */
export const getKeyboardProps = (_role: AccessibilityRole, _press: () => unknown): object => ({});

/** For lists with a search field. */
export const searchListProps: ScrollViewProps = {
  keyboardShouldPersistTaps: 'handled',
  keyboardDismissMode: 'on-drag',
};
