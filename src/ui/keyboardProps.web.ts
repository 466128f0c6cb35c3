import type { KeyboardEvent } from 'react';
import { isShortcut } from './isShortcut';
import type * as Phone from './keyboardProps';

/** Without `keyboardDismissMode`: react-native-web takes every scroll for a drag, also the one after each letter. */
export const searchListProps: typeof Phone.searchListProps = { keyboardShouldPersistTaps: 'handled' };

const steps: { readonly [key: string]: number } = { ArrowLeft: -1, ArrowUp: -1, ArrowRight: 1, ArrowDown: 1 };
/** Containers whose controls the arrow keys move between. */
const groups: { readonly [role: string]: string } = {
  radio: '[role=radiogroup], [role=group]',
  tab: '[role=tablist]',
  menuitem: '[role=menu]',
};
/** There, moving also selects. Radio buttons that close their sheet are in a `group` instead. */
const selectingGroups = '[role=radiogroup], [role=tablist]';

/** react-native-web handles Enter on all controls, but Space only on buttons. */
export const getKeyboardProps: typeof Phone.getKeyboardProps = (role, press) => ({
  onKeyDown: (event: KeyboardEvent<HTMLElement>) => {
    const { key, currentTarget, target } = event;
    if (target !== currentTarget) return;
    if (key === ' ' && role !== 'button' && role !== 'link') {
      event.preventDefault();
      if (!event.repeat) press();
      return;
    }
    const step = steps[key];
    const holder = groups[role];
    const group = step && holder ? currentTarget.closest(holder) : null;
    if (!step || !holder || !group || isShortcut(event)) return;
    event.preventDefault();
    const controls = [...group.querySelectorAll<HTMLElement>(`[role=${role}]:not([aria-disabled=true])`)]
      // Groups may be nested, such as the saved cards in the ways to pay
      .filter((control) => control.closest(holder) === group);
    const next = controls.at((controls.indexOf(currentTarget) + step) % controls.length);
    next?.focus();
    if (group.matches(selectingGroups)) next?.click();
  },
});
