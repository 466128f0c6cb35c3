import { AccessibilityInfo, TextInput, type View } from 'react-native';

let touched: View | null = null;
/** What was tapped last: a screen reader goes back there when what it opened closes. */
export const lastTouched = () => touched;
export const setTouched = (view?: View) => {
  touched = view ?? null;
};

/** Gives a field the keyboard, or leads a screen reader to any other view. */
export const takeFocus = (view: View | TextInput | null) => {
  if (!view) return;
  if ('isFocused' in view) view.focus();
  else AccessibilityInfo.sendAccessibilityEvent(view, 'focus');
};

/** Whether a field has the keyboard. */
export const isTyping = () => !!TextInput.State.currentlyFocusedInput();
