import { type DrawerRouter as createRouter, getFocusedRouteNameFromRoute } from '@react-navigation/native';
import type { ComponentType } from 'react';
import { useText } from '@/core/dictionary';
import { routes } from '@/core/routes';
import { useBottomInset } from '@/ui/BottomSafeArea';
import * as areas from './areas';
import { createDrawerNavigator } from './drawerNavigator';
import { createRouteStack } from './routeStack';
import { SideMenu } from './SideMenu';
import { mergeTrees, type Tree } from './tree';

type Screens = Tree<ComponentType>;
const HomeDrawer = createDrawerNavigator();
type DrawerRouter = ReturnType<typeof createRouter>;
const areaScreens = Object.values(areas).map((area) => ('screens' in area ? area.screens : {}) as Screens);
const { Home, ...others } = mergeTrees(areaScreens) as { readonly Home: { readonly Drawer: Screens } };
const Drawer = createRouteStack(routes.Home.Drawer, Home.Drawer);

type Route = Parameters<typeof getFocusedRouteNameFromRoute>[0];
/** The menu only opens on the home stack. */
const canOpenMenu = (route: Route) => (getFocusedRouteNameFromRoute(route) ?? 'HomeBase') === 'HomeBase';

const lockDrawer = ({ getStateForAction }: DrawerRouter): Partial<DrawerRouter> => ({
  getStateForAction: (state, action, options) =>
    action.type === 'OPEN_DRAWER' && !canOpenMenu(state.routes[state.index]!)
      ? state
      : getStateForAction(state, action, options),
});

function HomeNavigator() {
  // No padding: screens and menu have their own
  useBottomInset();
  return (
    <HomeDrawer.Navigator
      drawerContent={() => <SideMenu />}
      UNSTABLE_router={lockDrawer}
      closeLabel={useText()('LabelClose')}
    >
      <HomeDrawer.Screen
        name="Drawer"
        component={Drawer}
        options={({ route }: { readonly route: Route }) => ({ mayOpen: canOpenMenu(route) })}
      />
    </HomeDrawer.Navigator>
  );
}

export const AppNavigator = createRouteStack(routes, { ...others, Home: HomeNavigator });
