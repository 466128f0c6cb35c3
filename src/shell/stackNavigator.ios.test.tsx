import { NavigationContainer, useNavigation } from '@react-navigation/native';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { Text } from 'react-native';
import { GestureDetector, type PanGesture, State } from 'react-native-gesture-handler';
import { fireGestureHandler } from 'react-native-gesture-handler/jest-utils';
import { useBackButton } from '@/core/backButton';
import { createStackNavigator } from './stackNavigator';

jest.useFakeTimers();

const Stack = createStackNavigator();
const Results = () => {
  const { navigate } = useNavigation<{ readonly navigate: (name: string) => void }>();
  return <Text onPress={() => navigate('Passengers')}>Results</Text>;
};
const Passengers = () => {
  const [isFilled, setFilled] = useState(false);
  const [isAsked, setAsked] = useState(false);
  useBackButton(() => {
    setAsked(true);
    return true;
  }, isFilled);
  return <Text onPress={() => setFilled(true)}>{isAsked ? 'Leave the form?' : 'Passengers'}</Text>;
};
const settle = () => act(() => jest.advanceTimersByTime(2000));
const show = () => {
  render(
    <NavigationContainer>
      <Stack.Navigator>
        <Stack.Screen name="Results" component={Results} />
        <Stack.Screen name="Passengers" component={Passengers} />
      </Stack.Navigator>
    </NavigationContainer>,
  );
};
const press = (text: string) => {
  fireEvent.press(screen.getByText(text));
  settle();
};
/** Swipes by `translationX` of 750 points. */
const pull = (translationX: number, isLifted = true) => {
  const gesture = screen.UNSAFE_getAllByType(GestureDetector).at(-1)!.props.gesture as PanGesture;
  act(() =>
    fireGestureHandler<PanGesture>(gesture, [
      { state: State.BEGAN },
      { state: State.ACTIVE, translationX: 10 },
      { translationX },
      { state: isLifted ? State.END : State.CANCELLED, translationX },
    ]),
  );
  settle();
};

test('swiping a screen aside returns to the previous one', () => {
  show();
  press('Results');
  expect(screen.queryByText('Results')).toBeNull();
  pull(200);
  expect(screen.getByText('Passengers')).toBeOnTheScreen();
  pull(500, false);
  expect(screen.getByText('Passengers')).toBeOnTheScreen();
  pull(500);
  expect(screen.getByText('Results')).toBeOnTheScreen();
  expect(screen.queryByText('Passengers', { includeHiddenElements: true })).toBeNull();
});

test('a screen can prevent the swipe', () => {
  show();
  press('Results');
  press('Passengers');
  pull(500);
  expect(screen.getByText('Leave the form?')).toBeOnTheScreen();
  expect(screen.queryByText('Results')).toBeNull();
});
