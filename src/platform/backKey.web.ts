import type * as Phone from './backKey';

/** Escape. Heard before the toolkit's own dialogs hear it, so that one press closes one thing. */
export const onBackKey = (press: () => boolean) => {
  const hear = (event: KeyboardEvent) => {
    if (event.key !== 'Escape' || event.isComposing || !press()) return;
    event.preventDefault();
    event.stopImmediatePropagation();
  };
  addEventListener('keydown', hear, true);
  return () => removeEventListener('keydown', hear, true);
};
onBackKey satisfies typeof Phone.onBackKey;
