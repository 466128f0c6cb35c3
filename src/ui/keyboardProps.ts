import type { AccessibilityRole } from 'react-native';

/** Keyboard support for a control; only browsers need it. */
export const getKeyboardProps = (_role: AccessibilityRole, _press: () => unknown): object => ({});
