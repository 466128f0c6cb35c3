import type { Thunk } from '@/core/state';

// Stands in for core/navigation: a stack of screens without React

interface Screen {
  readonly name: string;
}
let stack: readonly Screen[] = [{ name: 'Home' }];
const listeners = new Set<() => void>();
const setStack = (next: typeof stack) => {
  stack = next;
  for (const listener of [...listeners]) listener();
};
export const currentRouteName = () => stack.at(-1)!.name;
export const getOpenScreen = (name: string) => stack.find((screen) => screen.name === name);
/** Closes the screens above, or opens a new one. */
export const openScreen = (name: string) => {
  const open = stack.findIndex((screen) => screen.name === name);
  setStack(open >= 0 ? stack.slice(0, open + 1) : [...stack, { name }]);
};
export const goHome = () => setStack(stack.slice(0, 1));
export const goBack = () => setStack(stack.length > 1 ? stack.slice(0, -1) : stack);

export const trackCurrentScreen = () => {
  const screen = stack.at(-1)!;
  return () => stack.includes(screen);
};
export const trackFocus = () => {
  const screen = stack.at(-1);
  return () => stack.at(-1) === screen;
};
export const getScreenDepth = () => stack.length - 1;
export const onNavigation = (listener: () => void) => {
  listeners.add(listener);
  return () => void listeners.delete(listener);
};
export const navigate =
  (name: string): Thunk<boolean> =>
  () => {
    if (name === 'BACK') goBack();
    else openScreen(name === 'HomeEntry' ? 'Home' : name);
    return true;
  };
export const closeScreen =
  (name: string): Thunk =>
  () => {
    if (stack.at(-1)?.name === name) goBack();
  };
export const resetRoute = (): Thunk => goHome;
export const navigateToFlightSearch = (): Thunk => () => {
  goHome();
  openScreen('Search');
};
export const startNewSearch = navigateToFlightSearch;
