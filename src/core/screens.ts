import { nanoid } from '@reduxjs/toolkit';
import type { Routes } from './routes';

// Every move between screens is a function from one navigation state to the next.

export interface Route {
  readonly name: string;
  readonly key: string;
  readonly params?: object;
  readonly state?: Stack;
}
/** A navigator's state: only tabs and the side menu have a history. */
export interface Stack {
  readonly routes: readonly Route[];
  readonly index?: number;
  readonly history?: readonly { readonly type: string }[];
}

const active = ({ routes, index = routes.length - 1 }: Stack) => routes[index]!;
const cut = (stack: Stack, to: number): Stack => ({ ...stack, index: to - 1, routes: stack.routes.slice(0, to) });
const swap = (stack: Stack, old: Route, state: Stack): Stack => ({
  ...stack,
  routes: stack.routes.map((route) => (route === old ? { ...old, state } : route)),
});

/** A new route; the first route of a navigator that it holds gets the same params. */
export const fresh = (name: string, held?: Routes | null, params?: object): Route => ({
  name,
  key: `${name}-${nanoid()}`,
  params,
  state: held ? { routes: [fresh(...Object.entries(held)[0]!, params)] } : undefined,
});

const withoutMenu = ({ history }: Stack) => history?.filter(({ type }) => type !== 'drawer');
/** A screen that opens over the one with the side menu closes it too. */
const covered = (route: Route): Route =>
  route.state?.history ? { ...route, state: { ...route.state, history: withoutMenu(route.state) } } : route;

/** Brings a route to the front: what lies above it and the side menu close. */
const show = (stack: Stack = { routes: [] }, top: Route): Stack => {
  const found = stack.routes.findIndex(({ key }) => key === top.key);
  const index = found < 0 ? stack.routes.length : found;
  const routes = [...stack.routes.slice(0, index).map(covered), top];
  if (!stack.history) return { ...stack, index, routes };
  const history = [{ type: 'route', key: top.key }];
  return { ...stack, index, history, routes: [...routes, ...stack.routes.slice(index + 1)] };
};

/** Some navigators are named after their first screen: that hears of it, too. */
const withParams = (route: Route, params?: object): Route => ({
  ...route,
  params: { ...route.params, ...params },
  state: route.state && {
    ...route.state,
    routes: route.state.routes.map((inner) => (inner.name === route.name ? withParams(inner, params) : inner)),
  },
});

/** Opens a route: nearest in the active branch first, then anywhere. Further names lie inside. */
export function open(names: Routes, stack?: Stack, path: readonly string[] = [], params?: object): Stack | undefined {
  const [name = '', ...inner] = path;
  const find = (wanted: string) => stack?.routes.findLast((route) => route.name === wanted);
  const within = (holder: string, way = path) => {
    const held = names[holder];
    const route = find(holder);
    const state = held ? open(held, route?.state, way, params) : undefined;
    return state && show(stack, { ...(route ?? fresh(holder)), state });
  };
  const here = () => {
    const route = find(name);
    if (!(name in names)) return;
    if (inner.length) return within(name, inner);
    return show(stack, route ? withParams(route, params) : fresh(name, names[name], params));
  };
  let next = (stack && within(active(stack).name)) ?? here();
  for (const other of Object.keys(names)) next ??= within(other);
  return next;
}

/** Closes the first route of that name and all above it. */
export function close(stack: Stack, name: string): Stack | undefined {
  for (const [i, route] of stack.routes.entries()) {
    if (route.name === name) return i ? cut(stack, i) : stack;
    const state = route.state && close(route.state, name);
    if (state) return swap(stack, route, state);
  }
}

/** Closes the menu or the top screen. */
export function back(stack: Stack): Stack | undefined {
  const history = withoutMenu(stack);
  if (history?.length !== stack.history?.length) return { ...stack, history };
  const route = active(stack);
  const state = route.state && back(route.state);
  if (state) return swap(stack, route, state);
  const index = stack.routes.indexOf(route);
  return index && !history ? cut(stack, index) : undefined;
}

export const depth = (stack?: Stack): number => (stack ? 1 + depth(back(stack)) : 0);

/** The name of the deepest active route. */
export const deepest = (stack?: Stack): string | undefined => {
  const route = stack && active(stack);
  return route?.state ? deepest(route.state) : route?.name;
};
