import { View, type ViewProps } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';

export interface SliderThumbProps extends ViewProps {
  /** Called with the finger's horizontal position in the window. */
  readonly onDragStart: (x: number) => void;
  readonly onDrag: (x: number) => void;
}

/** Follows horizontal drags and blocks scrolling and swiping back meanwhile. */
export function SliderThumb({ onDragStart, onDrag, ...view }: SliderThumbProps) {
  const gesture = Gesture.Pan()
    .runOnJS(true)
    .minDistance(0)
    .onBegin(({ absoluteX }) => onDragStart(absoluteX))
    .onUpdate(({ absoluteX }) => onDrag(absoluteX));
  return (
    <GestureDetector gesture={gesture}>
      <View {...view} />
    </GestureDetector>
  );
}
