import { getFocusedRouteNameFromRoute } from '@react-navigation/native';
import type { ComponentType } from 'react';
import { useText } from '@/core/dictionary';
import { routes } from '@/core/routes';
import { Colors } from '@/ui/theme';
import * as areas from './areas';
import { SideMenu } from './SideMenu';
import { stackOf } from './screens';
import { createSides } from './sides';
import { merged, type Tree } from './tree';

type Screens = Tree<ComponentType>;
const Side = createSides();
const handed = Object.values(areas).map((area) => ('screens' in area ? area.screens : {}) as Screens);
const { Home, ...others } = merged(handed) as { readonly Home: { readonly Drawer: Screens } };
const Drawer = stackOf(routes.Home.Drawer, Home.Drawer);

/** Only the home stack lets the menu open. */
const mayOpen = (route: Parameters<typeof getFocusedRouteNameFromRoute>[0]) =>
  (getFocusedRouteNameFromRoute(route) ?? 'HomeBase') === 'HomeBase';

const HomeNavigator = () => (
  <Side.Navigator
    drawerContent={() => <SideMenu />}
    UNSTABLE_router={(router) => ({
      getStateForAction: (state, action, options) =>
        action.type === 'OPEN_DRAWER' && !mayOpen(state.routes[state.index]!)
          ? state
          : router.getStateForAction(state, action, options),
    })}
    screenOptions={{
      drawerPosition: 'right',
      drawerType: 'front',
      headerShown: false,
      drawerStyle: { backgroundColor: Colors.white },
      overlayAccessibilityLabel: useText()('LabelClose'),
    }}
  >
    <Side.Screen name="Drawer" component={Drawer} options={({ route }) => ({ swipeEnabled: mayOpen(route) })} />
  </Side.Navigator>
);

export const AppNavigator = stackOf(routes, { ...others, Home: HomeNavigator });
