import { View, type ViewProps } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';

export interface ThumbProps extends ViewProps {
  /** A finger has taken it or moves it; both hear where the finger is across the window. */
  readonly grab: (x: number) => void;
  readonly drag: (x: number) => void;
}

/** Follows the finger sideways. Meanwhile neither the page scrolls nor is the screen swiped away. */
export function Thumb({ grab, drag, ...view }: ThumbProps) {
  const gesture = Gesture.Pan()
    .runOnJS(true)
    .minDistance(0)
    .onBegin(({ absoluteX }) => grab(absoluteX))
    .onUpdate(({ absoluteX }) => drag(absoluteX));
  return (
    <GestureDetector gesture={gesture}>
      <View {...view} />
    </GestureDetector>
  );
}
