import type * as Phone from './history';

interface Entry {
  /** How many screens lay open. */
  readonly depth: number;
  /** Which entry it is, counted from the first. */
  readonly place: number;
  /** The browser's names of the entries with fewer screens, by their number. */
  readonly under: readonly string[];
}

/** Keeps the browser's history as long as the screens are deep. */
export function followHistory(screens: Phone.Screens) {
  const here = (): Entry => ({ depth: 0, place: 0, under: [], ...history.state });
  const write = (how: 'pushState' | 'replaceState', entry: Entry) => history[how](entry, '', screens.path());
  let moving: ReturnType<typeof setTimeout> | true | undefined;
  let { length } = history;
  let last = here();
  let listens = false;
  const goBack = (steps: number) => {
    // It answers later, with a popstate; or never, where a page in a frame that has gone had left the entry
    moving = setTimeout(arrived, 250);
    history.go(-steps);
  };
  const moveTo = (depth: number) => {
    const steps = here().depth - depth;
    const name = here().under[depth];
    if (!name || !('navigation' in globalThis)) return goBack(steps);
    moving = true;
    // By name it never goes too far, however long it takes
    void navigation.traverseTo(name).finished?.then(arrived, () => goBack(steps));
  };
  const push = (depth: number) => {
    const { place, under, depth: before } = here();
    const name = 'navigation' in globalThis ? navigation.currentEntry?.key : undefined;
    const names = depth > before && name ? [...under.slice(0, before), name] : under;
    write('pushState', { depth, place: place + 1, under: names });
  };
  const follow = () => {
    // Not before the screens are there: the gallery stands in their place
    if (!listens) addEventListener('popstate', popped);
    listens = true;
    if (moving) return;
    const depth = screens.depth();
    if (depth < here().depth) return moveTo(depth);
    // Behind this one lie those of a frame: the next press skips them
    if (depth === here().depth && history.length > length) push(depth);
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
    if (moving === true) return;
    if (moving) clearTimeout(moving);
    else for (let presses = screens.depth() - depth || Number(isBack); presses > 0; presses--) screens.back();
    arrived();
  };
  return follow;
}
export const startPath = () => location.pathname;

({ followHistory, startPath }) satisfies typeof Phone;
