import { AccessibilityInfo, TextInput, type View } from 'react-native';

let lastTouchedView: View | null = null;
/** The last tapped view, to return the screen reader's focus to it later. */
export const getLastTouched = () => lastTouchedView;
export const setLastTouched = (view?: View) => {
  lastTouchedView = view ?? null;
};

/**
 * Focuses a text field, or else moves the screen reader's focus. In browsers, the open page's title takes the focus if
 * the view can't.
 */
export const focusView = (view: View | TextInput | null) => {
  if (!view) return;
  if ('isFocused' in view) view.focus();
  else AccessibilityInfo.sendAccessibilityEvent(view, 'focus');
};

export const isTyping = () => !!TextInput.State.currentlyFocusedInput();
