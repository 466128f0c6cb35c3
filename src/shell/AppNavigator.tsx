import { type DrawerRouter as createRouter, getFocusedRouteNameFromRoute } from '@react-navigation/native';
import type { ComponentType } from 'react';
import { useText } from '@/core/dictionary';
import { routes } from '@/core/routes';
import { useBottomSpace } from '@/ui/PageEnd';
import * as areas from './areas';
import { SideMenu } from './SideMenu';
import { stackOf } from './screens';
import { createSides } from './sides';
import { merged, type Tree } from './tree';

type Screens = Tree<ComponentType>;
const Side = createSides();
type DrawerRouter = ReturnType<typeof createRouter>;
const handed = Object.values(areas).map((area) => ('screens' in area ? area.screens : {}) as Screens);
const { Home, ...others } = merged(handed) as { readonly Home: { readonly Drawer: Screens } };
const Drawer = stackOf(routes.Home.Drawer, Home.Drawer);

type Route = Parameters<typeof getFocusedRouteNameFromRoute>[0];
/** Only the home stack lets the menu open. */
const mayOpen = (route: Route) => (getFocusedRouteNameFromRoute(route) ?? 'HomeBase') === 'HomeBase';

const staysClosed = ({ getStateForAction }: DrawerRouter): Partial<DrawerRouter> => ({
  getStateForAction: (state, action, options) =>
    action.type === 'OPEN_DRAWER' && !mayOpen(state.routes[state.index]!)
      ? state
      : getStateForAction(state, action, options),
});

function HomeNavigator() {
  // Its screens and the menu have ends of their own
  useBottomSpace();
  return (
    <Side.Navigator
      drawerContent={() => <SideMenu />}
      UNSTABLE_router={staysClosed}
      closeLabel={useText()('LabelClose')}
    >
      <Side.Screen
        name="Drawer"
        component={Drawer}
        options={({ route }: { readonly route: Route }) => ({ mayOpen: mayOpen(route) })}
      />
    </Side.Navigator>
  );
}

export const AppNavigator = stackOf(routes, { ...others, Home: HomeNavigator });
