import type { KeyboardEvent } from 'react';
import type * as Phone from './keys';

const steps: { readonly [key: string]: number } = { ArrowLeft: -1, ArrowUp: -1, ArrowRight: 1, ArrowDown: 1 };
/** Where the arrows go from one control to the next, and whether the next is chosen with it. */
const groups: { readonly [role: string]: readonly [holder: string, chooses: boolean] } = {
  radio: ['[role=radiogroup]', true],
  tab: ['[role=tablist]', true],
  menuitem: ['[role=menu]', false],
};

/** The toolkit's buttons hear Enter and Space, its other controls only Enter. */
export const keysOf: typeof Phone.keysOf = (role, press) => ({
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
