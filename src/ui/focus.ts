import { AccessibilityInfo, type TextInput, type View } from 'react-native';

/** Gives a field the keyboard, or leads a screen reader to any other view. */
export const takeFocus = (view: View | TextInput | null) => {
  if (!view) return;
  if ('isFocused' in view) view.focus();
  else AccessibilityInfo.sendAccessibilityEvent(view, 'focus');
};
