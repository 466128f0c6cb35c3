import type * as Phone from './history';

interface Entry {
  /** How many screens lay open. */
  readonly depth: number;
  /** Which entry it is, counted from the first. */
  readonly place: number;
}

/** Keeps the browser's history as long as the screens are deep. */
export function followHistory(screens: Phone.Screens) {
  const here = (): Entry => ({ depth: 0, place: 0, ...history.state });
  const write = (how: 'pushState' | 'replaceState', entry: Entry) => history[how](entry, '', screens.path());
  // history.go() answers later, with a popstate; or never, where a page in a frame that has gone had left the entry
  let moving: ReturnType<typeof setTimeout> | undefined;
  let { length } = history;
  let last = here();
  let listens = false;
  const follow = () => {
    // Not before the screens are there: the gallery stands in their place
    if (!listens) addEventListener('popstate', popped);
    listens = true;
    if (moving) return;
    const depth = screens.depth();
    const back = depth - here().depth;
    if (back < 0) {
      moving = setTimeout(arrived, 250);
      return history.go(back);
    }
    const push = (to: number) => write('pushState', { depth: to, place: here().place + 1 });
    // Behind this one lie those of a frame: the next press skips them
    if (!back && history.length > length) push(depth);
    while (here().depth < depth) push(here().depth + 1);
    write('replaceState', { ...here(), depth });
    length = history.length;
    last = here();
  };
  const arrived = () => {
    moving = undefined;
    follow();
  };
  const popped = () => {
    const { depth, place } = here();
    const isBack = place < last.place;
    last = here();
    if (moving) clearTimeout(moving);
    else for (let presses = screens.depth() - depth || Number(isBack); presses > 0; presses--) screens.back();
    arrived();
  };
  return follow;
}
export const startPath = () => location.pathname;

({ followHistory, startPath }) satisfies typeof Phone;
