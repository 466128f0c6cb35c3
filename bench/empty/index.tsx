import { NavigationContainer } from '@react-navigation/native';
import { configureStore } from '@reduxjs/toolkit';
import { registerRootComponent } from 'expo';
import { Text } from 'react-native';
import { Provider } from 'react-redux';
import { createStackNavigator } from '@/shell/stackNavigator';

// The baseline: a minimal app with the same libraries, one screen, one text and an empty store.
const store = configureStore({ reducer: (state = {}) => state });
const Stack = createStackNavigator();
const Screen = () => <Text>Lormo</Text>;

registerRootComponent(() => (
  <Provider store={store}>
    <NavigationContainer>
      <Stack.Navigator>
        <Stack.Screen name="Empty" component={Screen} />
      </Stack.Navigator>
    </NavigationContainer>
  </Provider>
));
