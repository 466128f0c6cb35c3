import type * as Phone from './backKey';

/** Escape. Heard before the toolkit's own dialogs hear it, so that one press closes one thing. */
export const onBackKey = (press: () => boolean) => {
  const hear = (event: KeyboardEvent) => {
    if (event.key !== 'Escape' || event.isComposing || !press()) return;
    event.preventDefault();
    event.stopImmediatePropagation();
  };
  // The toolkit's dialogs listen to the key's way up: it would close the next thing too
  const release = (event: KeyboardEvent) => {
    if (event.key === 'Escape') event.stopImmediatePropagation();
  };
  addEventListener('keydown', hear, true);
  addEventListener('keyup', release, true);
  return () => {
    removeEventListener('keydown', hear, true);
    removeEventListener('keyup', release, true);
  };
};
onBackKey satisfies typeof Phone.onBackKey;
