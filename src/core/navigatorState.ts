import { nanoid } from '@reduxjs/toolkit';
import type { Routes } from './routes';

// Pure functions that return the next navigation state.

export interface Route {
  readonly name: string;
  readonly key: string;
  readonly params?: object;
  readonly state?: NavigatorState;
}
/** Only tabs and the side menu have a `history`. */
export interface NavigatorState {
  readonly routes: readonly Route[];
  readonly index?: number;
  readonly history?: readonly { readonly type: string }[];
}

const getActiveRoute = ({ routes, index = routes.length - 1 }: NavigatorState) => routes[index]!;
const truncate = (stack: NavigatorState, to: number): NavigatorState => ({
  ...stack,
  index: to - 1,
  routes: stack.routes.slice(0, to),
});
const replaceState = (stack: NavigatorState, old: Route, state: NavigatorState): NavigatorState => ({
  ...stack,
  routes: stack.routes.map((route) => (route === old ? { ...old, state } : route)),
});

/** The initial route of a nested navigator gets the same params. */
export const createRoute = (name: string, nested?: Routes | null, params?: object): Route => ({
  name,
  key: `${name}-${nanoid()}`,
  params,
  state: nested ? { routes: [createRoute(...Object.entries(nested)[0]!, params)] } : undefined,
});

const withoutMenu = ({ history }: NavigatorState) => history?.filter(({ type }) => type !== 'drawer');
/** Closes the side menu when another screen opens. */
const closeMenu = (route: Route): Route =>
  route.state?.history ? { ...route, state: { ...route.state, history: withoutMenu(route.state) } } : route;

/** Closes the side menu and the screens above a route. */
const bringToFront = (stack: NavigatorState = { routes: [] }, top: Route): NavigatorState => {
  const position = stack.routes.findIndex(({ key }) => key === top.key);
  const index = position < 0 ? stack.routes.length : position;
  const routes = [...stack.routes.slice(0, index).map(closeMenu), top];
  if (!stack.history) return { ...stack, index, routes };
  const history = [{ type: 'route', key: top.key }];
  return { ...stack, index, history, routes: [...routes, ...stack.routes.slice(index + 1)] };
};

/** Also passes the params to a nested route of the same name. */
const withParams = (route: Route, params?: object): Route => ({
  ...route,
  params: { ...route.params, ...params },
  state: route.state && {
    ...route.state,
    routes: route.state.routes.map((inner) => (inner.name === route.name ? withParams(inner, params) : inner)),
  },
});

/** Opens a route, preferably in the active branch. Further names in `path` are nested routes. */
export function openRoute(
  names: Routes,
  stack?: NavigatorState,
  path: readonly string[] = [],
  params?: object,
): NavigatorState | undefined {
  const [name = '', ...inner] = path;
  const find = (routeName: string) => stack?.routes.findLast((route) => route.name === routeName);
  const openWithin = (parentName: string, innerPath = path) => {
    const nested = names[parentName];
    const route = find(parentName);
    const state = nested ? openRoute(nested, route?.state, innerPath, params) : undefined;
    return state && bringToFront(stack, { ...(route ?? createRoute(parentName)), state });
  };
  const openHere = () => {
    const route = find(name);
    if (!(name in names)) return;
    if (inner.length) return openWithin(name, inner);
    return bringToFront(stack, route ? withParams(route, params) : createRoute(name, names[name], params));
  };
  let next = (stack && openWithin(getActiveRoute(stack).name)) ?? openHere();
  for (const other of Object.keys(names)) next ??= openWithin(other);
  return next;
}

/** Closes the first route of that name and all above it. */
export function closeRoute(stack: NavigatorState, name: string): NavigatorState | undefined {
  for (const [i, route] of stack.routes.entries()) {
    if (route.name === name) return i ? truncate(stack, i) : stack;
    const state = route.state && closeRoute(route.state, name);
    if (state) return replaceState(stack, route, state);
  }
}

/** Closes the menu or the top screen. */
export function goBack(stack: NavigatorState): NavigatorState | undefined {
  const history = withoutMenu(stack);
  if (history?.length !== stack.history?.length) return { ...stack, history };
  const route = getActiveRoute(stack);
  const state = route.state && goBack(route.state);
  if (state) return replaceState(stack, route, state);
  const index = stack.routes.indexOf(route);
  return index && !history ? truncate(stack, index) : undefined;
}

export const countSteps = (stack?: NavigatorState): number => (stack ? 1 + countSteps(goBack(stack)) : 0);

/** The innermost active route. */
export const getCurrentRoute = (stack?: NavigatorState): Route | undefined => {
  const route = stack && getActiveRoute(stack);
  return route?.state ? getCurrentRoute(route.state) : route;
};
export const getActiveRouteName = (stack?: NavigatorState) => getCurrentRoute(stack)?.name;
export const hasRoute = (stack: NavigatorState, key?: string): boolean =>
  stack.routes.some((route) => route.key === key || (!!route.state && hasRoute(route.state, key)));
