import type { AccessibilityRole } from 'react-native';

/** What a control hears of the keyboard besides Tab and Enter; on a phone the system sees to it. */
export const keysOf = (_role: AccessibilityRole, _press: () => unknown): object => ({});
