import type * as Phone from './history';

/** Keeps the browser's history as long as the screens are deep. */
export function followHistory(screens: Phone.Screens) {
  let moving = false; // history.go() answers later, with a popstate
  const here = () => Number(history.state?.depth ?? 0);
  let listens = false;
  const follow = () => {
    // Not before the screens are there: the gallery stands in their place
    if (!listens) addEventListener('popstate', popped);
    listens = true;
    if (moving) return;
    const depth = screens.depth();
    moving = here() > depth;
    if (moving) return history.go(depth - here());
    while (here() < depth) history.pushState({ depth: here() + 1 }, '', screens.path());
    history.replaceState({ depth }, '', screens.path());
  };
  const popped = () => {
    if (!moving) for (let presses = screens.depth() - here(); presses > 0; presses--) screens.back();
    moving = false;
    follow();
  };
  return follow;
}
export const startPath = () => location.pathname;

({ followHistory, startPath }) satisfies typeof Phone;
