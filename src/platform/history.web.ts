import type * as Phone from './history';

interface Entry {
  /** Number of open screens. */
  readonly depth: number;
  /** The index of the entry. */
  readonly place: number;
  /** Navigation API keys of the earlier entries, by their number of screens. */
  readonly keysByDepth: readonly string[];
}

/** Keeps one browser history entry per open screen. */
export function syncBrowserHistory(screens: Phone.Screens) {
  const getEntry = (): Entry => ({ depth: 0, place: 0, keysByDepth: [], ...history.state });
  const write = (method: 'pushState' | 'replaceState', entry: Entry) => history[method](entry, '', screens.path());
  let pendingMove: ReturnType<typeof setTimeout> | true | undefined;
  let { length } = history;
  let last = getEntry();
  /** The place that the user's last step back has left. Undefined after the next input. */
  let placeBeforeBack: number | undefined;
  let isListening = false;
  const go = (steps: number) => {
    // `popstate` follows later, or never if the entry belonged to a removed iframe
    pendingMove = setTimeout(() => {
      placeBeforeBack = undefined;
      onArrived();
    }, 250);
    history.go(steps);
  };
  const moveTo = (depth: number) => {
    const steps = getEntry().depth - depth;
    const key = getEntry().keysByDepth[depth];
    if (!key || !('navigation' in globalThis)) return go(-steps);
    pendingMove = true;
    // Unlike `history.go`, this never goes back too far. The timeout lets Chrome fire `popstate` first.
    void navigation.traverseTo(key).finished?.then(
      () => setTimeout(onArrived),
      () => go(-steps),
    );
  };
  const push = (depth: number) => {
    const { place, keysByDepth, depth: before } = getEntry();
    const key = 'navigation' in globalThis ? navigation.currentEntry?.key : undefined;
    const keys = depth > before && key ? [...keysByDepth.slice(0, before), key] : keysByDepth;
    write('pushState', { depth, place: place + 1, keysByDepth: keys });
  };
  const sync = () => {
    // Subscribes on first use: either the app or the gallery is shown
    if (!isListening) {
      addEventListener('popstate', onPopState);
      for (const type of ['click', 'keydown']) addEventListener(type, onInput, true);
    }
    isListening = true;
    if (pendingMove) return;
    const depth = screens.depth();
    const missing = depth - getEntry().depth;
    if (missing < 0) return moveTo(depth);
    if (missing && placeBeforeBack !== undefined) {
      // After adding entries without a tap, the browser's back button would leave the app. So return to existing ones.
      const steps = Math.min(missing, placeBeforeBack - getEntry().place);
      return steps > 0 ? go(steps) : undefined;
    }
    // Iframes have added entries: the next step back skips them
    if (!missing && history.length > length) push(depth);
    while (getEntry().depth < depth) push(getEntry().depth + 1);
    write('replaceState', { ...getEntry(), depth });
    length = history.length;
    last = getEntry();
  };
  const onArrived = () => {
    pendingMove = undefined;
    sync();
  };
  const onPopState = ({ state }: PopStateEvent) => {
    // Safari keeps the old `history.state` if an iframe has added entries
    if (state?.place !== history.state?.place) {
      const correctState = () => history.replaceState(state, '');
      // At once, it would abort `traverseTo`
      if (pendingMove === true) return void setTimeout(correctState);
      correctState();
    }
    const { depth, place } = getEntry();
    const steps = last.place - place;
    last = getEntry();
    // Entries that iframes have added are ahead now
    length = history.length;
    if (pendingMove === true) return;
    if (pendingMove) {
      clearTimeout(pendingMove);
      return onArrived();
    }
    if (steps > 0) placeBeforeBack = place + steps;
    // An open alert may have no entry of its own
    for (let presses = Math.min(screens.depth() - depth || 1, steps); presses > 0; presses--) screens.back();
    // React closes overlays first
    queueMicrotask(sync);
  };
  const onInput = ({ key }: Partial<KeyboardEvent>) => {
    // Browsers don't count Escape as input
    if (key !== 'Escape') placeBeforeBack = undefined;
  };
  return sync;
}
export const getStartPath = () => location.pathname;

({ syncBrowserHistory, getStartPath }) satisfies typeof Phone;
