import type { KeyboardEvent } from 'react';
import type * as Phone from './keyboardProps';

/** Without `keyboardDismissMode`: react-native-web takes every scroll for a drag, also the one after each letter. */
export const searchListProps: typeof Phone.searchListProps = { keyboardShouldPersistTaps: 'handled' };

const steps: { readonly [key: string]: number } = { ArrowLeft: -1, ArrowUp: -1, ArrowRight: 1, ArrowDown: 1 };
/** Arrow-key navigation by role: the container, and whether moving also selects. */
const groups: { readonly [role: string]: readonly [holder: string, chooses: boolean] } = {
  radio: ['[role=radiogroup]', true],
  tab: ['[role=tablist]', true],
  menuitem: ['[role=menu]', false],
};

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
    const [holder, chooses] = groups[role] ?? [];
    const group = step && holder ? currentTarget.closest(holder) : null;
    if (!step || !group) return;
    event.preventDefault();
    const controls = [...group.querySelectorAll<HTMLElement>(`[role=${role}]:not([aria-disabled=true])`)];
    const next = controls.at((controls.indexOf(currentTarget) + step) % controls.length);
    next?.focus();
    if (chooses) next?.click();
  },
});
