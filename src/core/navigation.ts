import { DrawerActions, type InitialState, type NavigationContainerRef, useRoute } from '@react-navigation/native';
import { type RouteName, type RouteParams, routes } from './routes';
import { back, close, deepest, depth, fresh, open, type Stack } from './screens';
import type { Step } from './state';

type Container = NavigationContainerRef<ReactNavigation.RootParamList>;

let top: Container | null = null;
export const setTopLevelNavigator = (navigator: Container | null) => {
  top = navigator;
};

/** The container forgets what was asked for in an area that still loads: that is taken from its last order. */
const whole = (drawn: Stack, asked?: Stack): Stack => ({
  ...drawn,
  routes: drawn.routes.map((route) => {
    const state = asked?.routes.find(({ key }) => key === route.key)?.state;
    return { ...route, state: route.state ? whole(route.state, state) : state };
  }),
});
/** What is open. */
export const now = () => (top?.isReady() ? whole(top.getRootState() as Stack, top.getState() as Stack) : undefined);
const put = (state?: Stack) => {
  if (state) top?.resetRoot(state as never);
};
const start = (...names: (keyof typeof routes)[]) =>
  put({ ...now(), index: names.length - 1, routes: names.map((name) => fresh(name, routes[name])) });

export const initialState = () => open(routes, undefined, ['Home']) as unknown as InitialState;
export const currentRouteName = () => deepest(now());
/** How many steps back there are from here. */
export const screenDepth = () => depth(now()) - 1;

/** Hands a command of the container to it as it is. */
export const navigateWithRouterAction = (command: { type: string }) => top?.dispatch(command);

export const navigateNested =
  (path: readonly RouteName[], params: object = {}): Step =>
  () => {
    const state = now();
    if (state) put(open(routes, state, path, params));
  };

type Given<Name> = Name extends keyof RouteParams
  ? Partial<RouteParams[Name]> extends RouteParams[Name]
    ? [params?: RouteParams[Name]]
    : [params: RouteParams[Name]]
  : [];
/** Opens a route by name. "BACK" closes the top screen, or with `targetName` that whole route; false: nothing to close. */
export const navigate =
  <Name extends RouteName | 'BACK' | 'DrawerClose'>(name: Name, ...[given]: Given<Name>): Step<boolean> =>
  (dispatch) => {
    const state = now();
    const params: object & { readonly targetName?: string } = { ...given };
    if (name === 'DrawerClose') top?.dispatch(DrawerActions.closeDrawer());
    else if (name !== 'BACK') dispatch(navigateNested([name], params));
    else if (state?.routes.length === 1 && deepest(state) === 'HomeEntry' && !back(state)) return false;
    else if (state) put((params.targetName ? close(state, params.targetName) : undefined) ?? back(state));
    return true;
  };

/** Closes the screen of this name, unless the traveller has left it meanwhile. */
export const closeScreen =
  (name = ''): Step =>
  (dispatch) => {
    if (currentRouteName() === name) dispatch(navigate('BACK'));
  };

/** Back to the home screen, whatever is open. */
export const resetRoute = (): Step => () => start('Home');
export const navigateToFlightSearch = (): Step => () => start('Home', 'Flight');
const searches = { Flight: 'Flight', Payment: 'Flight', Bus: 'Bus', Hotel: 'Hotel' } as const;
/** Searches anew for what is being bought: nothing that the old search led to stays open. */
export const searchAnew = (): Step<boolean> => () => {
  const bought = now()?.routes.findLast(({ name }) => name in searches)?.name as keyof typeof searches | undefined;
  start('Home', searches[bought ?? 'Flight']);
  return true;
};

/** The side menu lies over the home stack alone: from anywhere else the way leads home first. */
export const openMenu = (): Step => (dispatch) => {
  const home: object = routes.Home.Drawer.HomeBase.HomeEntry;
  if (!((currentRouteName() ?? '') in home)) dispatch(navigate('HomeEntry'));
  setTimeout(() => navigateWithRouterAction(DrawerActions.openDrawer()));
};

const none = {};
/** What the screen was opened with. Each may be missing: a screen must bear being opened by its name alone. */
export const useParams = <Name extends keyof RouteParams>(_: Name): Partial<RouteParams[Name]> =>
  useRoute().params ?? none;
