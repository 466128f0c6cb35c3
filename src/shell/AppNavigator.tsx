import { createDrawerNavigator } from '@react-navigation/drawer';
import { getFocusedRouteNameFromRoute } from '@react-navigation/native';
import { signInScreens } from '@/account/area';
import { useText } from '@/core/dictionary';
import { routes } from '@/core/routes';
import { screens as flightSearch } from '@/flight/search/area';
import { screens as home } from '@/home/area';
import { Colors } from '@/ui/theme';
import { SideMenu } from './SideMenu';
import { stackOf } from './screens';

const Side = createDrawerNavigator();
const Drawer = stackOf(routes.Home.Drawer, { HomeBase: { HomeEntry: home } });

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

export const AppNavigator = stackOf(routes, {
  Home: HomeNavigator,
  Auth: signInScreens,
  Flight: { FlightSearchResults: flightSearch },
});
