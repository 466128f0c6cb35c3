import { NavigationContainer } from '@react-navigation/native';
import { createStackNavigator } from '@react-navigation/stack';
import { configureStore } from '@reduxjs/toolkit';
import { registerRootComponent } from 'expo';
import { Text } from 'react-native';
import { Provider } from 'react-redux';

// What a small app of the same making costs by itself: one text on one screen over an empty store.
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
