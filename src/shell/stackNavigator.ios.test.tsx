import { NavigationContainer, useNavigation } from '@react-navigation/native';
import { fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { Text } from 'react-native';
import { useBackButton } from '@/core/backButton';
import { createStackNavigator, getScreenOptions } from './stackNavigator';

const Stack = createStackNavigator();
const Results = () => {
  const { navigate } = useNavigation<{ readonly navigate: (name: string) => void }>();
  return <Text onPress={() => navigate('Passengers')}>Results</Text>;
};
const Passengers = () => {
  const [isFilled, setFilled] = useState(false);
  const [isAsked, setAsked] = useState(false);
  const { reset } = useNavigation<{ readonly reset: (state: object) => void }>();
  useBackButton(() => {
    setAsked(isFilled);
    return isFilled;
  });
  return (
    <>
      <Text onPress={() => setFilled(true)}>{isAsked ? 'Leave the form?' : 'Passengers'}</Text>
      <Text onPress={() => reset({ routes: [{ name: 'Results' }] })}>New search</Text>
    </>
  );
};
beforeEach(() => {
  render(
    <NavigationContainer>
      <Stack.Navigator screenOptions={getScreenOptions}>
        <Stack.Screen name="Results" component={Results} />
        <Stack.Screen name="Passengers" component={Passengers} />
      </Stack.Navigator>
    </NavigationContainer>,
  );
  fireEvent.press(screen.getByText('Results'));
});
/** iOS keeps the top screen if it handles back, and reports the attempt. */
const swipeBack = () => {
  const top = screen.UNSAFE_getAllByProps({ preventNativeDismiss: true }).at(-1)!;
  fireEvent(top, 'nativeDismissCancelled', { nativeEvent: { dismissCount: 1 } });
};

test('a back handler can keep its screen open after a swipe back', () => {
  fireEvent.press(screen.getByText('Passengers'));
  swipeBack();
  expect(screen.getByText('Leave the form?')).toBeOnTheScreen();
});
test('a swipe back closes a screen if its back handler allows it', () => {
  swipeBack();
  expect(screen.queryByText('Passengers')).toBeNull();
});
test('a screen with a back handler can be replaced', () => {
  fireEvent.press(screen.getByText('Passengers'));
  fireEvent.press(screen.getByText('New search'));
  expect(screen.queryByText('Passengers')).toBeNull();
});
