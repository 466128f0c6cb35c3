/*
 * Checks that the bank's page survives an attempted swipe back on iOS. It puts a payment with a
 * bank address into the shared `activePayment`, renders a two-screen stack with the bank on top,
 * and sends the event that the native side emits for a blocked swipe.
 */
import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { configureStore } from '@reduxjs/toolkit';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { Provider } from 'react-redux';
import { UserModel } from '@/core/user';
import { activePayment } from './activePayment';
import { BankScreen } from './BankScreen';

const Stack = createNativeStackNavigator();
const Form = () => <Text>Payment</Text>;

// The stack starts at index 1, so there is a screen below to which a swipe could return. The
// payment is set before rendering, as the screen has no page to show without `bankUrl`. Comparing
// with `toBe` also fails if the page was mounted anew, which would load it again.
test("a swipe back keeps the bank's page open", () => {
  const state = { SessionTracer: { user: UserModel({}) }, StaticData: { languages: { values: {} } } };
  act(() => activePayment.update(() => ({ bankUrl: 'https://bank.example' }) as never));
  render(
    <Provider store={configureStore({ reducer: () => state })}>
      <NavigationContainer initialState={{ index: 1, routes: [{ name: 'Reserve' }, { name: 'Bank' }] }}>
        <Stack.Navigator>
          <Stack.Screen name="Reserve" component={Form} />
          <Stack.Screen name="Bank" component={BankScreen} />
        </Stack.Navigator>
      </NavigationContainer>
    </Provider>,
  );
  const bank = screen.UNSAFE_getByProps({ url: 'https://bank.example' });
  // iOS only reports the attempt
  const top = screen.UNSAFE_getAllByProps({ preventNativeDismiss: true }).at(-1)!;
  fireEvent(top, 'nativeDismissCancelled', { nativeEvent: { dismissCount: 1 } });
  expect(screen.UNSAFE_getByProps({ url: 'https://bank.example' })).toBe(bank);
});
