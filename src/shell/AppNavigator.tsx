import { createDrawerNavigator } from '@react-navigation/drawer';
import { getFocusedRouteNameFromRoute } from '@react-navigation/native';
import { signInScreens } from '@/account/area';
import { routes } from '@/core/routes';
import { screens as flightSearch } from '@/flight/search/area';
import { screens as home } from '@/home/area';
import { Colors } from '@/ui/theme';
import { SideMenu } from './SideMenu';
import { stackOf } from './screens';

const Side = createDrawerNavigator();
const Drawer = stackOf(routes.Home.Drawer, { HomeBase: { HomeEntry: home } });

const HomeNavigator = () => (
  <Side.Navigator
    drawerContent={(props) => <SideMenu {...props} />}
    screenOptions={{
      drawerPosition: 'right',
      drawerType: 'front',
      headerShown: false,
      drawerStyle: { backgroundColor: Colors.white },
    }}
  >
    <Side.Screen
      name="Drawer"
      component={Drawer}
      // Only the home stack lets the menu open.
      options={({ route }) => ({
        swipeEnabled: (getFocusedRouteNameFromRoute(route) ?? 'HomeBase') === 'HomeBase',
      })}
    />
  </Side.Navigator>
);

export const AppNavigator = stackOf(routes, {
  Home: HomeNavigator,
  Auth: signInScreens,
  Flight: { FlightSearchResults: flightSearch },
});
