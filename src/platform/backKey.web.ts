import type * as Phone from './backKey';

/** The Escape key, captured before react-native-web's modals, so that only one overlay closes. */
export const onBackKey = (onPress: () => boolean) => {
  const onKeyDown = (event: KeyboardEvent) => {
    if (event.key !== 'Escape' || event.isComposing || !onPress()) return;
    event.preventDefault();
    event.stopImmediatePropagation();
  };
  // react-native-web's modals listen to keyup, and would close as well
  const onKeyUp = (event: KeyboardEvent) => {
    if (event.key === 'Escape') event.stopImmediatePropagation();
  };
  addEventListener('keydown', onKeyDown, true);
  addEventListener('keyup', onKeyUp, true);
  return () => {
    removeEventListener('keydown', onKeyDown, true);
    removeEventListener('keyup', onKeyUp, true);
  };
};
onBackKey satisfies typeof Phone.onBackKey;
