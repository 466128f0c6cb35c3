import { NavigationContainer } from '@react-navigation/native';
import { configureStore } from '@reduxjs/toolkit';
import { registerRootComponent } from 'expo';
import { Text } from 'react-native';
import { Provider } from 'react-redux';
import { createCards } from '@/shell/cards';

// What a small app of the same making costs by itself: one text on one screen over an empty store.
const store = configureStore({ reducer: (state = {}) => state });
const Stack = createCards();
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
