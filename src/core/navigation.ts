import { DrawerActions, type InitialState, type NavigationContainerRef, useRoute } from '@react-navigation/native';
import {
  closeRoute,
  countSteps,
  createRoute,
  getActiveRouteName,
  getCurrentRoute,
  goBack,
  hasRoute,
  type NavigatorState,
  openRoute,
} from './navigatorState';
import { type RouteName, type RouteParams, routes } from './routes';
import type { Thunk } from './state';

type Container = NavigationContainerRef<ReactNavigation.RootParamList>;

let container: Container | null = null;
export const setTopLevelNavigator = (navigator: Container | null) => {
  container = navigator;
};

/** Adds the requested state of areas that are still loading, which the root state lacks. */
const mergePendingState = (current: NavigatorState, requested?: NavigatorState): NavigatorState => ({
  ...current,
  routes: current.routes.map((route) => {
    const state = requested?.routes.find(({ key }) => key === route.key)?.state;
    return { ...route, state: route.state ? mergePendingState(route.state, state) : state };
  }),
});
export const getNavigationState = () =>
  container?.isReady()
    ? mergePendingState(container.getRootState() as NavigatorState, container.getState() as NavigatorState)
    : undefined;
const setNavigationState = (state?: NavigatorState) => {
  if (state) container?.resetRoot(state as never);
};
const resetTo = (...names: (keyof typeof routes)[]) =>
  setNavigationState({
    ...getNavigationState(),
    index: names.length - 1,
    routes: names.map((name) => createRoute(name, routes[name])),
  });

export const getInitialState = () => openRoute(routes, undefined, ['Home']) as unknown as InitialState;
export const currentRouteName = () => getActiveRouteName(getNavigationState());
/** Returns a function that checks whether the screen that is current now is still open. */
export const trackCurrentScreen = () => {
  const key = getCurrentRoute(getNavigationState())?.key;
  return () => {
    const state = getNavigationState();
    // The gallery has no navigator
    return !state || hasRoute(state, key);
  };
};
/** Returns a function that checks whether the user is still on the screen that is current now. */
export const trackFocus = () => {
  const getKey = () => getCurrentRoute(getNavigationState())?.key;
  const key = getKey();
  return () => getKey() === key;
};
/** Returns a function that checks whether the user has opened another screen since. Going back doesn't count. */
export const trackOpenedScreens = () => {
  const before = getNavigationState();
  return () => !!before && !hasRoute(before, getCurrentRoute(getNavigationState())?.key);
};
/** Returns a function that removes the listener. */
export const onNavigation = (listener: () => void) => container?.addListener('state', listener) ?? (() => undefined);
/** Number of steps to the first screen. */
export const getScreenDepth = () => countSteps(getNavigationState()) - 1;

export const navigateWithRouterAction = (command: { type: string }) => container?.dispatch(command);

export const navigateNested =
  (path: readonly RouteName[], params: object = {}): Thunk =>
  () => {
    const state = getNavigationState();
    if (state) setNavigationState(openRoute(routes, state, path, params));
  };

type ParamsArgument<Name> = Name extends keyof RouteParams
  ? Partial<RouteParams[Name]> extends RouteParams[Name]
    ? [params?: RouteParams[Name]]
    : [params: RouteParams[Name]]
  : [];
/** Opens a route by name. "BACK" closes the top screen, or the route `targetName`; false if nothing can be closed. */
export const navigate =
  <Name extends RouteName | 'BACK' | 'DrawerClose'>(
    name: Name,
    ...[routeParams]: ParamsArgument<Name>
  ): Thunk<boolean> =>
  (dispatch) => {
    const state = getNavigationState();
    const params: object & { readonly targetName?: string } = { ...routeParams };
    if (name === 'DrawerClose') container?.dispatch(DrawerActions.closeDrawer());
    else if (name !== 'BACK') dispatch(navigateNested([name], params));
    else if (state?.routes.length === 1 && getActiveRouteName(state) === 'HomeEntry' && !goBack(state)) return false;
    else if (state)
      setNavigationState((params.targetName ? closeRoute(state, params.targetName) : undefined) ?? goBack(state));
    return true;
  };

/** Closes the screen if it is still the current one. */
export const closeScreen =
  (name = ''): Thunk =>
  (dispatch) => {
    if (currentRouteName() === name) dispatch(navigate('BACK'));
  };

/** Closes all screens but the home screen. */
export const resetRoute = (): Thunk => () => resetTo('Home');
export const navigateToFlightSearch = (): Thunk => () => resetTo('Home', 'Flight');
const searches = { Flight: 'Flight', Payment: 'Flight', Bus: 'Bus', Hotel: 'Hotel' } as const;
/** Opens a new search for the product being bought and closes the old one. */
export const startNewSearch = (): Thunk<boolean> => () => {
  const product = getNavigationState()?.routes.findLast(({ name }) => name in searches)?.name as
    | keyof typeof searches
    | undefined;
  resetTo('Home', searches[product ?? 'Flight']);
  return true;
};

/** The side menu is part of the home stack, so other screens close first. */
export const openMenu = (): Thunk => (dispatch) => {
  const home: object = routes.Home.Drawer.HomeBase.HomeEntry;
  if (!((currentRouteName() ?? '') in home)) dispatch(navigate('HomeEntry'));
  setTimeout(() => navigateWithRouterAction(DrawerActions.openDrawer()));
};

const noParams = {};
/** The route's params. All are optional, since a screen may be opened by name alone. */
export const useParams = <Name extends keyof RouteParams>(_: Name): Partial<RouteParams[Name]> =>
  useRoute().params ?? noParams;
